using Game.Data;
using Server.Economy;

namespace Server.Tests;

/// <summary>Bets, bonuses and prices stand in different tables, and have to grow together.</summary>
public sealed class WorthTests
{
    static readonly string Folder = Path.Combine(TestServer.Root, "content");
    static readonly Content Tables = new(Path.Combine(Folder, "server"),
        new Machines(Path.Combine(Folder, "machines")));
    static readonly Levels Levels = new(Tables.Rules("levels"));

    static IEnumerable<int> EveryLevel => Enumerable.Range(1, 500);

    [Fact]
    public void An_hourly_bonus_pays_for_some_spins_at_every_level() => Assert.All(EveryLevel, static level =>
    {
        var open = DictionaryUtil.GetListValue(Tables.Section("Bets"), "Base")!.OfType<Dict>()
            .Where(step => DictionaryUtil.GetIntByKey(step, "limitLV") <= level)
            .TakeLast(DictionaryUtil.GetIntByKey(Tables.Section("Bets"), "maxRange"));
        Assert.InRange(Levels.Amount(level, "hcoin") / DictionaryUtil.GetLongByKey(open.First(), "bet"), 10, 200);
    });

    /// <summary>Their prizes are counted in hourly bonuses, and the shop's coins by its own factor.</summary>
    [Theory]
    [InlineData("HourlyBonus", "WheelData_Black1", 20, 2.99)]
    [InlineData("LotteryBonus", "LotteryData_Pay", 1.3, 4.99)]
    public void A_bought_round_is_a_good_offer_and_no_more(string section, string table, double factor, double price)
    {
        var prizes = DictionaryUtil.GetListValue(Tables.Section(section), table)!.OfType<Dict>().ToList();
        var mean = prizes.Sum(static prize =>
            Weight(prize) * DictionaryUtil.GetDoubleByKey(prize, "Value")) / prizes.Sum(Weight);
        var dollar = DictionaryUtil.GetDoubleByKey(Tables.Section("Payment"), "OneDollarCoins");
        Assert.All(EveryLevel, level =>
            Assert.InRange(mean * factor * Levels.Amount(level, "hcoin") / (price * dollar * Levels.ShopFactor(level)),
                1, 5.5));

        static double Weight(Dict prize) => DictionaryUtil.GetDoubleByKey(prize, "Weight");
    }
}
