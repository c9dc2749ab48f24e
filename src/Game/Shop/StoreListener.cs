namespace Game.Shop;

/// <summary>Talks to the store. It lives for the whole run, since a purchase may outlast a sign-up.</summary>
public sealed class StoreListener
{
    const int StuckSeconds = 120, maxRetryTime = 5;

    readonly HashSet<StorePurchase> _verifying = [];
    double lastBuyTime = double.NegativeInfinity;
    bool canBuy;
    (int Code, string Text) canntBuy = (2000, "Not Init");
    int retryTime;

    StoreListener() { }

    public static StoreListener GetInstance() => Singleton<StoreListener>.getInstance(needClear: false);

    /// <summary>A purchase is with the store; no other starts meanwhile.</summary>
    public bool m_PurchaseInProgress { get; private set; }

    /// <summary>
    /// Also while the server checks the receipt: until then a price cut looks as if it still held, and it pays for one
    /// purchase only. After two minutes without an answer nothing is held up any more.
    /// </summary>
    public bool IsBusy => (m_PurchaseInProgress || _verifying.Count > 0)
        && Stage.Current.Clock.Real - lastBuyTime <= StuckSeconds;

    /// <summary>Unix seconds of the last verified purchase of this run.</summary>
    public long lastPayTimeInSession { get; internal set; }

    /// <summary>The purchase that was handed to the store last.</summary>
    public string processingOrderId { get; private set; } = "";
    public string processingPid { get; private set; } = "";
    public string processingSkuName { get; private set; } = "";
    public Dict? log { get; private set; }

    /// <summary>Orders that were handed on in this run: each is credited once.</summary>
    internal readonly HashSet<string> Dealt = [];

    /// <summary>Declares the products; the store delivers what is unconfirmed.</summary>
    public void Init()
    {
        if (m_PurchaseInProgress) return;
        try
        {
            IStore.Current.Initialize(PaymentManager.GetInstance.PricePoints.Values, this);
        }
        catch (Exception e)
        {
            CannotBuy((10004, e.Message));
        }
    }

    /// <summary>Until the store has started, each tap fails with this reason and starts it again.</summary>
    public void OnInitializeFailed(StoreStartFailure reason) => CannotBuy(reason switch
    {
        StoreStartFailure.AppNotKnown => (10001, "Is your App correctly uploaded on the relevant publisher console?"),
        StoreStartFailure.PurchasingUnavailable => (10002, "Billing disabled!"),
        StoreStartFailure.NoProductsAvailable => (10003, "No products available for purchase!"),
        _ => canntBuy,
    });

    void CannotBuy((int Code, string Text) why)
    {
        (canBuy, canntBuy) = (false, why);
        Log("PurchaseInitFailed", null, ("errorcode", why.Code), ("errormessage", why.Text));
    }

    public void OnInitialized()
    {
        m_PurchaseInProgress = false;
        canBuy = true;
        Log("PurchaseInitSucceeded", null);
    }

    /// <param name="extras">The buyer's parameters with the order's.</param>
    public void PurchaseButtonClick(string pid, Dict extras)
    {
        string sku = DictionaryUtil.GetDictStringByKey(extras, "sku"),
            orderId = DictionaryUtil.GetDictStringByKey(extras, "orderid");
        if (Refusal(pid, orderId) is var (code, text))
        {
            PaymentManager.OnBuyFailed(code, text, false, pid, sku);
            if (!canBuy) Init();
            return;
        }
        m_PurchaseInProgress = true;
        lastBuyTime = Stage.Current.Clock.Real;
        (log, processingSkuName, processingOrderId, processingPid, retryTime) = (extras, sku, orderId, pid, 0);
        Log("PurchaseStoreStart", null, ("sku", sku), ("orderid", orderId), ("pid", pid));
        IStore.Current.Purchase(pid, orderId);
    }

    (int Code, string Text)? Refusal(string pid, string orderId)
    {
        if (!canBuy) return canntBuy;
        if (IsBusy) return (10004, "Inprocess");
        if (!IStore.Current.Sells(pid)) return (10006, "pidnotfind");
        return orderId == "" ? (10007, "oidnotfind") : null;
    }

    /// <summary>Charged now or in an earlier run; open until <see cref="Confirm"/>.</summary>
    public void ProcessPurchase(StorePurchase p)
    {
        m_PurchaseInProgress = false;
        // A new start of the store delivers again what is still being checked.
        if (!_verifying.Add(p)) return;
        var current = p.Pid == processingPid && Receipt.OrderId(p.Receipt) is var own
            && (own == null || own == processingOrderId);
        if (current)
        {
            // The player may have thought about the store's question for longer than the waiting picture stays.
            INotices.Current.CloseWaiting();
            INotices.Current.OpenWaiting(60, closesItself: true);
        }
        Log("PurchaseStoreOK", null, ("pid", p.Pid), ("sku", current ? processingSkuName : ""),
            ("orderid", current ? processingOrderId : ""));
        new ReceiptVerify(p, current ? processingSkuName : "", current ? processingOrderId : "", current ? log : null)
            .Send();
    }

    /// <summary>The server has answered, or can't be reached.</summary>
    internal void Verified(StorePurchase p)
    {
        _verifying.Remove(p);
        processingPid = "";
    }

    public void OnPurchaseFailed(string pid, StoreFailure failure, int code, string message)
    {
        m_PurchaseInProgress = false;
        if (message == "") message = "Unknow";
        if (failure == StoreFailure.AlreadyOwned) retryTime = 0;
        else
        {
            INotices.Current.CloseWaiting();
            if (++retryTime > maxRetryTime || failure == StoreFailure.Other)
            {
                retryTime = 0;
                PaymentManager.OnBuyFailed(code, message, failure == StoreFailure.Cancelled, pid, processingSkuName);
                Init();
                return;
            }
            Stage.Current.Bus.Send(PaymentManager.PurchaseEndedMsg);
        }
        Log("PurchaseRetry", null, ("pid", pid), ("sku", processingSkuName), ("orderid", processingOrderId),
            ("errorcode", code), ("retryTime", retryTime), ("errormessage", message));
        Init();
    }

    public void Confirm(StorePurchase? p)
    {
        if (p != null) IStore.Current.Confirm(p);
    }

    /// <summary>
    /// Reports a step of a purchase. Of the parameters only plain values go out, and never the receipt.
    /// </summary>
    internal static void Log(string name, Dict? paras, params ReadOnlySpan<(string Key, object? Value)> more)
    {
        var plain = new Dict((paras ?? []).Where(static p => p.Key != "Payload"
            && p.Value is null or bool or int or long or float or double or string));
        foreach (var (key, value) in more) plain[key] = value;
        CloudReport.LogEvent(name, plain);
    }
}
