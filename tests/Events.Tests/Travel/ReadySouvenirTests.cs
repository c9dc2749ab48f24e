/*
 * Ends a trip with five souvenirs, three of them ready at once and two only after the round's end,
 * and checks what the farewell dialog pays.
 */
using Game.Account;
using Server.Events.Travel;
using Server.Features;

namespace Events.Tests.Travel;

public sealed class ReadySouvenirTests
{
    /// <summary>All landmarks stand, and nothing else is due: 0.5 and 1.5 hours, five gems, three chests, cards.</summary>
    [Fact]
    public void Souvenirs_that_were_ready_when_the_trip_ended_are_paid_and_later_ones_arent() => PlayedGame.Run(
        Seat.Seasoned with { Level = 120, Events = ["FantacyTravelGame"] }, game =>
        {
            game.CloseDialogs();
            var end = game.Server.Setup.RoundOf("FantacyTravelGame")!.Value.End;
            game.Server.Setup.Change(game.Uid, call =>
            {
                // No chests, no open stage and a paid final award leave the souvenirs as the one
                // source of coins.
                var state = FeatureTable.Get<TravelEvent>().StateOf(call)!;
                (state.Level, state.Node, state.FinalPaid, state.Boxes) = (6, 1, true, [0, 0, 0, 0]);
                state.SouvenirAt = [call.Now, call.Now, end + 1, end + 1, call.Now];
            });
            game.Restart(days: 5);
            game.Meet("FantacyTravelGameLeftAwardDialog");
            var (coins, gems) = (game.Coins, UserProfile.Instance.gems);
            game.Click("FantacyTravelGameLeftAwardDialog/ContentPanel/BtnAccept");
            game.Wait(2);
            // The three ready ones give 0.5 + 1.5 = 2 hours' bonus and five gems; the chests and
            // cards came too late.
            Assert.Equal((2 * UserProfile.Instance.timelyBonus, gems + 5),
                (game.Coins - coins, UserProfile.Instance.gems));
        });
}
