namespace Game.Shop;

/// <summary>Has the server check what the store has charged.</summary>
public sealed class ReceiptVerify : BaseWebRequest
{
    readonly StorePurchase p;
    readonly string sku;
    readonly Dict paras;

    /// <param name="sku">Empty for a purchase of an earlier run: the server knows its order.</param>
    /// <param name="oid">Counts when the receipt doesn't name the order.</param>
    public ReceiptVerify(StorePurchase p, string sku, string oid, Dict? paras)
        : base(QMConfig.Instant.getIAPURL() + "checkOrderState", null, new ReceiptVerifyResponse())
    {
        var payload = Receipt.Payload(p.Receipt);
        var own = Receipt.OrderId(p.Receipt);
        (this.p, this.sku) = (p, sku);
        this.paras = new Dict(paras ?? []) { ["isNew"] = true, ["Payload"] = payload };
        content["Payload"] = payload;
        content["id"] = own ?? oid;
        content["sku"] = sku == "" ? null : sku;
        content["v2"] = true;
        content["pid"] = p.Pid;
        content["channel"] = "google";
        StoreListener.Log("PurchaseVerifyStart", null, ("pid", p.Pid), ("formPaload", own != null), ("sku", sku),
            ("orderid", own ?? oid));
    }

    public sealed class ReceiptVerifyResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            var store = StoreListener.GetInstance();
            var verify = (ReceiptVerify)request;
            string Reply(string key) => DictionaryUtil.GetDictStringByKey(userData, key);
            switch (Reply("state"))
            {
                case "success" or "dealing":
                    StoreListener.Log("PurchaseVerifySucceeded", verify.paras);
                    PaymentManager.GetInstance.AddSkuOf(userData);
                    // An unknown package stays with the store, so that a later version of the game can still deliver
                    // it.
                    if (PaymentManager.OnBuySucceeded(Reply("sku"), Reply("pid"), Reply("id"), verify.paras))
                        store.Confirm(verify.p);
                    break;
                case "repeat":
                    store.Confirm(verify.p);
                    // The sign-up's list of open orders may have been quicker than the store; that is no failure.
                    if (!store.Dealt.Contains(Reply("id")))
                        PaymentManager.OnBuyFailed(5000, "repeatverify", false, Reply("pid"), Reply("sku"));
                    else if (!store.m_PurchaseInProgress)
                    {
                        // The store sold the product to nobody while it kept this one. Now it does again.
                        INotices.Current.CloseWaiting();
                        Stage.Current.Bus.Send(PaymentManager.PurchaseEndedMsg);
                    }
                    break;
                case "notfind":
                    store.Confirm(verify.p);
                    PaymentManager.OnBuyFailed(6000, "ordernotfind", false, Reply("pid"), Reply("sku"));
                    break;
                default:
                    PaymentManager.OnBuyFailed(7000, "failed", false, Reply("pid"), Reply("sku"));
                    break;
            }
            store.Verified(verify.p);
        }

        /// <summary>The store keeps the purchase and delivers it again.</summary>
        public override void OnFailed(BaseRequest request)
        {
            var verify = (ReceiptVerify)request;
            StoreListener.GetInstance().Verified(verify.p);
            if (PaymentManager.WaitsForRoom(request)) return;
            PaymentManager.OnBuyFailed(4000, "servererror", false, verify.p.Pid, verify.sku);
            INotices.Current.OpenNetworkError(null);
        }
    }
}
