/*
 * Measures the coins that the content tables give away or sell against bets, hourly bonuses and
 * shop prices. Most of the checks reckon from the static Tables and Levels and go through the
 * levels 1 to 700. Those that need a player start a TestServer, set the level there and sign up a
 * client. Amounts called "hcoin" are the common measure, as they grow with the level.
 */
using System.Text.RegularExpressions;
using Game.Data;
using Game.Slots.Data;
using Server.Economy;

namespace Server.Tests;

/// <summary>Bets, bonuses and prices stand in different tables, and have to grow together.</summary>
public sealed class WorthTests
{
    static readonly string Folder = Path.Combine(TestServer.Root, "content");
    /// <summary>
    /// Folder has to stand above this and Levels below it, because static fields are set in the
    /// order they are written.
    /// </summary>
    static readonly Content Tables = new(Path.Combine(Folder, "server"),
        new Machines(Path.Combine(Folder, "machines")));
    static readonly Levels Levels = new(Tables.Rules("levels"));

    static IEnumerable<int> EveryLevel => Enumerable.Range(1, 700);

    /// <summary>
    /// The bets open at a level, in the table's order, of which the last maxRange are kept. With
    /// limits of 1, 1, 5 and 10 and a range of 2, level 5 gets the second and third step. Callers
    /// take the first as the lowest bet and the last as the highest, so the table must rise.
    /// </summary>
    static List<long> BetsAt(int level) => [.. DictionaryUtil.GetListValue(Tables.Section("Bets"), "Base")!
        .OfType<Dict>().Where(step => DictionaryUtil.GetIntByKey(step, "limitLV") <= level)
        .TakeLast(DictionaryUtil.GetIntByKey(Tables.Section("Bets"), "maxRange"))
        .Select(static step => DictionaryUtil.GetLongByKey(step, "bet"))];

    [Fact]
    public void An_hourly_bonus_pays_for_some_spins_at_every_level() => Assert.All(EveryLevel, static level =>
        Assert.InRange(Levels.Amount(level, "hcoin") / BetsAt(level)[0], 10, 200));

    /// <summary>Each opens a window.</summary>
    [Theory]
    [InlineData("BingoGame", "chest")]
    [InlineData("pickGame", "prizes")]
    public void Coins_that_are_found_are_worth_two_usual_bets_at_every_level(string key, string table)
    {
        // The smallest prize decides, for if it is worth enough, the greater ones are too. Its
        // Count is in hourly bonuses, not in coins.
        var least = DictionaryUtil.GetListValue(Tables.Rules(key), table)!.OfType<Dict>()
            .Where(static prize => Equals(prize["Type"], "HCoins"))
            .Min(static prize => DictionaryUtil.GetDoubleByKey(prize, "Count"));
        // Only the lower limit matters here. A least prize of 0.5 with an hourly bonus of 8,000
        // and a usual bet of 1,000 is worth 4 bets, and passes.
        Assert.All(EveryLevel, level => Assert.InRange(
            least * Levels.Amount(level, "hcoin") / BetConfig.Usual(BetsAt(level)[^1]), 2, double.MaxValue));
    }

    /// <summary>Only what a newcomer gets, prices' coins and the VIP table may be plain numbers of coins.</summary>
    [Fact]
    public void No_prize_of_a_later_level_is_a_fixed_number_of_coins()
    {
        string[] early = ["Welcome.json", "gifts.json"];
        // The files are searched as plain text, spaces included. Four digits also match the
        // beginning of a longer number, so 1000 coins and more are caught and 999 are not. A
        // "difficulty_reward" is caught whatever its value, and so is an "AddCoin" with a Count.
        var plain = new Regex("""
            "Type": "Coins", "Count": \d{4}|"AddCoin", "Para": \{ "Count"|"difficulty_reward"|Bonus": \d{4}
            """);
        Assert.DoesNotContain(Directory.GetFiles(Path.Combine(Folder, "server"), "*.json", SearchOption.AllDirectories),
            file => !early.Contains(Path.GetFileName(file)) && plain.IsMatch(File.ReadAllText(file)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    [InlineData(300)]
    public void Gifts_and_goals_are_worth_as_many_hourly_bonuses_at_any_level(int level)
    {
        using var server = new TestServer();
        // Level and event must be set before the signup, as its reply already holds the config
        // that is checked.
        server.Live.Setup.OnNewPlayer = call => call.Player.Level = level;
        server.Live.Setup.StartEvent("TopWinner");
        using var client = new TestClient(server.Live);
        var config = Json.ParseDict((string)client.Signup()["config"]!);
        Assert.Equal(5 * Levels.Amount(level, "hcoin"), DictionaryUtil.GetObject(config, "GroupConfig", "rateBonus"));
        // Takes the reward under "3" from each room; the greatest of them is compared below.
        var goals = DictionaryUtil.GetDictionaryValue(config, "TopWinner", "TopWinnerRoom")!.Values
            .Select(static room => DictionaryUtil.GetLongValue(room as Dict, 0L, "difficulty_reward", "3"));
        // Below level 24 the goals are reckoned as at 24: level 1 gets the amount of 24, level 30
        // its own.
        Assert.Equal(30 * Levels.Amount(Math.Max(level, 24), "hcoin"), goals.Max());
    }

    [Fact]
    public void The_lowest_bet_earns_at_most_twice_as_fast_for_its_money_as_the_usual_one()
    {
        using var server = new TestServer();
        using var client = new TestClient(server.Live);
        client.Signup();
        server.Live.Setup.Change(client.Uid, static call => Assert.All(EveryLevel, level =>
        {
            // The bets are looked up from the call's player, so the level has to be set first.
            call.Player.Level = level;
            var (lowest, usual) = (Bets.Lowest(call), Bets.Usual(call));
            // Compares what a bet earns per coin. With bets of 100 and 1,000 and weights of 0.2
            // and 1, it is 0.2 / 1 * 1,000 / 100 = 2, just within the limit.
            Assert.InRange(Bets.Weight(call, lowest) / Bets.Weight(call, usual) * usual / lowest, 0.5, 2);
        }));
    }

    /// <summary>Their prizes are counted in hourly bonuses, and the shop's coins by its own factor.</summary>
    [Theory]
    [InlineData("HourlyBonus", "WheelData_Black1", 20, "DefaultOffer_2_99")]
    [InlineData("LotteryBonus", "LotteryData_Pay", 1.3, "SpecialOffer_4_99")]
    public void A_bought_round_is_a_good_offer_and_no_more(string section, string table, double factor, string offer)
    {
        var prizes = DictionaryUtil.GetListValue(Tables.Section(section), table)!.OfType<Dict>().ToList();
        // The mean prize by weight: values 1 and 5 with weights 3 and 1 give (3 + 5) / 4 = 2.
        var mean = prizes.Sum(static prize =>
            Weight(prize) * DictionaryUtil.GetDoubleByKey(prize, "Value")) / prizes.Sum(Weight);
        // Offers begin with what the shop sells at their price.
        var coins = DictionaryUtil.GetDoubleValue(Tables.Section("Payment"), 0, "Skus", offer, "BaseCoins");
        // Above the line stand the coins an average round brings, below it those the shop gives
        // for the same price. Under 1 the round would be a bad buy, over 4 it would undercut the
        // shop.
        Assert.All(EveryLevel, level =>
            Assert.InRange(mean * factor * Levels.Amount(level, "hcoin") / (coins * Levels.ShopFactor(level)), 1, 4));

        static double Weight(Dict prize) => DictionaryUtil.GetDoubleByKey(prize, "Weight");
    }

    /// <summary>
    /// It can be broken at any time. To whom the first is offered, the shop still sells half more as a first purchase.
    /// </summary>
    [Theory]
    [InlineData(0, "DefaultOffer_2_99", 1.5)]
    [InlineData(1, "SpecialOffer_4_99", 1)]
    [InlineData(2, "SpecialOffer_9_99", 1)]
    public void A_new_piggy_bank_holds_what_the_shop_sells_at_its_price(int pot, string offer, double more) =>
        Assert.Equal(more * DictionaryUtil.GetLongValue(Tables.Section("Payment"), 0L, "Skus", offer, "BaseCoins"),
            DictionaryUtil.GetLongByKey(
                DictionaryUtil.GetListValue(Tables.Rules("piggy"), "pots")![pot] as Dict, "Bottom"));
}
