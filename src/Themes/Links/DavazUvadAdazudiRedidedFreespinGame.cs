namespace Themes.Links;

/// <summary>Rainbows come onto the reels, and the ladder counts them.</summary>
public sealed class DavazUvadAdazudiRedidedFreespinGame : FreespinGame
{
    /// <summary>Tells what the ladder counts.</summary>
    public LinkSign? jackpotPanel;

    public DavazUvadAdazudiRedidedFreespinGame() => appendTime = 2;

    public override void showFirstWinFreespin(GameCallback? endCallback) =>
        base.showFirstWinFreespin(() => PlayAddAnimation(endCallback));

    public override void OnQuitGame()
    {
        jackpotPanel?.ShowFreeSpins(false);
        base.OnQuitGame();
    }

    void PlayAddAnimation(GameCallback? then) => this.After(0.5, () =>
    {
        jackpotPanel?.ShowFreeSpins(true);
        Sounds.PlayEffect("quickchange_add");
        MachineDialogs.Open(machineController, "ItemAddDialog", this,
            static dialog => MachineDialogs.CloseAfter(dialog, 2.4f), then);
    });
}
