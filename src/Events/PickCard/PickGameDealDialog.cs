/*
 * Sells the package that the manager names, and refuses once the event has expired. It closes
 * after a successful payment or when the manager announces the event's end, and may lead on to the
 * activity dialog.
 */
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
            // The flag is used up here, so the invitation follows only one closing, and only while
            // the event runs.
            if (!Board.showActivityDialog || !Board.IsRunning) return;
            Board.showActivityDialog = false;
            Board.OpenDialog(nameof(PickGameActivityDialog), atOnce: false, part: "Activity");
        });
        // Without a package the button gets no sale and the texts stay as they are.
        if (PaymentManager.GetInstance.getSku(Board.SkuName) is not { } sku) return;
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, sku, show: now =>
            AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(
                [now.GetRewardItemByType("PickCard"), new Dict { ["Type"] = "Coins", ["Count"] = now.finalCoins }])));
        Node.Write("ContentPanel/BtnAccept/Text", $"BUY {sku.PriceText}");
        // Picks are left out because the award row above already lists them.
        MonoFun_Slot.CreatePurchaseBenefits(sku.Without("PickCard"), Node);
    }

    public override bool Buy(Sku sku, Dict? more = null)
    {
        // The event can end while this is open. The purchase is then not started, and the expiry
        // dialog's message closes this one.
        if (!Board.IsIndieGameExpire()) return base.Buy(sku, more);
        Board.OpenExpireDialog();
        return false;
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (this.Exists()) Close();
    }
}
