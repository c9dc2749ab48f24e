/*
 * Plays the quest map through one season and into the next, in one long session whose steps build
 * on each other. The first level is finished by spins and then by gems, time is moved on to the
 * final day, and the state is set forward to the last level, which is finished under the super
 * prize. Choose, OpenMap and Await are the shared steps, and RestOfTheLevelByGems serves both the
 * first and the last level. Checks compare the client's manager with what the screen shows and,
 * for coins, with the server.
 */
using Events.QuestMap;
using Events.Tests.Missions;
using Game.Account;
using Game.Data;
using Game.Platform;
using Game.Shop;
using Server;
using Server.Events.QuestMap;
using Server.Features;
using Support;

namespace Events.Tests.QuestMap;

/// <summary>
/// A level by spins and by gems, its chest, the final day's super prize, the last level, and the next season.
/// </summary>
public sealed class QuestMapStory : StoryTest
{
    const string NodePaid = nameof(QuestGameNodeTaskSettlementDialog);

    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["QuestMap"] };

    protected override IEnumerable<Opening> Dialogs =>
    [
        new("QuestGameActivityMainDialog", "OpenQuestGameActivityDialog", """{ "ActivityType": 1 }"""),
        new("QuestGameRankInfoDialog"),
        new(nameof(TimedQuestPanel), "OpenDialog", """
            { "DialogName": "TimedQuestPanel", "Goal2Text": "Win 10 times", "Slots2Text": "Any",
              "Minbet2Text": "50,000", "TimeLeft2Text": "15:00" }
            """),
    ];

    static QuestGameManager Quest => QuestGameManager.Instance;
    static QuestMapEvent Event => FeatureTable.Get<QuestMapEvent>();

    /// <summary>
    /// Panels and nodes are numbered from one in the scene, while the manager's indexes start at
    /// zero; so the node with index 0 on the first level is Node(1, 1).
    /// </summary>
    static string Node(int level, int node) => $"LevelTaskPanel_{level}/TaskNodeItem_{node}";

    /// <summary>
    /// The order matters: the days skipped add up over the season, and the last level relies on the
    /// first one having been collected before.
    /// </summary>
    protected override void Play(PlayedGame game)
    {
        // The gems pay for the nodes in RestOfTheLevelByGems; they are given before the restart so
        // that the client starts with them.
        game.Server.Setup.Change(game.Uid, static call => call.Player.Gems = 5000);
        game.Restart();
        Choose(game, level: 1, option: 1);
        FirstNodeBySpins(game);
        RestOfTheLevelByGems(game, level: 1);
        // Index 1 is the second level: collecting the first chest has moved the map there, and its
        // first node has no animation as no path has been chosen on it yet.
        Assert.Equal((1, "none"), (Quest.VisibleLevelWidthIndex, Quest.GetNodeTaskAnimation(1, 0)));
        game.Click("Ledge/BtnPumpkin");
        game.Until(() => QuestGameData.Instance.myRank > 0);
        game.Meet<QuestGameRankDialog>();
        // The score is 20 once the nodes and the chest of the first level have been collected.
        game.Until(() => game.Number("MyItem/Score") == 3 * 5 + 5);

        game.Restart(days: 4.2);
        Assert.Equal("done", Quest.GetLevelTreasureChestAnimation(0));
        game.Do("OpenQuestGameActivityDialog", new Dict { ["ActivityType"] = 2L });
        game.Meet("QuestGameUptoDialog");
        LastLevelWithTheSuperPrize(game);

        game.CloseDialogs();
        // This day passes with the game open, so the end of the event has to show without a
        // restart; the place in the ranking is paid only after the longer break that follows.
        game.Skip(days: 1);
        game.Meet("QuestGameExpireDialog");
        game.Restart(days: 22);
        game.Meet("QuestGameRankAwardDialog");
        game.CloseDialogs();
        // The new season starts again at the first level, with no path chosen and so no current
        // level task.
        Assert.Equal((0, null), (Quest.VisibleLevelWidthIndex, Quest.GetNowLevelTask()));
        game.Do("OpenQuestGameRankDialog");
        game.Until(() => game.Shows("SeasonPanel"));
        game.Wait(1);
        Assert.NotEqual("0", game.Text("PrizePoolPanel/Coins/Text"));
        game.Picture("a past season");
    }

    /// <summary>Leaves the map open meanwhile.</summary>
    static void Await(PlayedGame game, string dialog)
    {
        // Looks at the topmost dialog alone, so a dialog that is still covered by another one
        // doesn't count as having come.
        game.Until(() => game.Dialogs.LastOrDefault()?.Node.Name == dialog);
        game.Meet(dialog);
    }

    static void OpenMap(PlayedGame game)
    {
        // Whatever is open is closed first, so that the map is the dialog on top and its nodes can
        // be clicked.
        game.CloseDialogs();
        Quest.OpenQuestGameMainPanelDialog();
        game.Meet<QuestGameMainPanelDialog>();
        game.Wait(1);
    }

    /// <summary>
    /// Expects a level without a chosen path, as only then does its first node lead to the choice.
    /// It returns when the machine has loaded, so callers can spin at once.
    /// </summary>
    internal static void Choose(PlayedGame game, int level, int option)
    {
        OpenMap(game);
        game.Click(Node(level, 2) + "/Lock");
        game.Wait(0.3);
        game.Picture("locked");
        game.Click(Node(level, 1) + "/BtnSpin");
        Await(game, nameof(QuestGameChoiceDialog));
        // Read before the click, because the choice closes with it.
        var promised = game.Number($"Item{option}/PumpkinText");
        game.Click($"ItemPanel/Item{option}");
        game.Until(() => Quest.IsDoingQuestGameTask);
        // The promise covers the nodes and the chest: the level task is appended to its own nodes,
        // and the pumpkins of them all are added up. An award list without pumpkins would fail
        // here.
        Assert.Equal(promised, Quest.NowLevelInfo!.mNodeTaskList.Append(Quest.GetNowLevelTask()!)
            .Sum(static task => task.GetAwardNodeList().Find(static award => award.Type == "Pumpkin")!.Count));
        game.Until(() => game.Scene != "Lobby" && !Game.Lobby.LoadingDialog.IsLoading);
    }

    /// <summary>
    /// Needs the game to be in the first node's machine, as Choose leaves it, and ends in the lobby
    /// with the second node open and untouched.
    /// </summary>
    static void FirstNodeBySpins(PlayedGame game)
    {
        game.Spin();
        game.Click("CollectQuestGamePanel/Animation/ContentPanel/Task0");
        game.Wait(0.5);
        game.Picture("the goals");
        var spins = Quest.GetSingleTaskByIndex(0)!;
        Assert.Equal(1, spins.curNum);

        game.Click("ContentPanel/BtnSale");
        game.Meet<QuestGamePowerUpDialog>();
        game.Pay("QuestGamePowerUpDialog/ContentPanel/BtnAccept");
        game.CloseDialogs();
        // The first spin has counted one; with the power-up bought, this one counts two, which
        // makes 1 + 2 = 3.
        game.Spin();
        Assert.Equal(3, spins.curNum);

        // Index 1 is the second node, so the spins go on just until the first is finished. The
        // quest then stands still until the player starts the next node from the map.
        game.SpinUntil(() => Quest.GetNowNodeTask()!.index == 1);
        Assert.False(Quest.IsDoingQuestGameTask);
        game.Until(() => game.Met.Contains(NodePaid));
        game.CloseDialogs();
        // The map was met once in Choose, so a second meeting means that it has come back after
        // the node's prize. Arriving in the lobby ends the wait as well.
        game.Until(() => game.Met.Count(static met => met == nameof(QuestGameMainPanelDialog)) > 1
            || game.Scene == "Lobby");
        game.CloseDialogs();
        game.Until(() => game.Scene == "Lobby");
        game.CloseDialogs();

        // A machine entered from its card counts nothing.
        game.Enter(Quest.GetNowNodeTask()!.machineName);
        game.Spin();
        Assert.Equal(0, Quest.GetSingleTaskByIndex(0)!.curNum);
        game.GoToLobby();
    }

    /// <summary>
    /// Needs a level whose path has been chosen and which has a node left. It buys node after node,
    /// then collects the chest and returns when the coins on screen match the server's.
    /// </summary>
    static void RestOfTheLevelByGems(PlayedGame game, int level)
    {
        var chest = $"LevelTaskPanel_{level}/TreasureChest";
        OpenMap(game);
        game.Click(Node(level, Quest.GetNowNodeTask()!.index + 1) + "/BtnAward");
        game.Wait(0.5);
        game.Picture("what a node pays");
        // The manager has no current node once the last one is paid, and that ends the loop with
        // the chest ready.
        while (Quest.GetNowNodeTask() is { } node)
        {
            // True just for the last node, as indexes start at zero: with three nodes, that is
            // index 2.
            if (node.index == Quest.GetNowLevelTask()!.cTaskCount - 1)
            {
                // Too early: it only tells what it holds, and opens later all the same.
                game.Click(chest);
                game.Wait(1);
                game.Picture("what the chest holds");
            }
            // Taken before the purchase, since the current node and its price change with it.
            var (gems, price, coins) = (UserProfile.Instance.gems, Quest.GetNowNodeTaskGems(), game.Coins);
            game.Click(Node(level, node.index + 1) + "/UseGemBtn");
            game.Meet<UseGemsCompleteQuestDialog>();
            game.Click("UseGemsCompleteQuestDialog/ContentPanel/BtnAccept");
            Await(game, NodePaid);
            // The coins stay as they were until the player accepts the prize; the gems and the
            // coins are compared after that.
            Assert.Equal(coins, game.Coins);
            game.Click(NodePaid + "/ContentPanel/BtnAccept");
            game.Wait(4);
            Assert.Equal(gems - price, UserProfile.Instance.gems);
            // The super prize multiplies the node's coins: with a factor of 1.5, a prize of 1,000
            // adds 1,500. The lower bound of one keeps the plain prize when no super prize has
            // been bought.
            Assert.Equal(coins + (long)(node.GetFirstAwardNode()!.Count * Math.Max(1,
                QuestGameManager.SuperPrizeFactor)), game.Coins);
        }
        game.Picture("the chest waits");
        if (level == 1)
        {
            // Only the first level tries the lost connection. The fault hits the request for the
            // reward and lets others through.
            Device.Current.NetworkReachable = false;
            game.Server.Faults = static path => path.Contains("receiveReward") ? Fault.LoseRequest : Fault.None;
        }
        // Who reads COLLECT taps the word, not the chest above it.
        game.Click(chest + "/Collect");
        if (level == 1)
        {
            // A failed request must leave the chest collectable. The connection is restored before
            // the dialog is accepted, because accepting it has to bring the reward this time.
            game.Until(() => game.Shows("OOPSTDialog"));
            Assert.Equal("collect", Quest.GetLevelTreasureChestAnimation(0));
            (game.Server.Faults, Device.Current.NetworkReachable) = (null, true);
            game.Click("OOPSTDialog/ContentPanel/BtnAccept");
            game.Errors.Expect("ReceiveRewardRequest");
        }
        Await(game, nameof(QuestGameLevelTaskSettlementDialog));
        // After the last one the map begins anew.
        Assert.Equal(level == 5 ? "ALL LEVELS DONE!" : "LEVEL COMPLETE!",
            game.Text("QuestGameLevelTaskSettlementDialog/ContentPanel/Title"));
        game.Click("QuestGameLevelTaskSettlementDialog/ContentPanel/BtnAccept");
        game.Wait(3);
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Coins);
    }

    /// <summary>
    /// Continues the same season on its final day, which is when the offer of the super prize
    /// comes. It leaves the map at its beginning, with the last level collected.
    /// </summary>
    static void LastLevelWithTheSuperPrize(PlayedGame game)
    {
        game.Restart(days: 2);
        game.Meet<QuestGameFinalDayDialog>();
        game.CloseDialogs();
        Assert.True(ComesWithSuperPrize());
        game.Buy("Shop_0_99");
        Assert.Equal(1.5f, QuestGameManager.SuperPrizeFactor);
        // It lasts to the end already.
        Assert.False(ComesWithSuperPrize());
        // The state counts levels from zero, so 4 is the fifth level, the one that Choose opens
        // after the restart.
        game.Server.Setup.Change(game.Uid, static call =>
        {
            Event.StateOf(call)!.Level = 4;
            Event.Tree.All(call).ForEach(static level => level.Data["index"] = 3L);
        });
        game.Restart();
        Choose(game, level: 5, option: 3);

        // Home leads to the map first, and closing that to the lobby.
        game.Click("BtnHome");
        Await(game, nameof(QuestGameMainPanelDialog));
        game.Click("Top/BtnClose");
        game.Until(() => game.Scene == "Lobby");
        game.Restart();

        // Gems beside the reels; the map follows, and its next node leads on without the lobby.
        OpenMap(game);
        game.Click(Node(5, 1) + "/BtnSpin");
        game.Until(() => Quest.IsDoingQuestGameTask);
        game.CloseDialogs();
        game.Click("CollectQuestGamePanel/Animation/ContentPanel/UseGemBtn");
        game.Then(nameof(UseGemsCompleteQuestDialog));
        game.Then(NodePaid);
        Await(game, nameof(QuestGameMainPanelDialog));
        game.Click(Node(5, 2) + "/BtnSpin");
        game.Until(() => Quest.IsDoingQuestGameTask);
        // Gives the change of machine time to finish; the check that follows proves that the reels
        // belong to the second node and not to the first.
        game.Wait(6);
        Assert.Equal(Quest.GetNowNodeTask()!.machineName, game.Machine.slotMachineConfig!.name);
        game.Restart();
        RestOfTheLevelByGems(game, level: 5);
        Assert.Equal((0, "none"), (Quest.VisibleLevelWidthIndex, Quest.GetLevelTaskAnimation(0)));
    }

    /// <summary>
    /// Asks the client what the package holds at this moment, so the answer changes from true to
    /// false once the super prize has been bought.
    /// </summary>
    static bool ComesWithSuperPrize() => Goods.Of(PaymentManager.GetInstance.getSku("Shop_0_99")!)
        .Exists(static goods => goods.Type == QuestGameManager.SuperPrize);
}
