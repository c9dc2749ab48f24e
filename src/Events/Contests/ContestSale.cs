namespace Events.Contests;

/// <summary>One package for sale, for screens that extend "EventOffer". It closes when the package is bought.</summary>
public class ContestSale : TradeUIDialog
{
    /// <summary>Where the configuration names the package.</summary>
    public List<string> sku = [];

    /// <summary>The button's words, with the price at {0}.</summary>
    public string priceFormat = "{0}";

    public override void InitUI()
    {
        base.InitUI();
        var package = PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", [.. sku]));
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, package, show: now =>
            AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(
                [new Dict { ["Type"] = "Coins", ["Count"] = now.finalCoins }, .. now.reward])));
        if (package == null) return;
        Node.Write("ContentPanel/BtnAccept/Text", priceFormat.Replace("{0}", package.PriceText));
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        Close();
    }
}
