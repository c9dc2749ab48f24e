/*
 * A season of the diamond challenge is played from its first three tasks to the history shown in
 * the next one. Diamonds come through Finish, first plain and then doubled by the booster, and the
 * sum of 90 is checked again on the leaderboard and in the history. The steps can't be reordered
 * freely, since prizes, ranks and NextSeason all rest on that sum. Mine reads the client's
 * manager, while clicks go through the open window.
 */
using Events.Missions.Diamonds;
using Game.Slots.Data;

namespace Events.Tests.Missions;

/// <summary>A season of the diamond challenge: a machine's chain of tasks, the track, the booster, the ranks.</summary>
public sealed class MissionsDiamondStory : StoryTest
{
    /// <summary>
    /// Level 30 is also the ceiling that the chosen machines' required levels are checked against.
    /// </summary>
    protected override Seat Seat =>
        Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass", "DiamondChallenge"] };

    static MissionDiamondChallengeManager Mine => MissionDiamondChallengeManager.Instance;

    protected override IEnumerable<Opening> Dialogs =>
    [
        new("MissionDiamondChallengeActiveDialog", "OpenMissionDiamondChallengeActiveDialog"),
        new("MissionDiamondChallengeBoosterEndDialog"),
    ];

    protected override void Play(PlayedGame game)
    {
        // The three slots must offer three different machines, each open to a player of level 30.
        var machines =
            Enumerable.Range(0, 3).Select(static slot => Mine.GetSingleTaskByIndex(slot)!.machineName).ToList();
        Assert.Distinct(machines);
        Assert.All(machines, static name =>
            Assert.True(DataConfigManager.GetInstance().GetSlotMachineConfigByName(name)!.requiredLevel <= 30));
        game.OpenTab("DiamondChallenge");
        game.Click("Tasks/1/BtnGo");
        game.Until(() => game.Shows("Panel/Diamond"));
        game.Wait(2);
        // The tip shows the task's description in capitals, so the expected text is converted
        // before comparing.
        Assert.Equal(Mine.GetSingleTaskByIndex(0)!.GetTaskDescription().ToUpperInvariant(),
            game.Text("MissionDescriptionTip"));
        game.Picture("the task is told");
        game.SpinUntil(static () => Mine.GetSingleTaskByIndex(0)!.curNum > 0);
        game.FinishSpin();
        // Spinning in the first slot's machine must leave the second slot's task untouched.
        Assert.Equal(0, Mine.GetSingleTaskByIndex(1)!.curNum);
        game.Picture("in the machine");
        game.GoToLobby();
        game.OpenTab("DiamondChallenge");
        // This first task is finished before the booster is bought, so its 10 diamonds are counted
        // once.
        Finish(game);
        game.Click("BtnDiamondBooster");
        game.BuyAt("MissionDiamondChallengeDealDialog/ContentPanel/BtnAccept");
        game.Meet(MissionPlay.Window);
        Finish(game);
        Finish(game);
        // The first task gave 10. The next two, worth 15 and 25, were doubled by the booster: 10 +
        // 2 × 40 = 90.
        Assert.Equal(10 + 2 * (15 + 25), Mine.mDiamondCount);
        // Three finished tasks end the machine's chain, and the slot then holds a different
        // machine.
        Assert.NotEqual(machines[0], Mine.GetSingleTaskByIndex(0)!.machineName);
        // Balance and prize are read before the click, so that the gain can be compared with the
        // amount the prize named.
        var (coins, first) = (game.Booked().Coins, Mine.mMissionChallengeRewardNodeList[0]);
        game.Click(game.Find("Game/List").Get<Engine.Controls.ListView>()!.RowAt(0)!.Node.Find("Award")!);
        game.Until(() => Mine.StateOf(first) == "done");
        Assert.Equal(coins + first.Awards()[0].GetCountInLongType(), game.Booked().Coins);
        game.Wait(3);
        game.Picture("mine");
        Assert.True(game.Shows("Game/TipPanel"));
        game.Click("Game/BtnLeaderboard");
        game.Wait(1);
        Assert.False(game.Shows("Game/TipPanel"));
        // The top prize is stated as 40 times the player's timely bonus, not as a fixed sum.
        Assert.Equal(40 * Game.Account.UserProfile.Instance.timelyBonus, game.Number("GamePanel/CoinsText"));
        game.Picture("top prize");
        game.Click("Game/BtnRewards");
        game.Until(() => game.Shows("Game/TipPanel"));
        // The prize pool's total isn't there at once, so the story waits for it before it opens
        // the ranks.
        game.Until(static () => MissionDiamondChallengeData.Instance.totalCoins > 0);
        game.Click("BtnLeaderBoards");
        game.Meet<MissionDiamondChallengeRankDialog>();
        // The leaderboard score equals the diamonds gathered above; collecting a prize hasn't
        // lowered it.
        Assert.Equal(90, game.Number("MyItem/Score"));
        game.Click("MissionDiamondChallengeRankDialog/Top/BtnInfo");
        game.Meet("MIssionDiamondChallengeInfoDialog");
        game.CloseDialogs();
        // A tenth of a day, 2.4 hours, is enough for the booster to run out.
        game.Skip(days: 0.1);
        // The end dialog may come on any passage between lobby and machine, so up to four visits
        // are tried, stopping as soon as it has been met.
        for (var way = 0; way < 4 && !game.Met.Contains("MissionDiamondBoosterEndDialog"); way++)
        {
            game.Enter();
            game.GoToLobby();
        }
        Assert.Contains("MissionDiamondBoosterEndDialog", game.Met);
        NextSeason(game);
    }

    /// <summary>
    /// Pays gems to complete the first slot's task and collects it. The following task then stands
    /// in the same slot, which lets the story call this repeatedly.
    /// </summary>
    static void Finish(PlayedGame game)
    {
        game.Click("Tasks/1/UseGemBtn");
        game.Then("UseGemsCompleteDiamondChallengeDialog");
        game.Click("Tasks/1/BtnCollect");
        game.Wait(2);
    }

    static void NextSeason(PlayedGame game)
    {
        game.Restart(days: 15);
        game.Accept("MissionDiamondChallengeAwardDialog");
        game.CloseDialogs();
        game.OpenTab("DiamondChallenge");
        // The new season starts from 0 diamonds, while the old 90 move to the history.
        Assert.Equal((0, 90), (Mine.mDiamondCount, game.Number("History/Levels/1/Text")));
        game.Picture("last season");
        game.Click("History/BtnAccept");
        game.Until(() => game.Shows("Game/Tasks"));
        game.Click("BtnLeaderBoards");
        game.Meet<MissionDiamondChallengeRankDialog>();
        Assert.StartsWith("#", game.Text("SeasonItem/RankText"));
        game.Restart();
        // The accepted history must still count as seen after a restart.
        Assert.True(Mine.IsCheckHistoryDiamond);
    }
}
