using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Activities;
using Game.Features;

namespace Game.Shop;

/// <summary>
/// What running events add to the shop, by the "Shop" of their parameters: titles, goods and more coins by price point,
/// and price cuts. An event's condition is asked at each reading.
/// </summary>
public sealed partial class ShopManager
{
    readonly List<ShopAwardItem> shopBgItems = [];
    readonly OrderedDictionary<string, (QMEvent Event, Dict ByPrice)> shopRewards = [];
    readonly Dictionary<string, ShopUptoAward> upTos = [];

    ShopManager() { }

    public static ShopManager Instance => Singleton<ShopManager>.getInstance();

    [ModuleInitializer]
    internal static void Register()
    {
        EventTable.Created.Add(20, "shop", static e => Instance.AddShopEvent(e));
        FeatureShare.Created.Add(20, "shop titles", static e => Instance.AddTitle(e.Event, e.Bundles.ShopTitle));
        ActivityTable.Event.Add(20, "shop titles", static e => Instance.AddTitle(e.Event!, e.Node.GetShopBundle()));
        ActivityTable.Ended.Add(20, "shop", static type => Instance.RemoveShopEvent(type));
        Terms.Rewards.Add(static price => Instance.GetRewardList(price));
        Terms.UpTo = static price => Instance.GetUpTosDict(price);
        Terms.PriceCut = static sku => Instance.GetShopPriceCutInboxByPid(sku);
        Terms.PriceCutRuns = static () => Instance.GetNowShopPriceCutInboxEvent(ChosenPriceCut) != null;
    }

    /// <summary>The names of the packages in a list of the section "Payment", in the shop's order.</summary>
    public static List<Dict> Packages(params ReadOnlySpan<string> list) =>
        [.. QMConfig.Instant.GetListValue(["Payment", .. list])?.OfType<Dict>() ?? []];

    public static string SkuOf(Dict? package) => DictionaryUtil.GetDictStringByKey(package, "Sku");

    public void AddShopEvent(QMEvent? qmEvent)
    {
        if (qmEvent == null || qmEvent.IsEventExpiration()) return;
        AddPriceCutInboxEvent(qmEvent);
        if (qmEvent.GetDictByKeyFromPara("Shop") is not { } shop) return;
        var title = new ShopAwardItem(shop, qmEvent);
        if (title.URL != "") shopBgItems.Add(title);
        if (DictionaryUtil.GetDictionaryValue(shop, "Reward") is { } rewards)
            shopRewards[title.Key] = (qmEvent, rewards);
        if (DictionaryUtil.GetDictionaryValue(shop, "UpToDict") is { } upTo) upTos[title.Key] = new(upTo, qmEvent);
    }

    /// <summary>Takes the place of the title with the same key.</summary>
    public void AddShopTitleByItem(ShopAwardItem item)
    {
        var at = shopBgItems.FindIndex(known => known.Key == item.Key);
        if (at >= 0) shopBgItems[at] = item;
        else shopBgItems.Add(item);
    }

    void AddTitle(QMEvent qmEvent, string bundle)
    {
        if (qmEvent.GetParaStringByPath("Shop", "Prefab") is not { Length: > 0 } screen) return;
        AddShopTitleByItem(new(qmEvent.GetDictByKeyFromPara("Shop")!, qmEvent) { BundleName = bundle,
            TitlePath = $"{bundle}/{screen}" });
    }

    public void RemoveShopEvent(string key)
    {
        if (key == "") return;
        shopBgItems.RemoveAll(item => item.Key == key);
        shopRewards.Remove(key);
        upTos.Remove(key);
    }

    /// <summary>The titles that hold now, highest priority first.</summary>
    public List<ShopAwardItem> GetShopAwardItemList() =>
        [.. shopBgItems.Where(static item => item.CheckSatisfy).OrderByDescending(static item => item.Priority)];

    public ShopAwardItem? GetShopAwardItem() => GetShopAwardItemList().FirstOrDefault();

    public List<object?> GetRewardList(string price) =>
        [.. shopRewards.Values.Where(static goods => goods.Event.CheckSatisfy())
        .SelectMany(goods => DictionaryUtil.GetListValue(goods.ByPrice, price) ?? [])];

    /// <summary>The largest share that an event adds; they aren't summed.</summary>
    public float GetUpTosDict(string price) =>
        upTos.Values.Where(static upTo => upTo.CheckSatisfy).Select(upTo => upTo.GetUpto(price)).Append(0).Max();

    public Sku? GetShopMaxSku() =>
        Packages("ShopPidData") is [var first, ..] ? PaymentManager.GetInstance.getSku(SkuOf(first)) : null;

    /// <summary>What an event adds to the largest package.</summary>
    public float GetMaxUptoCoupon(string key)
    {
        if (!upTos.TryGetValue(key, out var upTo) || !upTo.CheckSatisfy) return 0;
        var largest = GetShopMaxSku();
        return PaymentManager.GetShopFactor(
            upTo.GetUpto((largest?.oldPricePoint ?? largest?.pricePoint)?.name ?? "P_99_99"));
    }
}
