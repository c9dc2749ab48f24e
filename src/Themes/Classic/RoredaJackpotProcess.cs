/*
 * Unfolds a message panel half a second after Init and folds it again at the first spin or when
 * its time is up. Both ways end in HideJackpotMsgPanel, where needHide lets just the first one
 * through.
 */
using System.Numerics;
using Engine.Animation;

namespace Themes.Classic;

/// <summary>A postcard tells of the jackpot, until the first spin or for some seconds.</summary>
public class RoredaJackpotProcess : OnJackpotProcess
{
    const float Fold = 0.25f, Stay = 4;

    public Node? jackpotMsgPanel;

    /// <summary>
    /// True from the end of unfolding until folding begins; a hide call outside that time does
    /// nothing.
    /// </summary>
    bool needHide;

    public override void Init(MachineController machineController, GameCallback? onGameOver)
    {
        base.Init(machineController, onGameOver);
        this.After(0.5, ShowJackpotMsgPanel);
    }

    public override void OnSpinStart()
    {
        base.OnSpinStart();
        HideJackpotMsgPanel();
    }

    public void ShowJackpotMsgPanel()
    {
        if (jackpotMsgPanel == null) return;
        Sounds.PlayClickEffect();
        jackpotMsgPanel.ActiveSelf = true;
        jackpotMsgPanel.ScaleTo(Vector2.One, Fold, ActionCurve.EaseOutBack);
        this.After(Fold, () => needHide = true);
        this.After(Fold + Stay, HideJackpotMsgPanel);
    }

    public void HideJackpotMsgPanel()
    {
        if (!needHide || jackpotMsgPanel is not { } panel) return;
        needHide = false;
        Sounds.PlayClickEffect();
        panel.ScaleTo(new Vector2(0.001f), Fold, ActionCurve.EaseInBack);
        // Switched off only after the shrinking has had its time, or it would not be seen.
        this.After(Fold, () => panel.ActiveSelf = false);
    }
}
