/*
 * Checks that a VIP booster dialog met after a start of the game stays away when a machine is
 * entered, and comes again a day later. Met is the record that both halves rely on, so it is
 * cleared between them.
 */
namespace Events.Tests.Sales;

public sealed class ToldOnArrivalTests
{
    /// <summary>The machines tell of the booster too, once a day.</summary>
    [Fact]
    public void A_booster_that_was_told_on_arrival_isnt_told_again_on_the_way_in() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 45, Greeted = true, Events = ["VIPBooster"],
            Prepare = static (server, uid) => server.Setup.Change(uid, static call =>
            {
                call.SetGroup("welcome", true);
                call.Player.Part("extra")["email"] = "a@b.example";
            }),
        }, static game =>
        {
            // The dialog may take several starts to come. Six restarts of 0.12 days make 0.72
            // days, so the search takes less than a day.
            for (var visit = 0; visit < 6 && !game.Met.Contains("VIPBoosterDialog"); visit++)
            {
                game.CloseDialogs();
                if (!game.Met.Contains("VIPBoosterDialog")) game.Restart(days: 0.12);
            }
            Assert.Contains("VIPBoosterDialog", game.Met);
            game.Met.Clear();
            game.Enter();
            game.Wait(3);
            game.CloseDialogs();
            Assert.DoesNotContain("VIPBoosterDialog", game.Met);

            game.Restart(days: 1);
            game.Enter();
            game.Wait(3);
            game.CloseDialogs();
            Assert.Contains("VIPBoosterDialog", game.Met);
        });
}
