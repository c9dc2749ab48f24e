/*
 * Plays six runs of free spins on RadizaVizor and reads the displayed number of spins left while
 * each spin finishes. A reading may fall by one, or rise when spins are won; a larger fall is kept
 * in leaps, which must stay empty.
 */
using Game.Account;
using Game.Core;
using Game.Slots.Data;
using Support.Machines;
using Themes.Cards;

namespace Themes.Tests.Cards;

public sealed class CoopCounterTests
{
    [Fact]
    public void Spins_won_on_either_grid_leave_the_counter_of_free_spins_right() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Options = static options => options with { EventFolder = Path.Combine(options.DataFolder, "no events") },
        }, game =>
        {
            var (before, leaps, won) = (-1, new List<string>(), 0);
            for (var run = 0; run < 6; run++)
            {
                game.Enter("RadizaVizor");
                game.GoToLobby();
                Scout.Fill(SlotServices.Current.Store, new Dictionary<string, object>
                {
                    [RadizaVizorMachineData.HenHouseDataKey] =
                        $"{{\"{UserProfile.Instance.currentBetNumber}\":[39,2]}}",
                });
                game.Enter("RadizaVizor");
                game.SpinUntil(() => game.Machine.IsInFreeSpin);
                // Keeps the first reading of a run from being compared with the last one of the
                // run before.
                before = -1;
                game.FinishSpin(() =>
                {
                    if (!game.Shows("BottomBar/FreeSpins")) return false;
                    var left = int.Parse(game.Text("BottomBar/FreeSpins/Left"));
                    if (before >= 0 && left < before - 1) leaps.Add($"{before} > {left}");
                    if (before >= 0 && left > before) won++;
                    before = left;
                    // Never true, so that FinishSpin goes on to the end and calls this as an
                    // observer.
                    return false;
                });
            }
            // Without won spins an empty list would prove little.
            Assert.True(won > 3);
            Assert.Empty(leaps);
        });
}
