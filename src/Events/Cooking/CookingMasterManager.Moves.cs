/*
 * Sends the player's moves to the server and keeps the wild baskets that are staged on materials
 * until they are spent. A request checks its condition, if it has one, and hands its fields to
 * Ask, which gives Play the steps: store the reply, show it, then report a failure. The first
 * basket of the tutorial is answered here from the template instead. Staging is local: the add and
 * subtract methods change mWildBasketData, adding only below the WildBasket limit,
 * UseWildBasketRequest sends the totals by material, and ClearWildBasket empties the stage.
 */
using System.Collections;

namespace Events.Cooking;

/// <summary>The requests. Each is false, and calls nobody, when it can't be sent now.</summary>
public sealed partial class CookingMasterManager
{
    /// <summary>The wild baskets that are laid on materials, but not yet spent.</summary>
    readonly Dictionary<(string Dish, string Material), int> mWildBasketData = [];

    public int NowWildBasketCount => mWildBasketData.Values.Sum();
    public bool IsCanUseWildBasket => NowWildBasketCount > 0;
    public bool IsAddWildBasketFull => NowWildBasketCount >= WildBasket;
    public bool IsDontSubWildBasket => NowWildBasketCount == 0 || WildBasket == 0;

    Dict Place => new() { ["nowRound"] = NowRound, ["nowLevel"] = mNowLevel };

    public bool CookDishRequest(string dishId, Action<Dict> callBack) =>
        Ask("Cook", new(Place) { ["dishIndex"] = dishId }, "CookDishRequest Fail", callBack);

    public bool CollectLevelAwardRequest(Action<Dict> callBack, Action? failed = null) => ShowLevelAward
        && Ask("LevelAward", new(Place) { ["price"] = ShopPrice() }, "CollectLevelAward Fail", callBack, failed);

    public bool CollectRoundAwardRequest(Action<Dict> callBack, Action? failed = null) =>
        ShowRoundAward && Ask("RoundAward", Place, "CollectRoundAward Fail", callBack, failed);

    public bool UseWildBasketRequest(Action<Dict> callBack) => IsCanUseWildBasket
        && Ask("UseWildBasket", new() { ["dishMaterialMap"] = GetWildBasketMaterialDict() }, "UseWildBasket Fail",
            callBack);

    /// <summary>
    /// The tutorial's basket is opened without the server. Who leaves the tutorial after it pays for the next.
    /// </summary>
    public bool ExchangeDishMaterialRequest(int basketIndex, Action<Dict> callBack)
    {
        if (!IsBasketFree)
            return Ask("ExchangeMaterial", new() { ["basketIndex"] = basketIndex }, "ExchangeDishMaterial Fail",
                callBack);
        // Set before the refresh, which takes this map as the stock while the tutorial runs. Once
        // it isn't null it also ends IsBasketFree, so the tutorial's currency leaves Currency and
        // the next basket goes to the server.
        mMaterialReward = DictionaryUtil.GetDictionaryValue(_config, "GuideData", "dishMaterialMap");
        Dict outcome = new() { ["dishMaterialMap"] = mMaterialReward, ["materialReward"] = mMaterialReward };
        RefreshIndieGameServerData(outcome);
        callBack(outcome);
        return true;
    }

    public void CollectCurrencyTask(Action<Dict?, bool> callBack) => mCurrencyTask?.CollectTaskAward((reply, success) =>
    {
        // The next task is read before callBack, so the caller already finds it, but no Order
        // message goes out for it. The reward's counts follow after callBack.
        if (success) ReadCurrencyTask(reply, tell: false);
        callBack(reply, success);
        if (success) OnReceiveReward(reply);
    });

    public int GetWildBasketMaterial(string dishId, string dishMaterialId) =>
        mWildBasketData.GetValueOrDefault((dishId, dishMaterialId));

    /// <summary>By material, over all dishes.</summary>
    public Dict GetWildBasketMaterialDict() => new(mWildBasketData.GroupBy(static staged => staged.Key.Material)
        .Select(static kind => KeyValuePair.Create(kind.Key, (object?)kind.Sum(static staged => staged.Value))));

    public void OnAddWildBasket(string dishId, string dishMaterialId, Action? callBack = null)
    {
        if (IsAddWildBasketFull) return;
        mWildBasketData[(dishId, dishMaterialId)] = GetWildBasketMaterial(dishId, dishMaterialId) + 1;
        callBack?.Invoke();
    }

    public void OnSubWildBasket(string dishId, string dishMaterialId, Action? callBack = null)
    {
        if (IsDontSubWildBasket || !mWildBasketData.TryGetValue((dishId, dishMaterialId), out var staged)) return;
        mWildBasketData[(dishId, dishMaterialId)] = Math.Max(0, staged - 1);
        callBack?.Invoke();
    }

    /// <summary>Stages what the dish lacks of it, as far as the baskets go.</summary>
    public void OnQuickExchangeWildBasket(CookingMasterDishMaterial dishMaterial)
    {
        // A need of 5 with 2 already staged makes three calls; if just one wild basket is left,
        // the first call stages it and the other two return at the full check.
        var lacking = dishMaterial.needCount - GetWildBasketMaterial(dishMaterial.dishId, dishMaterial.id);
        for (; lacking > 0; lacking--) OnAddWildBasket(dishMaterial.dishId, dishMaterial.id);
    }

    /// <summary>
    /// UseWildBasketRequest leaves the stage as it is, so until this is called the spent baskets
    /// still count in NowWildBasketCount.
    /// </summary>
    public void ClearWildBasket() => mWildBasketData.Clear();

    bool Ask(string subType, Dict fields, string complaint, Action<Dict> callBack, Action? failed = null) => Play(new()
    {
        Ask = new(fields) { ["subType"] = subType },
        Complaint = complaint,
        Take = (reply, section) =>
        {
            // Stored before the refresh, which uses it as the stock during the tutorial; both
            // precede callBack, so the caller reads the new state.
            mMaterialReward = DictionaryUtil.GetDictionaryValue(section, "materialReward");
            RefreshIndieGameServerData(section);
            callBack(reply);
        },
        Show = static (_, _) => Pause(),
        Settle = success =>
        {
            if (!success) failed?.Invoke();
        },
    });

    /// <summary>No second move begins while the screens show the first.</summary>
    static IEnumerator Pause()
    {
        yield return Wait.Seconds(1);
    }

    /// <summary>That of the shop's last pack, in whole dollars.</summary>
    static int ShopPrice()
    {
        var last = QMConfig.Instant.GetListValue("Payment", "ShopPidData")?.LastOrDefault() as Dict;
        var sku = PaymentManager.GetInstance.getSku(DictionaryUtil.GetDictStringByKey(last, "Sku"));
        // A price of 4.99 gives 5, and a missing SKU gives 0.
        return (int)Math.Ceiling(sku?.price ?? 0);
    }
}
