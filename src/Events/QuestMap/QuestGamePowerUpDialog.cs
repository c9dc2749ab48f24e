/*
 * Offers the one package that the manager's SkuName points to, with its power-up and coins in the
 * award row. After a successful payment the base handling runs first, and then the dialog closes.
 */
namespace Events.QuestMap;

/// <summary>Sells the power-up, with which every spin counts twice for a node's goals.</summary>
public sealed class QuestGamePowerUpDialog : TradeUIDialog
{
    public static Sku? Package => PaymentManager.GetInstance.getSku(QuestGameManager.Instance.SkuName);

    public override void InitUI()
    {
        base.InitUI();
        var mySku = Package;
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, mySku, show: now =>
            AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(
            [
                now.GetRewardItemByType(QuestGameManager.PowerUp),
                new Dict { ["Type"] = "Coins", ["Count"] = now.finalCoins },
            ], sort: false)));
        if (mySku == null) return;
        Node.Write("ContentPanel/BtnAccept/Text", $"ONLY {mySku.PriceText}");
        // The power-up is left out of the benefits, since the award row already has it.
        MonoFun_Slot.CreatePurchaseBenefits(mySku.Without(QuestGameManager.PowerUp), Node);
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        // Closes only if the base handling has left the dialog in existence.
        if (this.Exists()) Close();
    }
}
