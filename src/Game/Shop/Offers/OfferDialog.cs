using Engine.Controls;
using Game.Actions;
using Game.Lobby;

namespace Game.Shop.Offers;

/// <summary>Sells the one package that an entry of "Payment" names, until its time is up.</summary>
public abstract class OfferDialog(string offer) : TradeUIDialog
{
    [Child("ContentPanel/BtnAccept")] Button BtnAccept = null!;

    protected Sku? sku { get; private set; }

    /// <summary>The server's event that has opened it, if one has.</summary>
    protected QMEvent? Event => EventManager.Instance.GetSeverEventByID(qmAction?.eventID);

    /// <summary>It opens the newest machine early.</summary>
    protected bool IsMachineOffer => DictionaryUtil.GetDictStringByKey(qmAction?.para, "Type") != "";

    /// <summary>
    /// Null when it doesn't run out. An <see cref="OfferTime"/> is no end: the offer comes back at the same price.
    /// </summary>
    protected virtual DateTime? Begin() =>
        Event is { } running && running.EndDateTime != DateTime.MaxValue ? running.EndDateTime : null;

    /// <summary>A share in whole percent, never rounded up by more than the error of its float.</summary>
    public static string Percent(float share) => FormattableString.Invariant($"{(int)(share * 100 + 0.001)}%");

    public override void InitUI()
    {
        base.InitUI();
        sku = PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", "Payment", offer, "Sku"));
        if (sku == null)
        {
            Stage.Post(ForceClose);
            return;
        }
        var panel = Node.Find("ContentPanel")!;
        Sell(BtnAccept, sku, show: now => ShowCoins(panel, now));
        MonoFun_Slot.CreateStampsOrBenefits(sku, Node);

        var end = Begin();
        foreach (var path in (ReadOnlySpan<string>)["TimeName", "Time"])
            MonoFun.FindSceneObjectAndSetActive(panel, path, end != null);
        if (end != null) CountdownText.Start(panel, "Time", end.Value, Close, form: TimeForm.Hours);
        if (!IsMachineOffer) return;
        MonoFun.FindTextAndSetText(panel, "Title", "EARLY ACCESS");
        var art = MachineArt.Of(NewMachineManager.Instance.machineName);
        MonoFun.FindImageAndSetTexture(panel, "Hero", art.Picture(0));
        MonoFun.FindTextAndSetText(MonoFun.FindSceneObjectAndSetActive(panel, "Machine", true), "Text",
            $"PLAY {art.Title.ReplaceLineEndings(" ")} NOW");
    }

    static void ShowCoins(Node panel, Sku sku)
    {
        MonoFun.FindTextAndSetText(panel, "CoinsText", Utilities.ThousandSeparatorNumber(sku.finalCoins));
        MonoFun.FindTextAndSetText(panel, "OldCoinsText", "WAS  " + Utilities.ThousandSeparatorNumber(sku.OldCoins));
        MonoFun.FindTextAndSetText(panel, "Percent", Percent(sku.offerMore));
        foreach (var path in (ReadOnlySpan<string>)["OldCoinsText", "Badge", "Percent", "More"])
            MonoFun.FindSceneObjectAndSetActive(panel, path, sku.offerMore > 0);
    }

    protected override void OnOrdered(string orderId)
    {
        if (IsMachineOffer) EarlyAccess.Ordered(orderId);
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (this.Exists()) Close();
    }
}
