/*
 * Hides the unlock button once the paid track is owned, both at creation and when the unlock
 * message comes. Its static Sell binds any panel to the same package, and
 * HatCarnivalFreeRewardDialog uses it too.
 */
namespace Events.HatCarnival;

/// <summary>Sells the paid track while it is locked.</summary>
public sealed class HatCarnivalBtnUnlock : Component
{
    protected override void Created()
    {
        Listen(HatCarnivalManager.UnlockMsg, OnUnlockHatCarnival);
        Sell(Node, _ => Node.Living()?.ActiveSelf = false);
        OnUnlockHatCarnival();
    }

    void OnUnlockHatCarnival() => Node.ActiveSelf = !HatCarnivalManager.Instance.mIsPay;

    /// <summary>Binds a panel's "BtnBuy" and "PurchaseBenefits" to the package.</summary>
    internal static void Sell(Node panel, Action<PurchaseResult> bought)
    {
        // Without a package the panel gets no price and no tap handler.
        if (HatCarnivalManager.Instance.Sku is not { } sku) return;
        panel.Write("BtnBuy/Text", sku.PriceText);
        panel.Get<PurChaseBenefits>("PurchaseBenefits")?.InitGoodsItem(sku, SkuType.CoinPack);
        // The caller's callback travels in the purchase data.
        panel.OnTap("BtnBuy", () =>
            PaymentManager.BuyCoins(sku, new Dict { ["BuyAction"] = bought, ["HatCarnival"] = true }));
    }
}
