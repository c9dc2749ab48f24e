namespace Game.Rules;

/// <summary>
/// Which awards are coins, and how many of them a player gets: most kinds grow with him. The game shows the amounts and
/// the server books them.
/// </summary>
public static class CoinAwards
{
    /// <summary>What one player's awards are counted in.</summary>
    public interface IUnits
    {
        /// <summary>Coins of one hourly bonus at the player's level.</summary>
        long HourlyBonus { get; }

        long AverageBet { get; }

        /// <summary>The usual coins of a package in the shop; null for an unknown one.</summary>
        long? Package(string sku);

        /// <summary>The names of the shop's packages, the largest first.</summary>
        IReadOnlyList<string> Packages { get; }
    }

    const string Smallest = "Shop_0_99";

    static readonly string[] Tiers = ["GRAND", "MAXI", "MAJOR", "MINOR", "MINI"];

    static readonly Dictionary<string, Func<double, Dict?, IUnits, double>> Kinds = new()
    {
        ["Coins"] = static (count, _, _) => count,
        ["HCoins"] = static (count, _, units) => Hourly(count, units.HourlyBonus),
        ["AverageBetCoins"] = static (count, _, units) => Times(count, units.AverageBet),
        ["ABCoins"] = static (count, extra, units) => Times(count,
            DictionaryUtil.GetLongByKey(extra, "avgBet", units.AverageBet).Product(
                DictionaryUtil.GetFloatByKey(extra, "reward_per", 1),
                DictionaryUtil.GetFloatByKey(extra, "reward_base", 1))),
        ["PidCoins"] = static (count, extra, units) =>
            units.Package(Smallest) * DictionaryUtil.GetIntByKey(extra, "PidCount") ?? count,
        ["ShopCoins"] = static (count, extra, units) => units.Package(PackageOf(extra, units)) ?? count,
    };

    /// <summary>Whether awards of this kind are coins, in whatever they are counted.</summary>
    public static bool Has(string kind) => Kinds.ContainsKey(kind);

    /// <param name="count">The award's "Count", with what multiplies it.</param>
    /// <param name="extra">Its "ExtraData".</param>
    /// <returns>Coins; the count itself for other kinds.</returns>
    public static double Coins(string kind, double count, Dict? extra, IUnits units) =>
        Kinds.TryGetValue(kind, out var coins) ? coins(count, extra, units) : count;

    /// <summary>Coins of "HCoins", for whoever keeps the hourly bonus of an earlier level.</summary>
    public static double Hourly(double count, long bonus) => Times(count, bonus);

    /// <summary>
    /// A count that something raises. Rounded, since 1.4 times is a little less in single precision, and would cost a
    /// coin.
    /// </summary>
    public static double Raise(double count, double factor) => Math.Round(count * factor, 4);

    /// <summary>Cut to whole coins, it loses none: 0.57 of a million is 570,000.</summary>
    static double Times(double count, decimal unit) => (double)((decimal)count * unit);

    /// <summary>The package whose coins an entry of "ShopCoins" means; empty when there is none.</summary>
    public static string PackageOf(Dict? extra, IUnits units) => units.Packages.ElementAtOrDefault(
        Array.IndexOf(Tiers, DictionaryUtil.GetDictStringByKey(extra, "SubType"))) ?? "";
}
