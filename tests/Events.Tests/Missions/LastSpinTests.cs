/*
 * Completes the day's last mission with a spin, leaves without claiming it, and checks on a later
 * day that its extra prizes arrive. FinishAllButLast must run first, as FinishLast works on
 * whatever mission is current then. Each test restarts the game to let days pass, and reads the
 * result from the coins, the keys or the player's records on the server.
 */
using Events.LuckyVault;
using Events.Missions.Daily;
using Game.Data;

namespace Events.Tests.Missions;

public sealed class LastSpinTests
{
    /// <summary>
    /// The day's last mission is done with the evening's last spin. Its coins aren't all that it has won.
    /// </summary>
    [Theory]
    [InlineData("LuckyVault", 0)]
    [InlineData("LuckyVault", 6)]
    [InlineData("DailyMissionChallenge", 0)]
    [InlineData("DailyMissionChallenge", 6)]
    public void What_the_days_last_mission_has_won_comes_the_next_day(string other, int day) => PlayedGame.Run(
        Seat.Seasoned with { Level = 75, Events = ["DailyMission", "MissionPass", other] }, game =>
    {
        FinishAllButLast(game, day);
        game.Wait(2);
        var challenge = DailyMissionChallengeManager.Instance;
        // What the boxes hold is added up before the last mission is done, while the challenge of
        // that day is still the current one. Awards other than coins are left out, since the sum
        // is compared with coins.
        var boxes = challenge.GetFinalAwardList()[0].Count
            + challenge.GetAwardListByOrder(4).Where(Game.Features.Kit.Rewards.IsCoins)
                .Sum(static box => box.GetCountInLongType());
        game.CloseDialogs();
        FinishLast(game);
        game.Restart(days: 1);
        // Read before the dialogs are closed, because closing them may pay coins.
        var before = game.Coins;
        game.CloseDialogs();
        // Of a kind, one prize comes each day.
        game.Restart(days: 1);
        game.CloseDialogs();
        // The boxes must hold something and the gain must exceed them, as the mission pays coins
        // of its own: with 500 in the boxes, a gain of 501 passes and one of 500 fails.
        if (other == "LuckyVault") Assert.Equal(1, LuckyVaultGameManager.Instance.NowGoldKeyCount);
        else Assert.InRange(boxes, 1, game.Coins - before - 1);
    });

    /// <summary>He comes back when the vaults have gone. Claimed before he left, the key would have opened one.</summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(6, 3.5)]
    public void Its_key_opens_a_vault_also_after_their_end(double day, double away) => PlayedGame.Run(
        Seat.Seasoned with { Level = 75, Events = ["DailyMission", "MissionPass", "LuckyVault"] }, game =>
    {
        FinishAllButLast(game, day);
        game.Wait(2);
        game.CloseDialogs();
        FinishLast(game);
        game.Restart(away);
        var letters = "";
        // Change serves only to read here; the records are carried out of the call in the captured
        // string.
        game.Server.Setup.Change(game.Uid, call => letters = Json.Write(call.Player.Part("events")));
        Assert.Contains("Your last keys have opened a vault", letters);
    });

    static void FinishAllButLast(PlayedGame game, double day)
    {
        if (day > 0) game.Restart(day);
        game.CloseDialogs();
        game.OpenTab("DailyMission");
        // The pattern also ends the loop when there is no current mission.
        while (DailyMissionManager.Instance.GetCurrentMission() is { index: < 4 } mission)
        {
            game.Wait(1.5);
            // Looked up anew for each tap, so a list that was rebuilt in between does no harm.
            Engine.Objects.Node Row() => game.Find("MissionPanel/List").GetAllBelow<MissionItemUI1>()
                .First(row => row.Node.ActiveSelf && row.myBaseTask == mission).Node;
            game.Click(Row().Find("UseGemBtn")!);
            game.Then("UseGemsCompleteMissionDialog");
            game.Until(mission.IsTaskCollect);
            game.Click(Row().Find("BtnAccept")!);
            game.Then("DailyMissionSettlementDialog");
        }
    }

    static void FinishLast(PlayedGame game)
    {
        game.NearlyFinishMission();
        game.Enter();
        var last = DailyMissionManager.Instance.GetCurrentMission()!;
        // At least one spin is played. FinishSpin gets the mission's readiness as its condition,
        // and its answer decides whether another spin is needed.
        do game.StartSpin();
        while (!game.FinishSpin(last.IsTaskCollect));
    }
}
