/*
 * Plays the quest's first machine, skips the middle ones on the server, plays the last one and
 * checks that a later round starts from index 0. Finish does the same walk for either end of the
 * trail, from the box's contents to the award and back to the lobby. Play moves the server's
 * counts ahead and restarts so that the client takes them up. The balance is compared before and
 * after the award, since server and client differ in between.
 */
using Events.MachineQuest;
using Server.Live;
using Support;

namespace Events.Tests.MachineQuest;

/// <summary>The first machine by spins, the last after a restart, and a new trail in the next round.</summary>
public sealed class MachineQuestStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["MachineQuest"] };

    protected override IEnumerable<Opening> Dialogs =>
    [
        new("BrixaQuestActivityDialog", "OpenBrixaQuestActivityDialog"), new("BrixaQuestInfoDialog"),
        new("BrixaQuestUnlockDialog"),
    ];

    static BrixaQuestManager Quest => BrixaQuestManager.Instance;

    protected override void Play(PlayedGame game)
    {
        // Entering by name bypasses the trail, and the spin made there must leave the first goal
        // at 0.
        game.Enter(Quest.GetNowTask()!.machineName);
        game.Spin();
        Assert.Equal(0, Quest.GetNowTaskNodeList()[0].curNum);
        game.GoToLobby();
        Finish(game, 0, "BrixaQuestAwardDialog");
        Assert.Equal(1, Quest.GetNowTask()!.index);

        game.Server.Setup.Change(game.Uid, static call =>
        {
            call.Body["isBrixaQuest"] = true;
            // One count is sent per goal of the three middle machines, in their order, each large
            // enough to fill its goal. That moves the trail from index 1 to index 4.
            foreach (var type in Types) Tasks.Count(call, type, long.MaxValue);
        });
        game.Restart();
        var now = Quest.GetNowTask()!.index;
        Assert.Equal(4, now);
        game.Server.Setup.Change(game.Uid, static call =>
        {
            call.Body["isBrixaQuest"] = true;
            // Bets and wins are filled, while the spin goal is left a little short, so Finish
            // still has spins to make.
            Tasks.Count(call, "SpinTime", 248);
            Tasks.Count(call, "Bet", long.MaxValue);
            Tasks.Count(call, "Win", long.MaxValue);
        });
        game.Restart();
        Finish(game, now, "BrixaQuestFinalAwardDialog");
        Assert.False(Quest.CheckBrixaQuestStatus());

        // After 28 days the quest is on again, with its first machine as the current one.
        game.Restart(days: 28);
        Assert.Equal(0, Quest.GetNowTask()!.index);
    }

    /// <summary>The goals of the second to the fourth machine.</summary>
    static string[] Types => ["Bet", "WinTime", "SpinTime", "Win", "Bet", "WinTime", "Win"];

    /// <summary>
    /// Expects the machine at index to be the current one, and award to name the dialog that its
    /// box brings.
    /// </summary>
    static void Finish(PlayedGame game, int index, string award)
    {
        game.CloseDialogs();
        Quest.OpenIndieGameMainPanelDialog();
        game.Meet<BrixaQuestMainDialog>();
        game.Click($"Box{index}");
        if (index == 0) game.Click("Item1/Lock");
        game.Wait(0.5);
        game.Picture("what the box holds");
        game.Click($"Item{index}/BtnSpin");
        // Only when the quest regards the machine as entered for its task do the following spins
        // count.
        game.Until(() => Quest.IsDoingBrixaQuestTask);
        game.Spin();
        game.Picture("the goals");
        game.Met.Clear();
        // The main dialog opens by itself when the machine's goals are met, which is what stops
        // the spinning. Met was cleared just before, because this dialog had already been met
        // above.
        game.SpinUntil(() => game.Met.Contains(nameof(BrixaQuestMainDialog)));
        game.Wait(1.8);
        game.Picture("the lights run to the box");
        game.Until(() => game.Met.Contains(award));
        var paid = game.Server.Setup.Read(game.Uid).Coins;
        // The server has paid the box by now, but the client's coins lack it until the award is
        // through.
        Assert.Equal(paid - BrixaQuestManager.Box(Quest.GetMachineTaskByIndex(index)), game.Coins);
        game.Meet(award);
        // After the last machine the quest is over, so there is no next item to wait for.
        if (Quest.CheckBrixaQuestStatus())
        {
            game.Until(() => game.Shows($"Item{index + 1}/BtnSpin"));
            game.Wait(0.5);
            game.Picture("the next machine");
        }
        game.CloseDialogs();
        game.Until(() => game.Scene == "Lobby");
        game.CloseDialogs();
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Coins);
    }
}
