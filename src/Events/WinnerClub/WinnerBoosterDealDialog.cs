/*
 * Sells the booster packs: InitUI pairs each deal node with a name from the settings, InitSku
 * fills the node or hides it, and a payment closes the dialog.
 */
namespace Events.WinnerClub;

/// <summary>Three lengths of the booster for sale.</summary>
public sealed class WinnerBoosterDealDialog : TradeUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var names = QMConfig.Instant.GetListValue("WinnerBoosterDeal", "Deal");
        // Nodes count from 1 and names from 0, so Deal1 takes the first name; the first missing
        // node ends the loop.
        for (var i = 0; Node.Find($"ContentPanel/Offers/Deal{i + 1}") is { } deal; i++)
            InitSku(deal, PaymentManager.GetInstance.getSku(names?.ElementAtOrDefault(i) as string ?? ""));
    }

    void InitSku(Node deal, Sku? sku)
    {
        var award = sku?.GetRewardItemByType("WinnerBooster");
        // An award also proves that the sku is not null, which the price below relies on.
        deal.ActiveSelf = award != null;
        if (award == null) return;
        deal.Write("Count", $"{DictionaryUtil.GetIntByKey(award, "Count")}SEC");
        Node.Write("ContentPanel/Text",
            $"Every win pays {WinnerBoosterPanel.Boost(award)} more while the booster runs!");
        Sell(deal.Get<Button>("BuyBtn")!, sku);
        deal.Write("PurchaseBenefits",
            $"+{(long)(PackageAmounts.VipPoints(sku!.price) * Terms.VipPointMultiple())} VIP POINTS");
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        // The base call may already have removed the dialog.
        if (this.Exists()) Close();
    }
}
