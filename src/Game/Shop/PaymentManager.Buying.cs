namespace Game.Shop;

public sealed partial class PaymentManager
{
    /// <summary>Broadcast when a purchase is over: credited, failed or cancelled.</summary>
    public const string PurchaseEndedMsg = "PurchaseEndedMsg";

    /// <summary>Adds to the parameters of each purchase as it starts: 10 where the player is.</summary>
    public static readonly HookTable<Dict> addNormlParaOnBuyStart = new("purchase start");

    /// <summary>The goods that the package had at the tap.</summary>
    const string Sold = "soldGoods";

    /// <summary>Unix seconds of the last verified purchase of this run; 0 before the first.</summary>
    public static long lastPayTimeInSession => StoreListener.GetInstance().lastPayTimeInSession;

    /// <summary>Starts a purchase.</summary>
    /// <param name="sku">A fresh copy of the package.</param>
    /// <param name="log">The buyer's own parameters. They come back with the result: "BuyAction" is called with
    /// it.</param>
    /// <param name="callback">Takes the reply that opened the order.</param>
    /// <returns>False while another purchase is with the store.</returns>
    public static bool BuyCoins(Sku sku, Dict? log = null, Action<Dict?, bool>? callback = null)
    {
        if (StoreListener.GetInstance().IsBusy) return false;
        Audio.AudioEntity.Instance.PlayEffect("ClickBuy");
        log ??= [];
        addNormlParaOnBuyStart.Run(log);
        // An open dialog may have made its copy before a promotion ended.
        if (GetInstance.FindSku(sku.name, sku.pid) is { } now && (now.name, now.pid) == (sku.name, sku.pid)) sku = now;
        var sold = sku.Clone();
        Vip.VipConfig.SetPoints(sold);
        var paras = new Dict(log)
        {
            ["coins"] = sku.finalCoins, ["gems"] = sku.finalGems, [Sold] = sold.reward,
        };
        StoreListener.Log("PurchaseButtonClick", paras, ("pid", sku.pid), ("sku", sku.name));
        INotices.Current.OpenWaiting(60, closesItself: true);
        new NewOrder(sku.name, sku.pid, paras, callback).Send();
        return true;
    }

    /// <summary>Hands a verified order on, to be credited when the player is in the lobby or past it.</summary>
    /// <returns>False when no package belongs to it: the order stays open.</returns>
    public static bool OnBuySucceeded(string sku, string pid, string oid, Dict? log)
    {
        INotices.Current.CloseWaiting();
        if (GetInstance.FindSku(sku, pid) is not { } found)
        {
            CloudReport.LogCodeException($"Order of an unknown package: {sku} {pid}");
            OnBuyFailed(7000, "failed", false, pid, sku);
            return false;
        }
        var store = StoreListener.GetInstance();
        if (!store.Dealt.Add(oid)) return true;
        // An earlier run has credited it, and its report is on the way.
        if (BalanceOutbox.Instance.HoldsOrder(oid)) return true;
        if (DictionaryUtil.GetListValue(log, Sold) is { } sold) GetInstance.SetGoods(found, sold);
        PurchaseDialogs.Forget(found.Order = oid);
        var paras = new Dict(log ?? [])
        {
            ["pid"] = pid, ["sku"] = sku, ["orderid"] = oid, ["price"] = found.price,
            // A promotion that has ended since the tap still counts, here as on the server.
            ["coins"] = Math.Max(found.finalCoins, DictionaryUtil.GetLongByKey(log, "coins")),
            ["gems"] = Math.Max(found.finalGems, DictionaryUtil.GetLongByKey(log, "gems")),
        };
        store.lastPayTimeInSession = TimeUtils.CurrentTimeSeconds();
        var result = new PurchaseResult
        {
            sku = found, OrderId = oid, paras = paras, IsResumed = log?.ContainsKey("coins") != true,
        };
        QMCross.AddOnEnterLobbyAction(() =>
        {
            var revenue = found.price * GroupConfig.GetFloat("FBPurchasePushFactor", 1);
            AppsFlyerTrackerCallbacks.Purchase(revenue, sku, pid);
            AdjustEventConstants.Purchase(revenue, sku, pid);
            if (GroupConfig.GetBool("FBPurchasePush", false))
                Trackers.Current.Note("social", "Purchase", new Dict { ["amount"] = revenue, ["currency"] = "USD" });
            PurchaseCompletion.OnPurchaseComplete(result);
            StoreListener.Log("PurchaseSucceeded", paras);
        });
        return true;
    }

    public static void OnBuyFailed(int errorCode, string errormessage, bool isCancel, string pid, string sku)
    {
        INotices.Current.CloseWaiting();
        StoreListener.Log("PurchaseFailed", null, ("errorcode", errorCode), ("errormessage", errormessage),
            ("pid", pid), ("sku", sku));
        PurchaseCompletion.OnPurchaseComplete(new() { ErrorCode = errorCode, Error = errormessage,
            IsCancelled = isCancel });
    }

    /// <summary>On a full disk nothing has failed yet: the notice of that sends the request again.</summary>
    internal static bool WaitsForRoom(BaseRequest request)
    {
        if (!request.DiskIsFull) return false;
        INotices.Current.CloseWaiting();
        INotices.Current.OpenNetworkError(request);
        return true;
    }

    /// <summary>After sign-up: orders that were paid and never credited.</summary>
    public static void CheckDealOrderData(Dict? userData)
    {
        foreach (var order in DictionaryUtil.GetListValue(userData, "order")?.OfType<Dict>() ?? [])
        {
            string Text(string key) => DictionaryUtil.GetDictStringByKey(order, key);
            GetInstance.AddSkuOf(order);
            if (Text("state") == "dealing" && Text("id") != "" && Text("pid") != "" && Text("sku") != "")
                OnBuySucceeded(Text("sku"), Text("pid"), Text("id"), order);
        }
    }
}
