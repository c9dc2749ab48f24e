/*
 * Checks that the trail stays closed when the game goes back through its loading scene 40 minutes
 * after the first machine's last goal. The test enters the machine through the trail, fills the
 * spin goals on the server and spins forced wins until the task is done. Only then does it skip
 * the clock, load the start scene and enter the lobby again.
 */
using Engine.Controls;
using Events.MachineQuest;
using Game.Core;
using Game.Data;
using Game.Lobby;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Server.Live;

namespace Events.Tests.MachineQuest;

public sealed class TrailAfterRestartTests
{
    static BrixaQuestManager Trail => BrixaQuestManager.Instance;

    /// <summary>The window was minimised for long after the last goal: its box is paid and told already.</summary>
    [Fact]
    public void The_trail_doesnt_open_by_itself_when_the_game_starts_over() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["MachineQuest"], Greeted = true }, static game =>
        {
            game.CloseDialogs();
            Trail.OpenIndieGameMainPanelDialog();
            game.Meet("BrixaQuestMainDialog");
            game.Wait(2);
            game.Click(game.Dialogs[^1].Node.GetAllBelow<BrixaQuestMachineItem>()[0].Node
                .GetAllBelow<Button>(hidden: false)[0].Node);
            game.Until(static () => SlotController.Current != null && !LoadingDialog.IsLoading);
            game.CloseDialogs();
            // With the spin goals filled at once, only the goals for wins have to be played.
            game.Server.Setup.Change(game.Uid, static call =>
            {
                call.Body["isBrixaQuest"] = true;
                Tasks.Count(call, "SpinTime", long.MaxValue);
            });
            // Spins at least once and repeats until the player may act with the task finished.
            do
            {
                game.Wait(3);
                game.CloseDialogs();
                SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "win0.3,1.9", ["Hit"] = true };
                game.StartSpin();
            }
            while (!game.FinishSpin(static () => SlotController.MayAct && Trail.GetNowTask()?.IsTaskDone() == true));
            // The trail was opened by hand earlier, so its name has to be forgotten before the
            // check.
            game.Met.Clear();
            game.Stage.Clock.Skip(TimeSpan.FromMinutes(40));
            INotices.Current.LoadLoadingScene();
            // Waits for the loading scene to be reached, so that EnterLobby doesn't act on the
            // machine that was left.
            game.Until(() => game.Scene == "Loading");
            game.EnterLobby();
            game.Wait(5);
            game.CloseDialogs();
            Assert.DoesNotContain("BrixaQuestMainDialog", game.Met);
        });
}
