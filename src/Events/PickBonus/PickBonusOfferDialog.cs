/*
 * Takes the package and the advertised share from the pick bonus's configuration, ties the package
 * to the button, and closes once the payment has succeeded.
 */
namespace Events.PickBonus;

/// <summary>Announces the pick, and sells a package that brings one.</summary>
public sealed class PickBonusOfferDialog : TradeUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        const string Key = PickBonusMainDialog.Key;
        var sku = PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", Key, "Sku"));
        var most = Utilities.TestPercentString(QMConfig.Instant.GetFloatValue(0, Key, "CurrenyShow"));
        Node.Write("ContentPanel/Text", $"Buy these coins, then pick a card for up to {most} more!");
        // The award row is filled from the package passed to the callback, so its coins follow
        // what is on sale at that moment.
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, sku, show: now =>
            AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(
                [new Dict { ["Type"] = "Coins", ["Count"] = now.finalCoins }])));
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        // Closes only if the base handling has left the dialog in place.
        if (this.Exists()) Close();
    }
}
