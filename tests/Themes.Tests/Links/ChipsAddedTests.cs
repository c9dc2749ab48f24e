/*
 * Lands a Free on each of three reels and checks how the dialog words its promise.
 */
namespace Themes.Tests.Links;

public sealed class ChipsAddedTests
{
    [Fact]
    public void The_chips_that_announce_free_spins_are_promised_only_if_they_land() => PlayedGame.Run(Seat.Seasoned,
        static game =>
        {
            game.Enter("VivizEviv");
            Stops.Always("*,Free,*; *,Free,*; *,Free,*");
            game.StartSpin();
            // Read after the start, so that what the start itself changes does not count.
            var coins = game.Coins;
            game.Meet("ChipsAddedDialog");
            Assert.Equal(coins, game.Coins);
            Assert.Contains("THAT LAND", game.Text("ChipsAddedDialog/Animation/ContentPanel/Line"));
        });
}
