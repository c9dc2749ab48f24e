using Engine.Graphics;
using Engine.Input;
using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>
/// On a meter or ladder that needs a qualifying bet: plays "lock" and "unlock" with the bet. A tap raises the bet as
/// far.
/// </summary>
public class QualifyingBet : PlayAnimatorMono, IPressable
{
    /// <summary>Below the level's highest bet.</summary>
    public int steps = 10;

    /// <summary>Names the bet.</summary>
    public Label? text;

    public string format = "BET {0} TO UNLOCK";

    bool? _open;

    long Least => BetConfig.GetInstance().MaxSubBetForCurrentLevel(steps);

    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.OnInitBet, Refresh);
        Listen(SlotControllerConstants.OnBetChange, Refresh);
        Listen("LevelChangeMsg", Refresh);
    }

    /// <summary>With a bet that qualifies there is nothing to raise: it takes no taps.</summary>
    public bool Pressable => _open == false;

    public void OnClick(Touch touch) => SlotController.Current?.RaiseBet(Least);

    void Refresh()
    {
        if (SlotController.Current == null) return;
        MonoFun.SetText_text(text, format.Replace("{0}", Utilities.ThousandSeparatorNumber(Least)));
        var open = UserProfile.Instance.currentBetNumber >= Least;
        if (open == _open) return;
        PlayAnimation(!open ? "lock" : _open == null ? "nolock" : "unlock");
        if (open && _open != null) AudioEntity.Instance.PlayEffect("UnlockBonus");
        _open = open;
    }
}
