/*
 * Fills the grid of RidoVazoDuvara with fireballs and follows WIN, the balance and the feature's
 * own sum until the grand jackpot is paid. Fill prepares each draw and has to be called before the
 * spin or respin that uses it.
 */
using Game.Account;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Respins;

namespace Themes.Tests.Links;

public sealed class GrandJackpotTests
{
    [Fact]
    public void A_full_grids_jackpot_opens_before_its_cells_are_paid_and_the_bar_does_not_tell_it_before() =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            game.Enter("RidoVazoDuvara");
            var machine = (LockIndepRepinController)game.Machine.machineController;
            SlotServices.Current.GroupConfig?.Remove("Rtp");
            // Two reels of three rows give the six fireballs that open the grid.
            Fill(machine.machineData, 2, 3);
            game.StartSpin();
            Assert.True(game.FinishSpin(() => machine.IsGrid));
            // In the grid each cell is a reel of its own, so 15 reels of one row fill it.
            Fill(machine.machineData, 15, 1);
            var (before, balance) = (game.Text("BottomBar/Win"), game.Number("TopBar/Middle/Coins"));
            // The asserts run at each look until the dialog opens, so a number that showed too
            // early and vanished again is caught too.
            game.FinishSpin(() =>
            {
                // A gift may land at any time: the balance then tells no more than that.
                UserProfile.Instance.JustSendMessage();
                Assert.Equal(balance, game.Number("TopBar/Middle/Coins"));
                if (game.Dialogs is not [JackpotWinDialog, ..]) Assert.Equal(before, game.Text("BottomBar/Win"));
                return game.Dialogs is [JackpotWinDialog, ..];
            });
            Assert.Equal(0, machine.Get<LockIndepRepinFeatureGame>()!.winText!.target);
            var grand = machine.JackpotAward(0)!.v;
            Assert.True(grand > 0);
            // Both must be right at one moment, with nothing from the cells: 5,000 and a grand of
            // 1,000 give 1,000 in WIN and 6,000 above.
            Assert.True(game.FinishSpin(() => game.Text("BottomBar/Win") == Utilities.ThousandSeparatorNumber(grand)
                && game.Text("TopBar/Middle/Coins") == Utilities.ThousandSeparatorNumber(balance + grand)));
            Assert.Equal(0, machine.Get<LockIndepRepinFeatureGame>()!.winText!.target);
            game.FinishSpin();
        });

    // The next draw has a fireball in each cell of so many reels.
    static void Fill(MachineData data, int reels, int rows)
    {
        var fire = data.itemManager.indexMap["Fire1"];
        // Reels and rows are both keyed by their number as text, counted from 0.
        for (var reel = 0; reel < reels; reel++)
            data.awardProcess.ntlv[$"{reel}"] = Enumerable.Range(0, rows).ToDictionary(row => $"{row}", _ => fire);
    }
}
