using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Shop;

/// <summary>Everything that the game sells, from the configuration of the last sign-up.</summary>
public sealed partial class PaymentManager
{
    readonly Dictionary<string, PricePoint> pricePoints;
    readonly Dictionary<string, Sku> skus, gemSkus;
    readonly Dictionary<string, List<object?>> pricePoint_RewardList_Dict;
    Dictionary<string, List<object?>> pricePoint_StampIt_Award = [];
    readonly List<QMEvent> promotionQMEvents = [], gemPromotionQMEvents = [];

    /// <summary>What a dollar buys in the popular package, before the level's factor.</summary>
    public readonly int oneDollarCoins;

    /// <summary>Completes each fresh copy of a package: 10 and 11 stamps, 35 the double lucky wheel.</summary>
    public static readonly HookTable<Sku> onGetSku = new("package");

    PaymentManager()
    {
        var payment = QMConfig.Instant.GetDictionaryValue("Payment");
        pricePoints = PricePoint.ParsePricePoints(DictionaryUtil.GetDictionaryValue(payment, "PricePoints"));
        pricePoint_RewardList_Dict = RewardLists("AwardRelatedAllPricePoint");
        AwardStampItAllPricePoint();
        skus = Parse(DictionaryUtil.GetDictionaryValue(payment, "Skus"));
        gemSkus = Parse(DictionaryUtil.GetDictionaryValue(payment, "GemSkus"));
        oneDollarCoins = DictionaryUtil.GetIntByKey(payment, "OneDollarCoins", 1);
    }

    public static PaymentManager GetInstance => Singleton<PaymentManager>.getInstance();

    [ModuleInitializer]
    internal static void Register() =>
        EventTable.Created.Add(30, "promotions", static e => GetInstance.AddPromotion(e));

    public IReadOnlyDictionary<string, Sku> Skus => skus;
    public IReadOnlyDictionary<string, Sku> GemSkus => gemSkus;
    public IReadOnlyDictionary<string, PricePoint> PricePoints => pricePoints;

    Dictionary<string, Sku> Parse(Dict? info) => Sku.ParseSkus(info, pricePoints, pricePoint_RewardList_Dict);

    static Dictionary<string, List<object?>> RewardLists(string key)
    {
        var lists = new Dictionary<string, List<object?>>();
        foreach (var (point, value) in QMConfig.Instant.GetDictionaryValue("Payment", key) ?? [])
            if (DictionaryUtil.GetListValue(value as Dict, "Reward") is { } reward) lists[point] = reward;
        return lists;
    }

    /// <summary>Reads the stamps of the price points again: they change with purchases.</summary>
    public void AwardStampItAllPricePoint() =>
        pricePoint_StampIt_Award = RewardLists(nameof(AwardStampItAllPricePoint));

    public List<object?>? GetStampItByPricePointName(string pricePointName) =>
        pricePoint_StampIt_Award.GetValueOrDefault(pricePointName);

    /// <summary>A fresh copy of a package with all that applies now; null when it isn't on sale.</summary>
    public Sku? getSku(string? skuName)
    {
        if (getSku1(skuName, skus) is not { } sku) return null;
        sku.UpTo += Terms.UpTo(sku.pricePoint.name);
        sku.SetPriceCut(Terms.PriceCut(sku.name), pricePoints);
        // VIP points follow the price that is paid.
        ((Dict)sku.reward[^1]!)["Count"] = (long)sku.vipPoint;
        onGetSku.Run(sku);
        return sku;
    }

    public Sku? getGemSku(string? skuName) => getSku1(skuName, gemSkus);

    static Sku? getSku1(string? skuName, Dictionary<string, Sku> skus)
    {
        if (string.IsNullOrEmpty(skuName) || !skus.TryGetValue(skuName, out var known))
        {
            var error = string.IsNullOrEmpty(skuName) ? "name is empty" : "Skus not Contains:   " + skuName;
            CloudReport.LogEvent("SkuError", new Dict { ["sku"] = skuName, ["error"] = error });
            return null;
        }
        var sku = known.Clone();
        sku.reward.AddRange(EventGoods(sku));
        sku.reward.Add(new Dict { ["Type"] = "VipPoint", ["Priority"] = 6500L, ["Count"] = (long)sku.vipPoint });
        return sku;
    }

    /// <summary>What events add now to a package's own goods.</summary>
    static List<Dict> EventGoods(Sku sku)
    {
        var own = sku.reward.OfType<Dict>().Select(Type).ToHashSet();
        return [.. Terms.Rewards.SelectMany(rewards => rewards(sku.pricePoint.name)).OfType<Dict>()
            .Where(entry => !own.Contains(Type(entry))
                && GoodsTypeManager.Instance.IsCheck(Type(entry), sku.CoinType, sku.CoinSubType))
            .Select(static entry => entry.Copy())];
    }

    /// <summary>An order brings the goods that it was sold with, whichever events run by now.</summary>
    internal void SetGoods(Sku sku, List<object?> sold)
    {
        if ((skus.GetValueOrDefault(sku.name) ?? gemSkus.GetValueOrDefault(sku.name)) is { } known)
        {
            // Points and stamps are in both lists, and those of the tap count.
            var others = EventGoods(known).Concat(sold.OfType<Dict>()).Select(Type)
                .Except(known.reward.Select(static entry => Type(entry as Dict))).ToList();
            sku.reward.RemoveAll(entry => others.Contains(Type(entry as Dict)));
        }
        var kept = sku.reward.ConvertAll(static entry => Type(entry as Dict));
        sku.reward.AddRange(sold.Where(entry => !kept.Contains(Type(entry as Dict))));
    }

    static string Type(Dict? entry) => DictionaryUtil.GetDictStringByKey(entry, "Type");

    /// <summary>The package of an order: by its name, else the last coin package that is sold as the product.</summary>
    public Sku? FindSku(string? sku, string? pid)
    {
        if (string.IsNullOrEmpty(sku) || string.IsNullOrEmpty(pid)) return null;
        if (skus.ContainsKey(sku)) return getSku(sku);
        if (gemSkus.ContainsKey(sku)) return getGemSku(sku);
        return skus.Values.LastOrDefault(known => known.pid == pid && known.finalCoins >= 1) is { } sold
            ? getSku(sold.name) : null;
    }

    /// <summary>The packages under "Skus" of a feature's configuration.</summary>
    public void AddSkus(Dict? dict) => AddSkusByDict(DictionaryUtil.GetDictionaryValue(dict, "Skus"));

    public void AddSkusByDict(Dict? info)
    {
        foreach (var (name, sku) in Parse(info)) skus[name] = sku;
    }

    /// <summary>An order brings its package along, since the event that sold it may be over.</summary>
    internal void AddSkuOf(Dict? order)
    {
        var name = DictionaryUtil.GetDictStringByKey(order, "sku");
        if (!skus.ContainsKey(name) && DictionaryUtil.GetDictionaryValue(order, "package") is { } package)
            AddSkusByDict(new Dict { [name] = package });
    }

    public void AddPromotion(QMEvent qmEvent)
    {
        if (qmEvent.IsContainParaKey("Promotion")) promotionQMEvents.Add(qmEvent);
        if (qmEvent.IsContainParaKey("GemPromotion")) gemPromotionQMEvents.Add(qmEvent);
    }

    /// <summary>Of the coin promotions that run now.</summary>
    public float PromotionRate => GetShopFactor(Sum(promotionQMEvents, "Promotion", "Rate"));

    public float GemPromotion => Sum(gemPromotionQMEvents, "GemPromotion");

    static float Sum(List<QMEvent> events, params ReadOnlySpan<string> path)
    {
        var sum = 0f;
        foreach (var promotion in events)
            if (promotion.CheckSatisfy()) sum += promotion.GetParaFloatByPath(path);
        return sum;
    }

    /// <summary>Takes the configured share off a promotion, down to nothing.</summary>
    public static float GetShopFactor(float mPromotion) =>
        mPromotion > 0 ? Math.Max(0, mPromotion - QMConfig.Instant.GetFloatValue(0, "ShopFactor", "Value"))
            : mPromotion;

    /// <summary>Coins of the smallest package of the shop.</summary>
    public long Store_0_99 => getSku("Shop_0_99") is { } sku ? sku.OldCoins.Times(sku.defaultMultiplier) : 0;
}
