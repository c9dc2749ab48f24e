using Engine.Controls;
using Events.MachineQuest;
using Game.Data;
using Game.Lobby;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Server.Live;

namespace Events.Tests.MachineQuest;

public sealed class LastGoalTests
{
    static BrixaQuestManager Trail => BrixaQuestManager.Instance;

    /// <summary>The trail has opened its box then, and the next machine hasn't been played.</summary>
    [Fact]
    public void Who_goes_home_while_the_last_win_shows_hears_of_one_machine() => PlayedGame.Run(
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
            game.Server.Setup.Change(game.Uid, static call =>
            {
                call.Body["isBrixaQuest"] = true;
                Tasks.Count(call, "SpinTime", long.MaxValue);
            });
            while (Trail.GetNowTask()?.IsTaskDone() != true)
            {
                game.Wait(3);
                game.CloseDialogs();
                SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "win0.3,1.9", ["Hit"] = true };
                game.Spin();
            }
            game.Met.Clear();
            game.Click("TopBar/Left/BtnHome");
            game.Until(() => Trail.GetNowTask()?.index == 1);
            game.Wait(10);
            game.CloseDialogs();
            game.Wait(3);
            Assert.DoesNotContain("BrixaQuestCompleteDialog", game.Met);
            Assert.Equal(1, Trail.GetNowTask()?.index);
        });
}
