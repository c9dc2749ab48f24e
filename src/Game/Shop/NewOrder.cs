namespace Game.Shop;

/// <summary>Opens an order, which the store is then asked to charge.</summary>
public sealed class NewOrder : BaseWebRequest
{
    /// <summary>
    /// The server prices some orders apart, also when the game is closed before they are booked: by what they are
    /// marked as, or by the win that they multiply.
    /// </summary>
    static readonly string[] Terms = ["deal", "baseCoins", "isPlusWheel"];

    readonly string sku, pid;
    readonly Dict paras;

    public NewOrder(string sku, string pid, Dict paras, Action<Dict?, bool>? callback)
        : base(QMConfig.Instant.getIAPURL() + "neworder",
        new Dict { ["sku"] = sku, ["pid"] = pid, ["channel"] = "google" }, new NewOrderResponse())
    {
        (this.sku, this.pid, this.paras) = (sku, pid, paras);
        foreach (var term in Terms)
            if (paras.TryGetValue(term, out var value)) content[term] = value;
        if (callback != null) SetRequestCallBack(new RequestCallback(callback));
        StoreListener.Log("PurchaseCreateRequest", paras, ("pid", pid), ("sku", sku));
    }

    public sealed class NewOrderResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            var order = (NewOrder)request;
            var extras = new Dict(order.paras) { ["pid"] = order.pid, ["sku"] = order.sku,
                ["orderid"] = DictionaryUtil.GetDictStringByKey(userData, "id") };
            StoreListener.Log("PurchaseOrderCreate", extras);
            StoreListener.GetInstance().PurchaseButtonClick(order.pid, extras);
            request.DoRequestCallBack(userData, true);
        }

        public override void OnFailed(BaseRequest request)
        {
            if (PaymentManager.WaitsForRoom(request)) return;
            // The event has ended since the tap: that is told instead of a failure.
            var isOver = DictionaryUtil.GetBoolByKey(userData, "timeIsUp");
            PaymentManager.OnBuyFailed(3000, "OrderCreateError", isOver, ((NewOrder)request).pid,
                ((NewOrder)request).sku);
            if (isOver) INotices.Current.OpenTimeIsUp();
        }
    }
}
