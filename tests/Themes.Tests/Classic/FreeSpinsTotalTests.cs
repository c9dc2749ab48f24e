/*
 * Plays up to twelve runs of free spins until one has held a jackpot, then checks that the end
 * dialog does not credit it to the opening spin. The jackpot is recognised by what the other two
 * sums leave over.
 */
using Game.Slots.Panels;

namespace Themes.Tests.Classic;

public sealed class FreeSpinsTotalTests
{
    [Fact]
    public void The_end_of_free_spins_lays_no_jackpot_to_the_opening_spin() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Options = static options => options with { EventFolder = Path.Combine(options.DataFolder, "no events") },
        }, game =>
        {
            game.Enter("DiDad88");
            for (var runs = 0; runs < 12; runs++)
            {
                game.SpinUntil(() => game.Machine.leftFreespinTime > 0, 1500);
                // Nothing of the run itself is shown yet.
                game.FinishSpin(() => game.Machine.IsInFreeSpin);
                var opening = game.Machine.displayWinCoins;
                game.FinishSpin(() => game.Dialogs.Any(static dialog => dialog is FreespinEndDialog));
                var run = game.Number("ContentPanel/CoinsText");
                // With 100 from the opening spin and 500 from the run, a total of 600 has no
                // jackpot in it, while 900 has.
                if (game.Machine.displayWinCoins > run + opening)
                {
                    Assert.DoesNotContain("OPENING SPIN", game.Text("ContentPanel/Total"));
                    return;
                }
                game.FinishSpin();
            }
            Assert.Fail("No jackpot came in free spins");
        });
}
