/*
 * Offers a bundle when a spin finds that the player has completed another hundred levels, and
 * works out what it is worth when bought. OnSpin stores the level and multiplier of the offer in
 * the player's part and adds the event that shows it. Coins and OnPurchase read them back, so a
 * purchase is valued by the stored offer, not by the rules of that moment.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// Every hundredth level offers a bundle for a while. It is priced by the offer that the player got last.
/// </summary>
public sealed class LevelBundles() : Feature("LevelBundles")
{
    private const string CoinType = "LevelBundle";

    [ModuleInitializer]
    internal static void Register()
    {
        var feature = new LevelBundles();
        FeatureTable.Add(feature);
        Purchases.SetWorth(CoinType, feature.Coins);
    }

    public override void OnSpin(Call call, Spin spin)
    {
        var offer = call.Player.Part(Key);
        // Integer division gives the last hundred completed: level 100 gives 0, 101 gives 100 and
        // 250 gives 200. A jump over several hundreds makes one offer, for the highest.
        var done = (call.Player.Level - 1) / 100 * 100;
        if (done <= DictionaryUtil.GetLongByKey(offer, "level")) return;
        var rules = call.World.Content.Rules("levelbundles");
        offer["level"] = (long)done;
        offer["multiplier"] = DictionaryUtil.GetDoubleByKey(rules, "multiplier");
        ServerEvents.Add(call, Id(done), new Dict
        {
            ["TriggerPoint"] = "OnLevelBundle",
            ["Result"] = "OpenLevelBundleDialog",
            ["EndTime"] = call.Now + DictionaryUtil.GetLongByKey(rules, "hours") * TimeMark.Day / 24,
            ["Para"] = new Dict
            {
                ["Level"] = done.ToString(CultureInfo.InvariantCulture),
                ["Sku"] = DictionaryUtil.GetDictStringByKey(rules, "sku"),
                ["Multiplier"] = offer["multiplier"],
                ["carouselAd"] = new List<object?> { new Dict { ["Key"] = CoinType, ["Position"] = 0L,
                    ["Priority"] = 30L, ["Prefab"] = "AdLevelBundle" } },
            },
        });
    }

    /// <summary>
    /// OnSpin adds the event under this id and OnPurchase removes it by the same one, so both must
    /// build it here.
    /// </summary>
    private static string Id(long level) => string.Create(CultureInfo.InvariantCulture, $"{CoinType}_{level}");

    private float Multiple(Call call) => DictionaryUtil.GetFloatByKey(call.Player.Part(Key), "multiplier");

    public override void OnPurchase(Call call, Product product)
    {
        if (product.CoinType != CoinType) return;
        // An order of an earlier run doesn't name its offer.
        if (call.Text("EventID") == "")
            call.Player.Part("events").Remove(Id(DictionaryUtil.GetLongByKey(call.Player.Part(Key), "level")));
        // The package itself has given its gems once.
        var gems = product.Reward.OfType<Dict>()
            .Where(static award => DictionaryUtil.GetDictStringByKey(award, "Type") == "Gems")
            .Sum(static award => DictionaryUtil.GetLongByKey(award, "Count"));
        // Adds just the difference: if 100 gems were given and the bundle is worth 150, 50 more
        // are booked.
        call.Player.Gems += PackageAmounts.LevelBundleGems(Multiple(call), gems) - gems;
    }

    /// <summary>
    /// Registered as the worth of this coin type. It starts from the smallest shop package, raised
    /// for VIP level, league and player level, then applies the offer's multiplier, the product's
    /// own (1 if it has none) and the price.
    /// </summary>
    private long Coins(Call call, Product product)
    {
        var smallest = DictionaryUtil.GetIntByKey(call.World.Products.Find("Shop_0_99")?.Data, "BaseCoins");
        var vip = call.World.Vip.Perk(call.Player.VipLevel, "PurchaseBonusAddition");
        return PackageAmounts.LevelBundleCoins(
            Multiple(call), PackageAmounts.OldCoins(smallest, vip, Products.LeagueBonus(call),
                call.World.Levels.ShopFactor(call.Player.Level)),
            DictionaryUtil.GetFloatByKey(product.Data, "Multiplier", 1), product.Price);
    }
}
