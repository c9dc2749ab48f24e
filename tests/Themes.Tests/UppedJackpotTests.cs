/*
 * Compares the jackpot coins that the dialogs show with the coins that the JackpotWins event
 * stores to pay again. Find first plays a simulator with services of its own and notes the numbers
 * of promising spins. The live game then replays those numbers through the same kind of Chance,
 * until one of them shows a jackpot. The replay only matches while bet, level, spin number and
 * pick are the same on both sides.
 */
using Game.Account;
using Game.Data;
using Game.Features.Kit;
using Game.Slots.Data;
using Game.Slots.Design;
using Support.Machines;
using Themes.Wheels.VidudurAridiZavor;

namespace Themes.Tests;

/// <summary>The windmills' UP wedges multiply a turn's jackpots, and "jackpots pay twice" counts all of that.</summary>
public sealed class UppedJackpotTests
{
    const string Machine = "VidudurAridiZavor";

    [Fact]
    public void A_jackpot_that_the_wheels_have_raised_is_paid_again_whole() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["JackpotWins"] }, game =>
        {
            game.Buy("Shop_99_99");
            game.Enter(Machine);
            // Find copies the player's bet and level, so the bet is raised before it runs, and
            // raised again once the machine has been entered anew.
            BetConfig.GetInstance().MaximumBetting();
            var spins = Find();
            game.GoToLobby();
            game.Enter(Machine);
            BetConfig.GetInstance().MaximumBetting();
            var chance = new Chance(SlotServices.Current);
            var told = 0L;
            foreach (var spin in spins)
            {
                SlotServices.Current.GroupConfig?.Remove("Rtp");
                game.Wait(3);
                // The same formula sets the simulator's Picks in Find; change both together.
                game.Pick = spin % 12;
                chance.Begin(spin);
                game.StartSpin();
                var (ran, last) = (true, 0L);
                game.FinishSpin(() =>
                {
                    var runs = game.Machine.machineController.State != Game.Slots.Runtime.GameState.READY;
                    // Rewinds at the moment the state turns to READY, not on each look at a
                    // machine that stays READY.
                    if (ran && !runs) chance.Rewind();
                    ran = runs;
                    var now = game.Dialogs is [.., Game.Slots.Panels.JackpotWinDialog { WinCoins: { } count }]
                        ? count.target : 0;
                    // Adds a dialog's target once, however often it is seen: looks of 0, 500, 500,
                    // 0, 300 add up to 800.
                    if (now != last) (told, last) = (told + now, now);
                    return false;
                });
                if (told > 0) break;
            }
            game.Settle();
            Assert.True(told > 0);
            Assert.Equal(told, DictionaryUtil.GetLongByKey(new PlainEvent("JackpotWins").Buff?.ExtraData, "coins"));
        });

    // Spins whose bonus offers a raised jackpot.
    static List<int> Find()
    {
        var game = SlotServices.Current;
        game.GroupConfig?.Remove("Rtp");
        var services = new SlotServices
        {
            Config = game.Config, Random = new SlotRandom(0), Store = new SlotStore { Forgets = true },
            Player = new SlotPlayer { lv = game.Player.lv, currentBetNumber = game.Player.currentBetNumber },
        };
        var file = MachineStory.Library.Open(MachineStory.Library.Find(Machine)!)!;
        var simulator = new MachineSimulator(Machine, file, services);
        var (chance, found) = (new Chance(services), new List<int>());
        // Only the twentieth find ends this loop; the spin number itself has no limit.
        for (var spin = 1; found.Count < 20; spin++)
        {
            chance.Begin(spin);
            simulator.Picks = spin % 12;
            var bonuses = simulator.Report.Feature(MachineFeature.Bonus).Times;
            simulator.Play(1);
            if (simulator.Report.Feature(MachineFeature.Bonus).Times == bonuses) continue;
            using var use = services.Use();
            // Takes a turn with exactly one jackpot that is worth clearly more than its plain
            // award: with 1000 as the plain award, 1000 is passed over and 2000 is taken.
            if (simulator.Data.bonusGameData is VidudurAridiZavorBonusData data && Enumerable.Range(0, data.totalCount)
                .Any(turn => data.Jackpots(simulator.Data, turn) is [var (level, credits)]
                    && credits > 1.5 * simulator.Data.GetJackpotAwardWithCoins(level))) found.Add(spin);
        }
        return found;
    }
}
