/*
 * Finishes a daily mission and checks that watching the video offered in its settlement dialog
 * books more coins. The press and the release are sent separately, so that the time between them
 * can be varied.
 */
using Engine.Input;
using Events.Missions.Daily;

namespace Events.Tests.Missions;

public sealed class TappedVideoTests
{
    const string Paid = "DailyMissionSettlementDialog";

    /// <summary>A touchpad's tap begins and ends within one frame; a mouse's click lasts some.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void The_video_for_a_finished_mission_pays_its_coins_again(int frames) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["DailyMission", "MissionPass", "Videos"] }, game =>
    {
        game.NearlyFinishMission();
        game.Enter();
        game.SpinUntil(static () => DailyMissionManager.Instance.GetCurrentMission()!.IsTaskCollect());
        game.Until(() => game.Shows(Paid + "/ContentPanel/BtnAds"));
        game.Wait(1.5);
        // Read with the settlement dialog already open, just before the press, so that earlier
        // winnings don't count.
        var before = game.Booked().Coins;
        game.Input.Press(game.Find(Paid + "/ContentPanel/BtnAds"));
        // With 0 no frame passes between press and release; with 5 the button is held for five.
        for (var held = 0; held < frames; held++) game.Step();
        game.Input.Release();
        game.WatchVideo();
        game.Wait(1);
        Assert.True(game.Booked().Coins > before);
    });
}
