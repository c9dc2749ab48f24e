/*
 * Claims a mission's prize so late that the request crosses midnight, and checks that what hangs
 * on the mission is still given. Collect completes the current mission for gems and claims it;
 * when late, it first moves the clock and slows the connection. The tests then restart the game
 * after midnight and look for the prize among the dialogs met or the claimed records.
 */
using Engine.Input;
using Events.Missions;
using Events.Missions.Daily;
using Game.Core;
using Server.Events.HatCarnival;
using Server.Features;

namespace Events.Tests.Missions;

/// <summary>COLLECT is tapped two seconds before midnight, and the request is on its way for four.</summary>
public sealed class ClaimAfterMidnightTests
{
    /// <summary>The day's last mission opens the challenge's final award.</summary>
    [Fact]
    public void The_days_last_mission_still_opens_the_boxes() => PlayedGame.Run(
        Seat.Seasoned with { Level = 12, ByCalendar = true, Start = new(2030, 2, 6, 20, 0, 0, DateTimeKind.Utc) }, game =>
    {
        game.CloseDialogs();
        // Each Collect has to move the current mission on, or the loop wouldn't end. Missions with
        // index 0 to 3 are claimed in time, and the one left over is claimed late.
        var daily = DailyMissionManager.Instance;
        while (daily.GetCurrentMission()!.index < 4) Collect(game);
        Collect(game, late: true);
        game.CloseDialogs();
        // A tenth of a day is 2.4 hours, which from shortly after midnight stays within the new
        // day.
        game.Restart(days: 0.1);
        game.CloseDialogs();
        game.Restart();
        game.CloseDialogs();
        // The award may have been shown in its dialog or be booked already under a claimed key;
        // either proves that it wasn't lost.
        Assert.True(game.Met.Contains("DailyMissionChallengeFinalAwardDialog") || game.Server.Setup.Read(game.Uid)
            .Part("claimed").Keys.Any(static id => id.StartsWith("DailyMissionChallenge", StringComparison.Ordinal)));
    });

    /// <summary>On the carnival's last day, with one hat less than a prize needs.</summary>
    [Fact]
    public void A_missions_hat_still_counts() => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, ByCalendar = true, Start = new(2030, 2, 2, 20, 0, 0, DateTimeKind.Utc) }, game =>
    {
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<HatCarnivalEvent>().StateOf(call)!.Hats = 3);
        Collect(game, late: true);
        game.CloseDialogs();
        game.Restart(days: 0.1);
        game.CloseDialogs();
        Assert.Contains("HatCarnivalEndDialog", game.Met);
    });

    static void Collect(PlayedGame game, bool late = false)
    {
        if (game.Dialogs.Count == 0) MissionMainPanelDialog.Open(MissionMainPanelDialog.Daily);
        game.OpenTab(MissionMainPanelDialog.Daily);
        var mission = DailyMissionManager.Instance.GetCurrentMission()!;
        // The row is found by its mission and not by its place, and hidden rows are passed over.
        var row = game.Find("MissionPanel/List").GetAllBelow<MissionItemUI1>()
            .First(row => row.Node.ActiveSelf && row.myBaseTask == mission).Node;
        game.Click(row.Find("UseGemBtn")!);
        game.Accept("UseGemsCompleteMissionDialog");
        game.Until(mission.IsTaskCollect);
        if (!late)
        {
            game.Click(row.Find("BtnAccept")!);
            game.Then("DailyMissionSettlementDialog");
            return;
        }
        game.Wait(1);
        // The skip is what is left of the server's day less two seconds: at 15:00:00 it is
        // 8:59:58. It follows the gems' request, which thus still belongs to the old day.
        game.Stage.Clock.Skip(ServerTime.Now.Date.AddDays(1).AddSeconds(-2) - ServerTime.Now);
        // Set only now, so that just the claim is slow, and kept until the twelve seconds after
        // the tap are over.
        game.Lag = static () => (240, 60);
        game.Input.Click(row.Find("BtnAccept")!);
        game.Wait(12);
        game.Lag = null;
    }
}
