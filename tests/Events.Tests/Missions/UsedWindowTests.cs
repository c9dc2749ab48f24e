/*
 * Checks that the mission window, which closes by itself after a claim, stays while the player is
 * using it. AfterAMission gives an award, brings a mission close to its end, starts a spin and
 * hands over to the test. The test lets the claim happen, acts in the window and waits some
 * seconds to see whether it is still there.
 */
using Events.Missions.Daily;
using Events.Missions.Pass;

namespace Events.Tests.Missions;

/// <summary>
/// A mission that was left to claim itself closes its window, too, but not from under a player who has begun to use it.
/// </summary>
public sealed class UsedWindowTests
{
    /// <summary>
    /// Five stars short of what all levels need together, so the mission's own stars can complete
    /// the pass.
    /// </summary>
    [Fact]
    public void Who_follows_the_star_chests_notice_finds_the_pass_with_its_last_rewards() => AfterAMission(
        "MissionStar", static () => MissionPassManager.Instance.MissionChallengeLvList.Sum(static lv => lv.star) - 5,
        static game =>
        {
            game.Until(() => game.Shows("MissionChestUnlockDialog"));
            game.Wait(1);
            game.Click("MissionChestUnlockDialog/ContentPanel/BtnAccept");
            game.Wait(4);
            Assert.True(game.Shows("MissionPassPanel/BtnCollectAll"));
        });

    [Fact]
    public void Who_collects_one_prize_of_the_week_can_go_on_to_the_next() => AfterAMission(
        "MissionPoint", static () => 200, static game =>
        {
            game.Until(() => game.Shows("DailyMissionSettlementDialog"));
            // Nobody clicks here: the settlement goes by itself, and only then does the player
            // begin to act.
            game.Until(() => !game.Shows("DailyMissionSettlementDialog"));
            foreach (var step in game.Find(MissionPlay.Window).GetAllBelow<MissionPointAwardItemUI>()[..2])
            {
                game.Click(step.Node);
                game.Accept("MissionPointSettlementDialog");
                // Long enough for the window to close by itself, in which case the second prize
                // couldn't be clicked.
                game.Wait(3);
            }
        });

    [Fact]
    public void Who_finishes_the_next_mission_for_gems_can_collect_it() => AfterAMission(
        "MissionPoint", static () => 5, static game =>
        {
            game.Until(() => game.Shows("DailyMissionSettlementDialog"));
            game.Until(() => !game.Shows("DailyMissionSettlementDialog"));
            game.Click("UseGemBtn");
            game.Accept("UseGemsCompleteMissionDialog");
            game.Wait(3);
            Assert.True(game.Shows(MissionPlay.Window));
        });

    static void AfterAMission(string award, Func<int> count, Action<PlayedGame> play) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass"] }, game =>
        {
            // The count is a function because it may ask a manager of the running game, so it is
            // called only here, inside Run.
            game.Server.Setup.Give(game.Uid, award, count());
            game.NearlyFinishMission();
            game.Restart();
            game.CloseDialogs();
            game.Enter();
            game.StartSpin();
            play(game);
        });
}
