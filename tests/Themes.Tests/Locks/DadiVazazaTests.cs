/*
 * Checks the coin rules of the DadiVazaza machine: when four coins give a respin, how the meter
 * counts them, and what a full meter pays. Two tests spin the data alone, with stops that Reels
 * picks from the real strips; a third plays on the stage and watches the brightness of the cells.
 * The meter's total and its bets come from the store, so they must be set there before the
 * simulator is built.
 */
using Game.Slots.Data;
using Game.Slots.Design;
using Support;
using Support.Machines;
using Themes.Locks;

namespace Themes.Tests.Locks;

public sealed class DadiVazazaTests
{
    /// <summary>
    /// Turns a wished number of coins per reel into stops. It slides a window of three rows down
    /// the reel's strip and takes the first with exactly that many coins, so the stops can really
    /// occur. The last two starts are left out because their windows would run past the end. First
    /// throws if no window fits.
    /// </summary>
    static string Reels(MachineData data, params int[] coins) => string.Join(';',
        coins.Select((count, reel) =>
    {
        var (strip, coin) = (data.resultData.RandomStrips.GetRandomStrip(reel)!, data.itemManager.indexMap["Coin"]);
        var window = Enumerable.Range(0, strip.Count - 2)
            .Select(at => Enumerable.Range(at, 3).Select(strip.GetValue).ToList())
            .First(rows => rows.Count(symbol => symbol == coin) == count);
        return string.Join(',', window.Select(symbol => data.itemManager.getSymbolInfo(symbol)!.name));
    }));

    [Fact]
    public void Exactly_four_coins_respin_once_and_each_coin_counts_once_but_not_in_free_spins()
    {
        var machine = Stops.Alone("dadi-vazaza");
        using var use = machine.Services.Use();
        var data = (DadiVazazaMachineData)machine.Data;

        // Four pay no jackpot; the respin makes them five, which do, and win free spins.
        Assert.Equal((true, 4, -1), Spin(2, 2, 0, 0, 0));
        // The four held coins were counted in the spin before, so the one new coin takes the meter
        // from 4 to 5, not to 9.
        Assert.Equal((false, 5, 5), Spin(0, 0, 1, 0, 0));
        Assert.Equal(5, machine.State.leftFreespinTime);

        // In free spins the same four coins give no respin, leave the meter at 5 and win jackpot
        // index 6. With the free spins set to 0, five coins at once add five and win index 5.
        Assert.Equal((false, 5, 6), Spin(2, 2, 0, 0, 0));
        machine.State.leftFreespinTime = 0;
        Assert.Equal((false, 10, 5), Spin(2, 2, 1, 0, 0));

        (bool Respin, int Meter, int Jackpot) Spin(params int[] coins) =>
            (data.Spin(Reels(data, coins)).awardProcess.trs,
            data.mBonusCount, data.awardResult.GetJackpotWinAwardPayLine()?.jackpotIndex ?? -1);
    }

    [Fact]
    public void A_tense_respin_leaves_no_reel_dark() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("DadiVazaza");
        var cells = game.Machine.machineController.Reels.SelectMany(reel => reel.Elements).ToList();
        var darkest = 1f;
        Stops.Always("Coin,Coin,*; Queen,*,*; Ace,*,*; *,Coin,Coin; Queen,*,*");
        game.StartSpin();
        game.FinishSpin(() =>
        {
            // The check doubles as a probe: it notes the darkest cell during the respin and
            // returns false, so it doesn't cut the wait short.
            if (game.Machine.currentIsRespin) darkest = Math.Min(darkest, Light());
            return false;
        });
        game.Wait(0.5);
        // Cells may dim to 0.55 while the respin runs, but must be back at full light half a
        // second after it.
        Assert.Equal((0.55f, 1), (darkest, Light()));

        float Light() => cells.Min(cell => cell.staticImage!.Colour.G);
    });

    /// <summary>
    /// The first case starts with 176 coins at 1,000 each. Four more at a bet of 1,000,000 fill the
    /// meter at 180, and (176,000 + 4,000,000) / 180 = 23,200.
    /// </summary>
    [Theory]
    [InlineData("""{"spinCount":176,"totalSpent":176000}""", 23_200)]
    // Stored before bets were: the coins count as made at the last one.
    [InlineData("", 1_000_000)]
    public void The_full_meter_pays_by_the_average_bet_of_its_coins(string bets, long average)
    {
        var services = MachineSimulator.Alone(MachineStory.Library.LineTables, 1);
        services.Store = new SlotStore();
        services.Store.SetLong(DadiVazazaMachineData.DadiVazazaData, 176);
        services.Store.SetStringEncrypt(DadiVazazaMachineData.DadiVazazaData + "Bets", bets);
        using var use = services.Use();
        var data = new MachineSimulator("DadiVazaza", MachineStory.Library.Open("dadi-vazaza")!, services).Data;
        data.Spin(Reels(data, 2, 2, 0, 0, 0));
        var jackpot = ((JackpotBonusData)data.bonusGameData!).jackpotBonusAward.j;
        Assert.Equal((true, average), (data.awardProcess.wb, data.BonusBet));
        Assert.Equal(data.dataSwitch.jackpotRoom.GetPoolCoins_WithoutCoins(jackpot,
            (int)data.machineSubConfig.coins, average), data.GetBonusGameWin(), 0);
    }
}
