using Themes.Locks;

namespace Themes.Tests.Locks;

public sealed class DadiVazazaTests
{
    static string Reels(Game.Slots.Data.MachineData data, params int[] coins) => string.Join(';',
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
        Assert.Equal((false, 5, 5), Spin(0, 0, 1, 0, 0));
        Assert.Equal(5, machine.State.leftFreespinTime);

        Assert.Equal((false, 5, 6), Spin(2, 2, 0, 0, 0));
        machine.State.leftFreespinTime = 0;
        Assert.Equal((false, 10, 5), Spin(2, 2, 1, 0, 0));

        (bool Respin, int Meter, int Jackpot) Spin(params int[] coins) =>
            (data.Spin(Reels(data, coins)).awardProcess.trs,
            data.mBonusCount, data.awardResult.GetJackpotWinAwardPayLine()?.jackpotIndex ?? -1);
    }
}
