using Events.MachineQuest;
using Events.QuestMap;
using Game.Account;
using Game.Core;
using Game.Data;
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
            var nearly = GroupConfig.levelData.exp - 1;
            game.Server.Setup.Change(game.Uid, call => call.Player.Exp = nearly);
            game.SpinUntil(static () => UserProfile.Instance.lv >= 15);
            game.Meet("LevelUpDialog");
            game.CloseDialogs();
            game.Click("SlotQuestGameButton");
            game.Meet<QuestGameMainPanelDialog>();
        });

    [Fact]
    public void It_sleeps_while_the_machine_quest_runs() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap", "MachineQuest"] }, static _ =>
            Assert.Equal((true, false), (BrixaQuestManager.Instance.CheckBrixaQuestStatus(), Quest.IsGameValid())));

    [Fact]
    public void A_finished_level_waits_over_a_restart_and_its_chest_outlasts_the_season() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = ["QuestMap"] }, static game =>
        {
            new ChoiceTaskRequest(1, QuestGameManager.Key, null).Send();
            game.Settle();
            game.Server.Setup.Change(game.Uid, static call =>
            {
                var tree = FeatureTable.Get<QuestMapEvent>().Tree;
                while (tree.All(call).Find(static task => !task.IsNode && task["status"] == 0) is { Data: not null } goal)
                    tree.Advance(call, goal, long.MaxValue);
            });
            game.Restart();
            Assert.Equal(("collect", "done"), (Quest.GetLevelTreasureChestAnimation(0), Quest.GetNodeTaskAnimation(0, 2)));
            var chest = Quest.GetNowLevelTask()!.GetFirstAwardNode()!.GetCountInLongType();

            game.Restart(days: 10);
            var offers = DictionaryUtil.GetDictionaryValue(game.Server.Setup.Read(game.Uid).State, "events")!;
            Assert.Contains(offers.Values.OfType<Dict>(),
                offer => DictionaryUtil.GetLongValue(offer, 0L, "Para", "ButtonAction", "Para", "Count") == chest);
        });
}
