namespace Events.PickCard;

/// <summary>Picks and coins for money.</summary>
public sealed class PickGameDealDialog : TradeUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var board = PickGameManager.Instance;
        var sku = board.IsIndieGameExpire() ? null : PaymentManager.GetInstance.getSku(board.SkuName ?? "");
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, sku);
        if (sku == null) return;
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(
            [sku.GetRewardItemByType("PickCard"), new Dict { ["Type"] = "Coins", ["Count"] = sku.finalCoins }]));
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (this.Exists()) Close();
    }
}
