/*
 * Lets a tournament end while the player idles after a single spin, and checks that the prize
 * written in the win dialog equals the coins booked by collecting it. The points are raised on the
 * server, the clock is moved close to the end, and the dialog then has to open without a tap.
 */
using Engine.Controls;
using Events.Tests.Sales;
using Events.Tournaments;
using Game.Dialogs;
using Server.Events.Tournaments;
using Server.Features;

namespace Events.Tests.Tournaments;

public sealed class TournamentEndTests
{
    [Fact]
    public void Who_rests_beside_the_reels_as_a_tournament_ends_is_told_of_the_prize() => PlayedGame.Run(
        Seat.Newcomer with { Level = 20, Events = ["Tournament"], Greeted = true, Prepare = Seat.Welcomed },
        static game =>
        {
            game.Enter();
            game.Spin();
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<TournamentEvent>().StateOf(call)!.Points = 1L << 40);
            game.Until(static () => TourData.Instance.tourRoom is { Status: TourStatus.Running });
            // Three seconds are left over, so the end falls into played time and not into the
            // skip.
            game.Skip(TourData.Instance.tourRoom!.End - Game.Core.ServerTime.Now - TimeSpan.FromSeconds(3));
            game.Until(() => game.Dialogs is [TouramentWinDialog { MUIDisplayState: UIDisplayState.Normal }], 40);
            // Who collects at once still reads the whole prize.
            var before = game.Booked();
            game.Find("TouramentWinDialog/ContentPanel/BtnAccept").Get<Button>()!.Clicked.Raise();
            var shown = game.Text("TouramentWinDialog/ContentPanel/AwardPanel");
            game.CloseDialogs();
            Assert.Equal($"{game.Booked() - before:N0}", shown);
        });
}
