/*
 * Frames the free spins: a dialog shows the chips before them, the sign is switched on at entry,
 * and at the end it goes off and the symbol count returns to 0.
 */
namespace Themes.Links;

/// <summary>They begin with a shower of chips, and with an empty rack.</summary>
public sealed class VivizEvivFreespin : FreespinGame
{
    public LinkSign? sign;

    public VivizEvivFreespin() => appendTime = 2;

    protected override string StartDialog => nameof(ChipsAddedDialog);

    public override void PlayWinFreespinAnimation(GameCallback? callBack)
    {
        // A win of more spins during free spins skips the animation and goes straight on through
        // the callback.
        if (State.currentIsFreespin) callBack?.Invoke();
        else base.PlayWinFreespinAnimation(callBack);
    }

    public override void showFirstWinFreespin(GameCallback? endCallback) => showFirstWinFreespin(dialog =>
    {
        Sounds.PlayEffect("Chip_added");
        // The sound and the timed closing apply to whichever dialog opens; the chips need a
        // ChipsAddedDialog.
        MachineDialogs.CloseAfter(dialog, 5);
        (dialog as ChipsAddedDialog)?.ShowChips(machineController.machineData);
    }, endCallback);

    public override void OnEnterGame()
    {
        sign?.ShowFreeSpins(true);
        base.OnEnterGame();
    }

    public override void OnQuitGame()
    {
        sign?.ShowFreeSpins(false);
        ((ZerudReelsAnimation)Reels).ChangeSymbolCount(0);
        base.OnQuitGame();
    }
}
