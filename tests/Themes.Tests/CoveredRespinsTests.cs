using Game.Slots.Data;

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
            if (!game.Shows(window)) game.Click("TopBar/Middle/Coins/BtnBuy");
            var runs = game.Machine.totalSpinWithFreespin;
            game.Wait(10);
            Assert.True(game.Shows(window));
            Assert.Equal(runs, game.Machine.totalSpinWithFreespin);
            game.FinishSpin();
            Assert.True(game.Machine.totalSpinWithFreespin > runs);
        });
}
