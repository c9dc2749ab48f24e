/*
 * Leads the free spins from entry to end. OnEnterGame clears the win and lays out the free spin
 * data, showFirstWinFreespin puts the multiplier in the dialog and on the badge, and closing the
 * end dialog hides the panel and restores the devils. Show also sends a message that the free spin
 * panel listens to.
 */
namespace Themes.Progress.RodAzuzeZaviz;

/// <summary>Its dialog and a badge tell the multiplier.</summary>
public sealed class RodAzuzeZavizFreespinGame : FreespinGame
{
    public Node? mFreespin, mBG;
    public Label? mFreespinM;

    // The start dialog has begun the music, and shows the panel as it closes.
    public override void OnEnterGame()
    {
        awardInfo.v = 0;
        machineController.RelayOut(Sets.SwitchFreespinData());
        Stage.Bus.Send(SlotControllerConstants.OnBottomButtonActive, false);
        State.RefreshFreespinTimes();
    }

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        var m = ((RodAzuzeZavizMachineData)machineController.machineData).mFreespin;
        showFirstWinFreespin(dialog =>
        {
            SlotController.Current?.PlayFreespinGameMusic();
            MonoFun.FindTextAndSetText(dialog.Node, "Animation/MultilplerText", $"{m}");
        }, () =>
        {
            MonoFun.SetText_text(mFreespinM, $"{m}x");
            // The count is refreshed before the panel appears at 0.3, and the game goes on at 0.5,
            // when the panel has already begun to show.
            State.RefreshFreespinTimes();
            this.After(0.3, () => Show(true));
            this.After(0.5, () => endCallback?.Invoke());
        });
    }

    public override void OnFreespinEndDialogClose()
    {
        base.OnFreespinEndDialogClose();
        Show(false);
        ((RodAzuzeZavizReelsAnimation)Reels).OnInitBonusItem();
    }

    void Show(bool shown)
    {
        Fade.Switch(mFreespin, shown);
        Fade.Switch(mBG, shown);
        Stage.Bus.Send(RodAzuzeZavizFreespinPanel.OnRodAzuzeZavizFreespinActive, shown);
    }
}
