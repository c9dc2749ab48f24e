/*
 * Checks single rules of the quest map, each in a game of its own: when it opens, how the choice
 * of a path behaves, how nodes and chests are paid, how its goals share the side panel, and
 * whether its paths are balanced. Tests that need a chosen path mostly send the choice straight to
 * the server, settle and restart, so that the client loads it. Several then finish a node by gems
 * through the manager, which leaves its prize waiting without a spin to show it.
 */
using Engine.Input;
using Events.MachineQuest;
using Events.QuestMap;
using Events.Quests;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Features.Entry;
using Game.Network;
using Server.Events.QuestMap;
using Server.Features;
using Support;

namespace Events.Tests.QuestMap;

public sealed class QuestMapTests
{
    static QuestGameManager Quest => QuestGameManager.Instance;

    [Fact]
    public void It_opens_with_the_level_that_unlocks_it() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 14, Events = ["QuestMap"] }, static game =>
        {
            game.Enter();
            Assert.False(game.Shows("SlotQuestGameButton"));
            // One point short of the next level, so that spinning soon brings level 15. The number
            // comes from the client's own level data and is put into the server's state.
            var nearly = GroupConfig.levelData.exp - 1;
            game.Server.Setup.Change(game.Uid, call => call.Player.Exp = nearly);
            game.SpinUntil(static () => UserProfile.Instance.lv >= 15);
            game.Meet("LevelUpDialog");
            game.CloseDialogs();
            game.Click("SlotQuestGameButton");
            game.Meet<QuestGameMainPanelDialog>();
        });

    /// <summary>
    /// Both events are on, yet only one may be valid: the machine quest is expected to run and the
    /// map not to.
    /// </summary>
    [Fact]
    public void It_sleeps_while_the_machine_quest_runs() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap", "MachineQuest"] }, static _ =>
            Assert.Equal((true, false), (BrixaQuestManager.Instance.CheckBrixaQuestStatus(), Quest.IsGameValid())));

    [Fact]
    public void The_choice_asks_for_the_bet_when_no_node_has_opened_it_and_shows_the_stars_of_its_packs() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap", "BrixaCardGame"] }, static game =>
        {
            game.CloseDialogs();
            // Opens the choice without a click on a node, so it has no figures from the map and
            // must fetch them itself; the wait for pumpkins above zero is for that answer.
            game.Do("OpenQuestGameChoiceDialog");
            game.Meet<QuestGameChoiceDialog>();
            game.Until(() => game.Number("Item1/PumpkinText") > 0);
            // The first star shows and the fifth doesn't, so the pack's stars follow its contents
            // and are not simply all lit.
            Assert.True(game.Shows("Item2/Packs/BrixaCard/Stars/Card1"));
            Assert.False(game.Shows("Item2/Packs/BrixaCard/Stars/Card5"));
        });

    [Fact]
    public void The_choice_stays_until_its_late_answer_has_come() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap"] }, static game =>
        {
            game.Do("OpenQuestGameChoiceDialog");
            game.Meet<QuestGameChoiceDialog>();
            // Set after the dialog has come and before the tap, so that it is the answer to the
            // choice that is late.
            game.Lag = static () => (60, 60);
            game.Input.Click("ItemPanel/Item1");
            // Escape would close the dialog while the choice is still under way. It has to stay,
            // and then close without another tap when the answer is there.
            game.Input.Tap(Key.Escape);
            game.Wait(1.5);
            Assert.True(QuestGameChoiceDialog.IsShowing);
            game.Until(static () => !QuestGameChoiceDialog.IsShowing);
        });

    [Fact]
    public void The_map_pays_out_a_node_that_no_spin_has_settled() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap"] }, static game =>
        {
            // Chooses the first path without the dialog. The client learns of it by the restart,
            // so the current node can be read only after that.
            new ChoiceTaskRequest(1, QuestGameManager.Key, null).Send();
            game.Settle();
            game.Restart();
            // The callback hands the reply to the manager and does nothing else, so the node is
            // finished while its prize is still to be shown.
            Quest.UseGemsComplete(Quest.GetNowNodeTaskGems(), Quest.GetNowNodeTask(),
                static (reply, _) => Quest.OnUseGemsResponse(reply));
            // The flag tells that a node's prize is waiting; opening the map before it is set
            // would test nothing.
            game.Until(static () => Quest.CheckQuestNodeAward);
            game.Click("QuestGameButton");
            game.Until(() => game.Met.Contains(nameof(QuestGameNodeTaskSettlementDialog)));
            game.Meet<QuestGameNodeTaskSettlementDialog>();
            game.Click("QuestGameNodeTaskSettlementDialog/ContentPanel/BtnAccept");
            game.Wait(4);
            // The second node can be played only when the first has been paid out, so this click
            // also proves that the map has moved on.
            game.Click("LevelTaskPanel_1/TaskNodeItem_2/BtnSpin");
            game.Until(static () => Quest.IsDoingQuestGameTask);
        });

    /// <summary>No spin has settled it, or the player has tapped HOME a moment after that.</summary>
    [Fact]
    public void Who_leaves_the_machine_first_sees_the_nodes_coins_come_in_the_lobby() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap"] }, static game =>
        {
            new ChoiceTaskRequest(1, QuestGameManager.Key, null).Send();
            game.Settle();
            game.Restart();
            game.Enter();
            // Read before the gems are used, because afterwards the current node is the next one,
            // with another prize.
            var (before, prize) = (game.Coins, (long)Quest.GetNowNodeTask()!.GetFirstAwardNode()!.Count);
            Quest.UseGemsComplete(Quest.GetNowNodeTaskGems(), Quest.GetNowNodeTask(),
                static (reply, _) => Quest.OnUseGemsResponse(reply));
            game.Until(static () => Quest.CheckQuestNodeAward);
            game.Input.Click("TopBar/Left/BtnHome");
            game.Until(() => game.Shows(nameof(QuestGameNodeTaskSettlementDialog)));
            // The lobby still shows the old coins under the dialog. They rise by exactly the prize
            // when it is accepted, so nothing is paid unseen or twice.
            Assert.Equal(("Lobby", before), (game.Scene, game.Number("TopBar/Middle/Coins/Text")));
            game.Click("QuestGameNodeTaskSettlementDialog/ContentPanel/BtnAccept");
            game.Wait(3);
            Assert.Equal(before + prize, game.Number("TopBar/Middle/Coins/Text"));
        });

    /// <summary>At 600 spins an hour and the usual bet, where one spin in four wins.</summary>
    [Fact]
    public void An_hour_a_day_finishes_each_path_and_none_pays_more_than_a_sixth_of_its_bets() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap"] }, static game =>
            game.Server.Setup.Change(game.Uid, static call =>
            {
                var rules = FeatureTable.Get<QuestMapEvent>().Rules(call);
                // Estimates the spins a set of goals takes. The goals run side by side, so the
                // slowest decides; a goal of 10 wins with 30 bets takes max(30, 4 * 10) = 40
                // spins. The sets start over when the number passes the last one.
                double Spins(int goals) => rules.Goals[goals % rules.Goals.Count]
                    .Max(static goal => Math.Max(goal.Bets, goal.Type == "WinTime" ? 4 * goal.Count : goal.Count));
                foreach (var (i, option) in rules.Options.Index())
                {
                    // A level starts with the set of its own index and takes one set for each
                    // node: the level at index 1 with three nodes uses sets 1, 2 and 3. The
                    // efforts of the level and of the path stretch the result.
                    var spins = option.Effort * rules.Levels.Select((level, at) =>
                        level.Effort * Enumerable.Range(at, level.Nodes).Sum(Spins)).Sum();
                    // Adds up the first award of each level's chest on this path. The reward table
                    // names paths from one, hence i + 1.
                    var chests = DictionaryUtil.GetListValue(Quest.LevelTaskReward, "LevelReward", $"{i + 1}")!
                        .Sum(static chest => DictionaryUtil.GetDoubleByKey(((List<object?>)chest!)[0] as Dict,
                            "Count"));
                    // The first node has to be within reach of a short visit, at most 100 spins
                    // even on the hardest path.
                    Assert.InRange(option.Effort * Spins(0), 1, 100);
                    // At 600 spins an hour, the whole path must take between 600 and 4,200 spins,
                    // which is one to seven hours.
                    Assert.InRange(spins / 600, 1, 7);
                    // Chests and nodes are both measured in bets here. A path of 1,200 spins may
                    // pay between 60 and 200 bets in all.
                    Assert.InRange((chests + option.Bets * rules.Levels.Sum(static level => level.Nodes)) / spins, 0.05,
                        1 / 6.0);
                }
            }));

    [Fact]
    public void A_finished_level_waits_over_a_restart_and_its_chest_outlasts_the_season() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap"] }, static game =>
        {
            new ChoiceTaskRequest(1, QuestGameManager.Key, null).Send();
            game.Settle();
            game.Server.Setup.Change(game.Uid, static call =>
            {
                var tree = FeatureTable.Get<QuestMapEvent>().Tree;
                // Finishes goal after goal until none is open. The search starts anew each time,
                // so goals that open with the next node are found too; when nothing is found, the
                // pattern on Data fails and the loop ends.
                while (tree.All(call).Find(static task => !task.IsNode
                    && task["status"] == 0) is { Data: not null } goal)
                    tree.Advance(call, goal, long.MaxValue);
            });
            game.Restart();
            // The nodes are done but the level isn't closed: it waits for the player to collect
            // the chest, and still does after the restart.
            Assert.Equal(("collect", "done"),
                (Quest.GetLevelTreasureChestAnimation(0), Quest.GetNodeTaskAnimation(0, 2)));
            // Read while the season runs, since the level task can't be relied on after it.
            var chest = Quest.GetNowLevelTask()!.GetFirstAwardNode()!.GetCountInLongType();

            game.Restart(days: 10);
            // The chest is looked for among the player's stored events on the server, recognised
            // by its count.
            var offers = DictionaryUtil.GetDictionaryValue(game.Server.Setup.Read(game.Uid).State, "events")!;
            Assert.Contains(offers.Values.OfType<Dict>(),
                offer => DictionaryUtil.GetLongValue(offer, 0L, "Para", "ButtonAction", "Para", "Count") == chest);
        });

    [Fact]
    public void Put_away_its_goals_leave_their_place_to_another_panel_and_come_back() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap"] }, static game =>
        {
            game.CloseDialogs();
            // Choosing through the dialogs leads into the machine, where the side panels are.
            QuestMapStory.Choose(game, level: 1, option: 1);
            game.CloseDialogs();
            Assert.Equal("CollectQuestGamePanel", Open());
            game.Click("CollectQuestGamePanel/Animation/BtnSwitch");
            game.Wait(1);
            Assert.Equal("TouramentPanel", Open());
            game.Click("SlotQuestGameButton");
            game.Wait(1);
            Assert.Equal("CollectQuestGamePanel", Open());

            // The same tap once more tells them.
            game.Wait(5);
            game.Click("SlotQuestGameButton");
            Assert.True(game.Stage.Root.GetBelow<QuestTaskTip>()!.IsShowing);

            // Assert.Single also guards the rule that exactly one left panel is open: two open
            // panels, or none, fail the test.
            string Open() => Assert.Single(game.Stage.Root.GetAllBelow<SlotLeftPanelBase>(), static panel => panel.IsOpen)
                .Node.Name;
        });

    [Fact]
    public void A_letter_and_a_nodes_coins_come_on_two_ways_home() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap"] }, static game =>
        {
            new ChoiceTaskRequest(1, QuestGameManager.Key, null).Send();
            game.Settle();
            game.Restart();
            game.Enter();
            // Hands the client a letter that is due on entering the game or coming back to the
            // lobby. It lasts for an hour of game time, so it is still valid on the way home.
            Game.Actions.EventManager.Instance.OnRespondRewardInfo(new() { ["reward"] = new List<object?> { new Dict
            {
                ["EventID"] = "letter", ["TriggerPoint"] = "EnterApp,BackLobby", ["Result"] = "OpenDialog",
                ["EndTime"] = game.Now + 3_600_000L,
                ["Para"] = new Dict { ["DialogName"] = "BonusKeptDialog", ["ContentText"] = "A letter" },
            } } }, false, null);
            Quest.UseGemsComplete(Quest.GetNowNodeTaskGems(), Quest.GetNowNodeTask(),
                static (reply, _) => Quest.OnUseGemsResponse(reply));
            game.Until(static () => Quest.CheckQuestNodeAward);
            game.Input.Click("TopBar/Left/BtnHome");
            game.Meet("BonusKeptDialog");
            game.CloseDialogs();
            // Letter and prize are both due on this way home, and the letter goes first. The prize
            // must not follow it at once, but wait for the next return.
            Assert.DoesNotContain(nameof(QuestGameNodeTaskSettlementDialog), game.Met);
            game.Enter();
            // Dialogs are left open here, because closing them would also put away the prize that
            // the next click accepts.
            game.GoToLobby(closeDialogs: false);
            game.Click("QuestGameNodeTaskSettlementDialog/ContentPanel/BtnAccept");
            game.Meet<QuestGameMainPanelDialog>();
        });
}
