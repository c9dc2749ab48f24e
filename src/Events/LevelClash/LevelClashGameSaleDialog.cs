/*
 * Sells the paid game: it shows the package's price and the most that the paid board can bring,
 * and closes after a purchase or once the manager's game is no longer on offer.
 * LevelClashSaleSureDialog reuses it with another price word.
 */
namespace Events.LevelClash;

/// <summary>Offers the hoard once more, at higher values.</summary>
public class LevelClashGameSaleDialog : TradeUIDialog
{
    protected virtual string PriceWord => "FOR";

    public override void InitUI()
    {
        base.InitUI();
        var sku = LevelClashManager.Package("LevelClashGameOffer");
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, sku);
        Node.Write("ContentPanel/BtnAccept/Text", $"{PriceWord} {sku?.PriceText}");
        Node.Write("ContentPanel/CoinBg/Text", LevelClashManager.GetHighGameCoin(isPay: true));
        MonoFun_Slot.CreatePurchaseBenefits(sku, Node);
        // An order of the last run has been booked meanwhile.
        Listen(LevelClashManager.RefreshLevelClashGame, () =>
        {
            if (LevelClashManager.Instance.levelClashGameData is not { Offer: true }) Close();
        });
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        // Clears Offer before Close, so whatever runs on closing finds the game no longer on
        // offer.
        LevelClashManager.Instance.Bought();
        if (this.Exists()) Close();
    }
}
