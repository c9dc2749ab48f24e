namespace Events.Contests;

/// <summary>One package for sale, for screens that extend "EventOffer". It closes when the package is bought.</summary>
public class ContestSale : TradeUIDialog
{
    /// <summary>Where the configuration names the package.</summary>
    public List<string> sku = [];

    /// <summary>The button's words, with the price at {0}.</summary>
    public string priceFormat = "{0}";

    protected Sku? Package { get; private set; }

    public override void InitUI()
    {
        base.InitUI();
        Package = PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", [.. sku]));
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, Package);
        if (Package == null) return;
        Node.Write("ContentPanel/BtnAccept/Text", priceFormat.Replace("{0}", Package.PriceText));
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(
            [new Dict { ["Type"] = "Coins", ["Count"] = Coins }, .. Package.reward]));
    }

    protected virtual long Coins => Package!.finalCoins;

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        Close();
    }
}
