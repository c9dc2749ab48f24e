/*
 * Compares what the game's screens and sales tell players with the server's tables, and returns
 * each mismatch as a line of text. Problems starts both halves: OfScreen takes the text of one
 * screen file, OfShop the packages and sales. For a screen, the expected wording is built from the
 * tables through Promise.Text and must occur in the file; percentages that no such wording covers
 * are reported too. For the shop, its own packages set the measure by which other offers are
 * judged. Both halves search the tables with Under, which finds a key at any depth.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Server;

namespace Support;

/// <summary>
/// Holds what players read against the tables that decide it: figures in the texts of screens, the amounts that offers
/// are measured by, and sales that leave out a package.
/// </summary>
public static partial class PromiseCheck
{
    /// <summary>A figure in a screen's text that a table has too.</summary>
    /// <param name="Says">The text around it.</param>
    /// <param name="Source">The event or section, and the keys that lead to the figure.</param>
    /// <param name="Place">Which of the different figures there, from the smallest.</param>
    sealed record Promise(string Screen, string Says, string Source, Index Place, double Less = 0)
    {
        /// <summary>
        /// Builds the wording that the screen must contain. With {0:0%} a figure of 0.25 reads 25%,
        /// and Less: 1 turns a multiplier of 1.5 into 50% more. When the keys lead to nothing the
        /// figure is 0; when they lead to too few different figures for Place, the index throws.
        /// </summary>
        public string Text()
        {
            var keys = Source.Split('/');
            var tree = Tables.Events.TryGetValue(keys[0], out var file)
                ? new Dict { ["rules"] = file.Rules, ["always"] = file.Always, ["running"] = file.Running }
                : Tables.Section(keys[0]);
            // Each key narrows the search to all values under it, at any depth below those found
            // before. Equal figures count once, so Place picks among different values: of 0.1,
            // 0.3, 0.1 and 0.2, place 1 is 0.2 and ^1 is 0.3.
            var figures = keys[1..].Aggregate([tree], static (IEnumerable<object?> trees, string key) =>
                trees.SelectMany(branch => Under(branch, key)))
                .Select(static figure => Utilities.CastValueDouble(figure)).Distinct().Order().ToList();
            return string.Format(CultureInfo.InvariantCulture, Says, figures.Count > 0 ? figures[Place] - Less : 0);
        }
    }

    /// <summary>
    /// Says is compared with the raw XML, so it may run across attributes and quotes, and has to
    /// change along with the screen's markup. Screen must equal the file's name without its
    /// extension, or the promise isn't looked up.
    /// </summary>
    static readonly Promise[] Promises =
    [
        new("CashBackBigWinWheelActivityDialog", "GET UP TO\" figure=\"{0:0%}", "CashBackBigWinWheel/Value", ^1),
        new("CashBackBigWinWheelInfoDialog", "Above 50 bets it is {0:0%}", "CashBackBigWinWheel/50-200", 0),
        new("CashBackBigWinWheelInfoDialog", "above 200 bets {0:0%}", "CashBackBigWinWheel/200-1000000", 0),
        new("CashBackDialog", "GET UP TO\" figure=\"{0:0%}", "CashBack/Ratio", ^1),
        new("CookingMasterLevelWheelDialog", "up to {0:0%}", "CookingMaster/CookingMasterLevelWheel/Value", ^1),
        new("DealWheeSaleDialog", "X{0} instead of X20", "DealWheelSale/DealWheelMultipler", 0),
        new("DealWheelSaleAd", "WEDGES X{0}", "DealWheelSale/DealWheelMultipler", 0),
        new("LobbyBottomCollectTipDialog", "by up to {0}", "SuperDiceWeight/Value", ^1),
        new("MegaWinnerDialog", "path=\"1\" value=\"{0:0%}", "MegaWinner/MegaWinnerTier", 0),
        new("MegaWinnerDialog", "path=\"2\" value=\"{0:0%}", "MegaWinner/MegaWinnerTier", 1),
        new("MegaWinnerDialog", "path=\"3\" value=\"{0:0%}", "MegaWinner/MegaWinnerTier", 2),
        new("PowerWheelSaleDialog", "more=\"{0:0%}", "HourlyBonus/PowerWheelMultiplier", 0, Less: 1),
        new("SuperWinnerDialog", "path=\"1\" value=\"+{0:0%}", "SuperWinner/Share", 2),
        new("SuperWinnerDialog", "path=\"2\" value=\"+{0:0%}", "SuperWinner/Share", 1),
        new("SuperWinnerDialog", "path=\"3\" value=\"+{0:0%}", "SuperWinner/Share", 0),
    ];

    /// <summary>Their percentages are written anew by code, or are rules of the code.</summary>
    static readonly string[] InCode =
    [
        "DefendFarmRechargeDialog", "HourlyWheelVIPItemUI", "LevelBundleDialog", "MachineEvent", "MachineTopBar",
        "NormalActivityDialog", "Offer", "TopBar", "VevedirerAririror.WheelBonusBuffDialog",
        "VevedirerAririror.WheelBonusGameDialog", "VevedirerAririrorBuffs", "VevedirerAririrorTemple",
    ];

    /// <summary>Kinds whose screens say what the coins were before. Others bring coins with something.</summary>
    static readonly string[] Measured = ["CoinPack", "CocktailTreat", "CoinBoosterDeals", "WelcomeHomeOffer",
        "LevelBundle"];

    static Content Tables => ConfigCheck.Whole.Value;

    public static IEnumerable<string> Problems() =>
    [
        .. ConfigCheck.Files("screens", "*.xml").SelectMany(static file =>
            OfScreen(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file))),
        .. OfShop(),
    ];

    public static IEnumerable<string> OfScreen(string screen, string text)
    {
        // Comments go first, as a figure or a time in them is not read by players.
        text = Comment().Replace(text, "");
        if (Clock().Match(text) is { Success: true, Value: var clock })
            yield return $"{screen}.xml: '{clock.Trim()}' stands still";
        var promised = Promises.Where(promise => promise.Screen == screen).Select(static p => p.Text()).ToList();
        foreach (var promise in promised.Where(promise => !text.Contains(promise, StringComparison.Ordinal)))
            yield return $"{screen}.xml: by the server's tables it should say '{promise}'";
        // Only the search for unknown percentages is left out for these screens; the clock and the
        // promises above hold for them as well.
        if (InCode.Contains(screen)) yield break;
        foreach (var share in Share().Matches(text).Select(static match => match.Value))
            if (!promised.Exists(promise => promise.Contains(share, StringComparison.Ordinal)))
                yield return $"{screen}.xml: no table is known for its {share}; see {nameof(PromiseCheck)}";
    }

    static IEnumerable<string> OfShop()
    {
        var payment = Tables.Section("Payment");
        var prices = DictionaryUtil.GetDictionaryValue(payment, "PricePoints")!;
        // The Payment section comes first, so its package is kept when an event has one of the
        // same name.
        var skus = Under(payment, "Skus").Concat(Tables.Events.Values.SelectMany(file => Under(file.Running, "Skus")))
            .OfType<Dict>().SelectMany(static some => some).DistinctBy(static sku => sku.Key)
            .ToDictionary(static sku => sku.Key, static sku => (Dict)sku.Value!);
        // Sorted by price, because Usual looks for neighbours in this list. An entry whose package
        // is in no table throws here.
        var shop = DictionaryUtil.GetListValue(payment, "ShopPidData")!
            .Select(entry => skus[DictionaryUtil.GetDictStringByKey(entry as Dict, "Sku")]).OrderBy(Price).ToList();

        foreach (var (name, sku) in skus)
        {
            if (sku.ContainsKey("UpTo"))
                yield return $"package {name}: a bonus that never ends is no bonus; make it part of the \"Multiplier\"";
            // Passed over are the shop's own packages, which are the measure, kinds outside
            // Measured, and prices outside the shop's range. A package without a CoinType counts
            // as a CoinPack.
            if (shop.Contains(sku) || !Measured.Contains(DictionaryUtil.GetStringValue(sku, "CoinPack", "CoinType"))
                || Usual(Price(sku)) is not { } usual)
                continue;
            // A level's bundle is a multiple of what its price buys in the smallest packages.
            var plain = DictionaryUtil.GetStringValue(sku, "", "CoinType") == "LevelBundle"
                ? Coins(skus["Shop_0_99"]) * Price(sku) * DictionaryUtil.GetDoubleByKey(sku, "Multiplier", 1)
                : DictionaryUtil.GetDoubleByKey(sku, "BaseCoins");
            // Two percent either way is allowed: against 100,000 usual coins, 99,000 passes and
            // 97,000 is reported. Apart from level bundles, BaseCoins is taken without the
            // package's own Multiplier.
            if (Math.Abs(plain / usual - 1) > 0.02)
                yield return $"package {name}: measured by {plain:0} coins, but the shop sells {usual:0} for that";
        }
        // A sale is keyed by price point, and needs an entry for each one that the shop sells at.
        // Events without an UpToDict add nothing.
        foreach (var (key, file) in Tables.Events)
            foreach (var sale in Under(file.Running, "UpToDict").OfType<Dict>())
                foreach (var left in shop.Select(Point).Where(point => !sale.ContainsKey(point)))
                    yield return $"event {key}: its sale leaves out the package at {left}";

        static string Point(Dict sku) => DictionaryUtil.GetDictStringByKey(sku, "PricePoint");
        double Price(Dict sku) => DictionaryUtil.GetDoubleValue(prices, 0, Point(sku), "Price");
        static double Coins(Dict sku) =>
            DictionaryUtil.GetDoubleByKey(sku, "BaseCoins") * DictionaryUtil.GetDoubleByKey(sku, "Multiplier", 1);

        // Between two packages of the shop, as much as lies between them.
        double? Usual(double price)
        {
            // The first package that costs at least as much; the small margin keeps rounding from
            // missing an equal price.
            var above = shop.FindIndex(sku => Price(sku) >= price - 0.001);
            // Dearer than the largest package or cheaper than the smallest, there is nothing to
            // measure by.
            if (above < 0 || above == 0 && Price(shop[0]) > price + 0.001) return null;
            // The smallest package has no neighbour below it, so an equal price takes its coins
            // directly.
            if (above == 0) return Coins(shop[0]);
            var (less, more) = (shop[above - 1], shop[above]);
            // If 5 buys 100 coins and 10 buys 220, then 7 should buy 100 + 120 * 2 / 5 = 148. The
            // divisor can't be zero, since the package below is cheaper than the margin allows and
            // the one above is not.
            return Coins(less) + (Coins(more) - Coins(less)) * (price - Price(less)) / (Price(more) - Price(less));
        }
    }

    /// <summary>All that stands under this key, however deep.</summary>
    static IEnumerable<object?> Under(object? tree, string key) => tree switch
    {
        Dict branch => branch.SelectMany(entry => entry.Key == key ? [entry.Value] : Under(entry.Value, key)),
        List<object?> list => list.SelectMany(entry => Under(entry, key)),
        _ => [],
    };

    [GeneratedRegex("<!--.*?-->", RegexOptions.Singleline)]
    private static partial Regex Comment();

    /// <summary>
    /// Matches only a time in the text after a tag, not one inside an attribute.
    /// </summary>
    [GeneratedRegex(@">[^<>]*\d\d:\d\d:\d\d")]
    private static partial Regex Clock();

    /// <summary>
    /// Whole percentages from 1% up. The look-behind keeps the 5% of 12.5% from being taken for a
    /// figure of its own, while +30% still gives 30%.
    /// </summary>
    [GeneratedRegex(@"(?<![\w.])[1-9]\d*%")]
    private static partial Regex Share();
}
