/*
 * Runs the display of a free spin game: the counter, the strip of multipliers and an animated
 * background. OnEnterGame shows them and OnQuitGame hides strip and background again. In between,
 * PlayAnimation clears the last multiplier and half a second later PlaySymbolAnimation lights the
 * one in awardProcess.m. The lit node is kept in lastAnimation, so that the next spin or a further
 * win can put it out.
 */
using Engine.Animation;

namespace Themes.Classic;

/// <summary>Reveals each free spin's multiplier while its reels run.</summary>
public class DorideZiz7Freespin : FreespinGame
{
    const int Least = 2;

    /// <summary>The strip of multipliers.</summary>
    public Node? FreespinMultipiler;

    /// <summary>The children of this are the lit multipliers, from 2 up.</summary>
    public Node? multipliers;

    public Animator? bgAnimation;

    /// <summary>The counter of the spins, which takes the place of the common one.</summary>
    public Node? freespinPanel;
    public Label? freespinText;

    Node? lastAnimation;

    public override void OnGameAwake()
    {
        ShowBackground(false);
        SetFreespinUI(false);
    }

    public void SetFreespinUI(bool flag) => MonoFun.SetSceneObject_Active(FreespinMultipiler, flag);

    public override void OnEnterGame()
    {
        if (freespinPanel != null && freespinText != null)
            Stage.Bus.Send(SlotControllerConstants.OnEnterMachineCommonFreespin, freespinPanel, freespinText);
        base.OnEnterGame();
        SetFreespinUI(true);
        // lastAnimation knows just one node, so all are put out here, whatever state the scene
        // left them in.
        foreach (var lit in multipliers?.Children ?? []) lit.ActiveSelf = false;
        ShowBackground(true);
    }

    public override void OnQuitGame()
    {
        ShowBackground(false);
        SetFreespinUI(false);
        base.OnQuitGame();
    }

    public override void PlayAnimation()
    {
        MonoFun.SetSceneObject_Active(lastAnimation, false);
        bgAnimation?.Trigger("idle");
        this.After(0.5, PlaySymbolAnimation);
    }

    public void PlaySymbolAnimation()
    {
        var times = machineController.machineData.awardProcess.m;
        MonoFun.SetSceneObject_Active(lastAnimation, false);
        // A multiplier of 2 lights child 0 and 5 lights child 3. With 1 the index is -1, which
        // gives null, so nothing is lit.
        lastAnimation = multipliers?.Children.ElementAtOrDefault(times - Least);
        MonoFun.SetSceneObject_Active(lastAnimation, true);
        bgAnimation?.Trigger($"{times}X");
        Sounds.PlayMultiplierEffect();
    }

    /// <summary>
    /// The background makes way for the presentation of the win and returns in the callback, after
    /// the caller's own endCallback has run.
    /// </summary>
    public override void showNextWinFreespin(GameCallback? endCallback)
    {
        MonoFun.SetSceneObject_Active(lastAnimation, false);
        ShowBackground(false);
        base.showNextWinFreespin(() =>
        {
            endCallback?.Invoke();
            ShowBackground(true);
        });
    }

    void ShowBackground(bool shown) => MonoFun.SetSceneObject_Active(bgAnimation?.Node, shown);
}
