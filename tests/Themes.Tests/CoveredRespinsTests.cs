/*
 * Checks that spins which start by themselves hold off while a window covers the reels, and go on
 * once it is closed. The first test compares the count of spins before and after ten seconds
 * behind a window. The second replays a scouted feature, opens the shop just before its first
 * respin and watches the machine's state. Both then close the window and expect the spins to go
 * on, so a wait that never ends fails too.
 */
using Engine.Input;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Support.Machines;
using Themes.Links;

namespace Themes.Tests;

/// <summary>Free spins wait while a window hides the reels, whoever has opened it. So do respins.</summary>
public sealed class CoveredRespinsTests
{
    [Theory]
    [InlineData("BonusWheelMainDialog", "BonusWheel")]
    [InlineData("ShopDialog")]
    public void No_respin_runs_behind_a_window(string window, params string[] events) => PlayedGame.Run(
        Seat.Seasoned with { Events = events }, game =>
        {
            game.Enter("Rudizur7Odovir");
            game.Click("BottomBar/BtnMaxBet");
            Stops.Always("Seven; Rung5; Seven");
            game.StartSpin();
            game.FinishSpin(() => game.Met.Contains("ColossalWinDialog"));
            SlotServices.Current.Drawing = null;
            game.FinishSpin(() => game.Dialogs.Count == 0 || game.Shows(window));
            // The wheel comes by itself with its event. The shop has to be opened by hand.
            if (!game.Shows(window)) game.Click("TopBar/Middle/Coins/BtnBuy");
            var runs = game.Machine.totalSpinWithFreespin;
            game.Wait(10);
            Assert.True(game.Shows(window));
            Assert.Equal(runs, game.Machine.totalSpinWithFreespin);
            game.FinishSpin();
            Assert.True(game.Machine.totalSpinWithFreespin > runs);
        });

    /// <summary>It has steps of its own on some machines.</summary>
    [Theory]
    [InlineData("VevoVaz10U", "respins")]
    [InlineData("RuraZadava", "wild middle")]
    public void The_first_respin_waits_for_a_window_too(string machine, string feature) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            game.Enter(machine);
            game.Click("BottomBar/BtnMaxBet");
            var scout = new Scout(machine, MachineStory.Library.Open(MachineStory.Library.Find(machine)!)!);
            // A title can list several features, so the wanted one must match a whole part of it.
            var take = scout.Takes().Find(take => take.Title.Split(", ").Contains(feature))!;
            var chance = new Chance(SlotServices.Current);
            foreach (var spin in take.Spins)
            {
                SlotServices.Current.GroupConfig?.Remove("Rtp");
                chance.Begin(spin);
                game.StartSpin();
                // The last spin is left running, because the moment after it is the one to catch.
                if (spin != take.Spins[^1]) game.FinishSpin();
            }
            var plate = game.Find("TopBar/Middle/Coins/BtnBuy");
            // The tap has to fall between the end of the spin and its first respin. The machine
            // must be at rest with no dialog open, and the feature must have shown itself: by a
            // changed controller on one machine, by a win dialog on the other.
            game.FinishSpin(() => !Runs() && game.Dialogs.Count == 0
                && (machine == "RuraZadava" ? game.Machine.machineController is DiziRedaduMachineController
                    : game.Met.Contains("NiceWinDialog"))
                && game.Reaches(plate));
            game.Input.Press(plate);
            game.Input.Release();
            Assert.False(game.Within(10, Runs));
            Assert.True(game.Shows("ShopDialog"));
            Assert.True(game.FinishSpin(() => game.Dialogs.Count == 0 && Runs()));
            game.FinishSpin();

            bool Runs() => game.Machine.machineController.State != GameState.READY;
        });
}
