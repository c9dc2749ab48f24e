using System.Globalization;
using Engine.Controls;
using Game.Dialogs;

namespace Game.Shop;

/// <summary>
/// Base of every dialog that sells a package: it hears of the purchase, and traces how it was shown, used and left.
/// For most, <see cref="Sell"/> in <see cref="InitUI"/> is all.
/// </summary>
public class TradeUIDialog : UIDialog
{
    protected readonly Dictionary<string, string> parasDict = [];

    double openTime;
    string _order = "";

    /// <summary>A purchase from this dialog has succeeded.</summary>
    public bool buyed { get; private set; }

    /// <summary>It doesn't close with the purchase, so the thanks can't wait for that.</summary>
    public virtual bool StaysOpen => false;

    static ThirdPartyTraceManager Trace => ThirdPartyTraceManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        // A copy: what the opener handed over may be its action's own, which outlives the dialog.
        paras = new Dict(paras) { ["BuyAction"] = (Action<PurchaseResult>)OnPaymentSucceededMsg };
        openTime = Stage.Clock.Real;
        Trace.Purchase_Show_Trace(new(GetParasDict_Show()));
    }

    /// <summary>
    /// Writes the price on a button and lets it buy the package. Without a package the button is switched off.
    /// </summary>
    /// <param name="more">See <see cref="Buy"/>.</param>
    /// <param name="show">Writes the coins that the package pays, for a dialog that tells them.</param>
    public void Sell(Button button, Sku? sku, Dict? more = null, Action<Sku>? show = null)
    {
        button.Interactable = sku != null;
        if (sku == null) return;
        MonoFun.FindTextAndSetText(button.Node, "Text", sku.PriceText);
        show?.Invoke(sku);
        var shown = sku.finalCoins;
        button.Clicked.Add(() =>
        {
            // A promotion may have begun or ended meanwhile: then the tap only shows what holds now.
            if (show != null) sku = PaymentManager.GetInstance.getSku(sku.name) ?? sku;
            if (show == null || sku.finalCoins == shown)
            {
                Buy(sku, more);
                return;
            }
            show(sku);
            shown = sku.finalCoins;
        });
    }

    /// <summary>Starts a purchase; false while another one is with the store.</summary>
    /// <param name="more">Goes along with the dialog's own parameters, such as "finalCoins".</param>
    public virtual bool Buy(Sku sku, Dict? more = null)
    {
        var sent = new Dict(paras) { ["BuyAction"] = (Action<PurchaseResult>)OnPaymentSucceededMsg };
        foreach (var (key, value) in more ?? []) sent[key] = value;
        if (!PaymentManager.BuyCoins(sku, sent,
            (reply, _) => OnOrdered(DictionaryUtil.GetDictStringByKey(reply, "id"))))
            return false;
        Trace.Purchase_Buy_Trace(new(GetParasDict_Buy(sku)));
        return true;
    }

    /// <summary>The server has opened the order, and the store is about to ask.</summary>
    protected virtual void OnOrdered(string orderId) { }

    /// <summary>
    /// May come when the dialog has closed: overrides test <c>this.Exists()</c> before they touch it.
    /// </summary>
    public virtual void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        (buyed, _order) = (true, purchaseResult.OrderId);
        OnCoinPaymentSucceededOrderMsg(purchaseResult.OrderId);
    }

    /// <summary>This dialog has shown what its purchase has brought; else another does, if need be at the next start.</summary>
    protected void Seen()
    {
        if (buyed) PurchaseDialogs.ForgetOnceSeen(_order, this);
    }

    public void OnCoinPaymentSucceededOrderMsg(string orderId) => parasDict["T"] = orderId;

    public Dictionary<string, string> GetParasDict_Show()
    {
        parasDict["A"] = UserProfile.Instance.coin.ToString(CultureInfo.InvariantCulture);
        if (qmAction != null) parasDict["S"] = qmAction.triggerPoint;
        return parasDict;
    }

    public Dictionary<string, string> GetParasDict_Buy(Sku? sku)
    {
        if (sku != null) (parasDict["I"], parasDict["R"]) = (sku.name,
            sku.price.ToString(CultureInfo.InvariantCulture));
        return parasDict;
    }

    /// <summary>The dialog was dismissed at once.</summary>
    public virtual void GetParasDict_Error()
    {
        if (!buyed) Trace.Purchase_Error_Trace(new(parasDict));
    }

    /// <summary>Traces the end of a visit.</summary>
    public void SendToeMsg()
    {
        var open = Stage.Clock.Real - openTime;
        var stay = (int)Math.Round(open);
        if (stay <= 2) parasDict["T"] = stay.ToString(CultureInfo.InvariantCulture);
        af_T0c(stay);
        if (open < 1) GetParasDict_Error();
        if (buyed) Trace.Purchase_Close_Trace(new(parasDict));
    }

    protected override void Gone()
    {
        if (!Stage.Root.Destroyed) SendToeMsg();
        base.Gone();
    }

    static void af_T0c(int duration)
    {
        var profile = UserProfile.Instance;
        if (duration >= 30)
        {
            if (!profile.Has_Stay_Shop_30) PurchaseCompletion.Milestone("PPB", "T_PPB", AdjustEventConstants.PPB);
            profile.Has_Stay_Shop_30 = true;
            PurchaseCompletion.Milestone("T0C4", "T0C4", AdjustEventConstants.T0C4);
        }
        else if (duration >= 15)
        {
            if (!profile.Has_Stay_Shop_15) PurchaseCompletion.Milestone("PPA", "T_PPA", AdjustEventConstants.PPA);
            profile.Has_Stay_Shop_15 = true;
            PurchaseCompletion.Milestone("T0C3", "T0C3", AdjustEventConstants.T0C3);
        }
    }
}
