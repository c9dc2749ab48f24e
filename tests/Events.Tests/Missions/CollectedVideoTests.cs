/*
 * Finishes a mission by spinning, collects its coins in the settlement dialog and then tries the
 * video button beside them. The test passes if no advert dialog follows. If one does, the video is
 * watched to its end, only so that the failure can tell how many coins it paid.
 */
using Engine.Input;
using Engine.Objects;
using Events.Missions.Daily;

namespace Events.Tests.Missions;

/// <summary>Two quick taps: COLLECT, then the video beside it.</summary>
public sealed class CollectedVideoTests
{
    const string Paid = "DailyMissionSettlementDialog/ContentPanel/";

    [Fact]
    public void No_video_is_offered_any_more_for_coins_that_are_collected() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["DailyMission", "MissionPass", "Videos"] }, static game =>
    {
        game.NearlyFinishMission();
        game.Enter();
        game.SpinUntil(static () => DailyMissionManager.Instance.GetCurrentMission()!.IsTaskCollect());
        game.Until(() => game.Shows(Paid + "BtnAds"));
        game.Wait(1.5);
        var (accept, ads) = (game.Find(Paid + "BtnAccept"), game.Find(Paid + "BtnAds"));
        game.Input.Click(accept);
        game.Wait(0.4);
        var before = game.Coins;
        // After 0.4 seconds the button may be gone or out of reach. Then there is nothing to tap,
        // which is as good as a tap without effect.
        if (ads.Living() != null && game.Reaches(ads)) game.Input.Click(ads);
        if (game.Within(3, () => game.Shows("AdvertDialog")))
        {
            game.WatchVideo();
            game.Wait(3);
            Assert.Fail($"A whole video has paid {game.Coins - before} coins");
        }
    });
}
