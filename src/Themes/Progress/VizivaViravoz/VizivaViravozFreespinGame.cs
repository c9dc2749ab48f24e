/*
 * Wraps the start and end of the free spins. Entering and ending send OnShowFreespinPanelMsg to
 * show and hide the counter, and the first win plays the swarm for two seconds before the base
 * announcement.
 */
namespace Themes.Progress.VizivaViravoz;

/// <summary>A swarm announces the free spins; after them the row of bats is new.</summary>
public sealed class VizivaViravozFreespinGame : FreespinGame
{
    public const string OnShowFreespinPanelMsg = "OnShowFreespinPanelMsg";

    public Node? mFreespinPanel;

    public override void SendEnterGameMsg() => Stage.Bus.Send(OnShowFreespinPanelMsg, true);

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        // The upper bound is excluded, so this picks sound 1, 2 or 3.
        Shows.Sound($"FreespinStart{Stage.Random.Next(1, 4)}");
        mFreespinPanel.Replay();
        this.After(2, () =>
        {
            Fade.Out(mFreespinPanel);
            base.showFirstWinFreespin(endCallback);
        });
    }

    public override void ShowFreespinEndDialog(GameCallback changeUI, GameCallback changeState,
        GameCallback startAction) =>
        base.ShowFreespinEndDialog(changeUI, () =>
        {
            // The state must have left free spins before the row is renewed and shown.
            changeState();
            ((VizivaViravozReelsAnimation)Reels).OnEndFreespinGame();
        }, () =>
        {
            startAction();
            Stage.Bus.Send(OnShowFreespinPanelMsg, false);
        });
}
