namespace Themes.Links;

/// <summary>Rainbows come onto the reels, and the ladder counts them in place of held cells.</summary>
public sealed class DavazUvadAdazudiRedidedFreespinGame : FreespinGame
{
    /// <summary>The steps of the ladder, each named by its number.</summary>
    public Node ladder = null!;

    public DavazUvadAdazudiRedidedFreespinGame() => appendTime = 2;

    public override void showFirstWinFreespin(GameCallback? endCallback) =>
        base.showFirstWinFreespin(() => PlayAddAnimation(endCallback));

    public override void OnEnterGame()
    {
        Count("RAINBOWS");
        base.OnEnterGame();
    }

    public override void OnQuitGame()
    {
        Count("HELD");
        base.OnQuitGame();
    }

    void Count(string what)
    {
        foreach (var step in ladder.Children) MonoFun.FindTextAndSetText(step, "Face/Name", $"{step.Name} {what}");
    }

    void PlayAddAnimation(GameCallback? then) => this.After(0.5, () =>
    {
        Sounds.PlayEffect("quickchange_add");
        MachineDialogs.Open(machineController, "ItemAddDialog", this,
            static dialog => MachineDialogs.CloseAfter(dialog, 2.4f), then);
    });
}
