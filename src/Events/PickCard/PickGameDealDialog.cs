namespace Events.PickCard;

/// <summary>Picks and coins for money.</summary>
public sealed class PickGameDealDialog : TradeUIDialog
{
    static PickGameManager Board => PickGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        Listen(PickGameManager.ExpireMsg, Close);
        AddCloseOnClick(static () =>
        {
            if (!Board.showActivityDialog || !Board.IsRunning) return;
            Board.showActivityDialog = false;
            Board.OpenDialog(nameof(PickGameActivityDialog), atOnce: false, part: "Activity");
        });
        if (PaymentManager.GetInstance.getSku(Board.SkuName) is not { } sku) return;
        Node.Write("ContentPanel/BtnAccept/Text", $"BUY {sku.PriceText}");
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            if (Board.IsIndieGameExpire()) Board.OpenExpireDialog();
            else Buy(sku);
        });
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(
            [sku.GetRewardItemByType("PickCard"), new Dict { ["Type"] = "Coins", ["Count"] = sku.finalCoins }]));
        MonoFun_Slot.CreatePurchaseBenefits(sku, Node);
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (this.Exists()) Close();
    }
}
