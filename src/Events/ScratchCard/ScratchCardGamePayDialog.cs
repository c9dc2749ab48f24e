/*
 * Sells a scratch card that is already drawn, and has it rubbed off once it is paid for. InitUI
 * draws the prize and ties the same SKU and extra data to two buy buttons, one beside the card and
 * one in the panel that asks again. A payment leads to the scratching, whose end closes the
 * dialog, and Gone then passes control on to the waiting action.
 */
namespace Events.ScratchCard;

/// <summary>The card for money. Who turns it down is asked once more.</summary>
public sealed class ScratchCardGamePayDialog : TradeUIDialog
{
    [Child("ContentPanel/Card")] ScratchCard controller = null!;

    Sku? sku;

    [Engine.Objects.KeepOut] public IQMAction? onGroupEndEvent;

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        SetMyBackGroundMusic("bonus_bgm");
        // Must be set before Draw, which reads it to write the prize in gold coins instead of
        // after a "$".
        controller.IsSold = true;
        controller.Draw();
        sku = PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", ScratchCard.Key, "Sku"));
        var prize = ScratchCard.BaseCoins.Times(controller.GetTargetWedgeValue(),
            1 + Game.Bonuses.Perks.Vip(ScratchCard.Key));
        // The prize is settled before the purchase and goes with it: a wedge of 3 on a base of
        // 1,000 with a VIP addition of 0.5 gives 4,500.
        var more = new Dict { ["finalCoins"] = prize, ["drawn"] = controller.GetTargetWedgeValue() };
        Sell(Node.Get<Button>("ContentPanel/BtnBuy")!, sku, more);
        Sell(Node.Get<Button>("ClosePanel/ContentPanel/BtnBuy")!, sku, more);
        if (sku != null) Node.Write("ClosePanel/ContentPanel/BtnBuy/Text", "ONLY " + sku.PriceText);
        MonoFun_Slot.CreatePurchaseBenefits(sku, Node.Find("ClosePanel"));
        var most = ScratchCard.BaseCoins * QMConfig.Instant.GetIntValue(0, ScratchCard.Key, "MaxValue");
        Node.Write("ContentPanel/Text", $"Win up to {Utilities.ThousandSeparatorNumber(most)} coins!");
        Node.Write("ClosePanel/ContentPanel/CoinsText", most);
        Node.OnTap("ContentPanel/CloseBtn", () => AskAgain(true));
        Node.OnTap("ClosePanel/ContentPanel/BtnClose", Close);
    }

    void AskAgain(bool asks)
    {
        Fade.Switch(Node.Find("ClosePanel"), asks);
        Fade.Switch(Node.Find("ContentPanel"), !asks);
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (!this.Exists()) return;
        // The purchase may have come from the second panel, so the card is brought back before it
        // is rubbed.
        AskAgain(false);
        Node.Switch("ContentPanel/BtnBuy", false);
        Node.Switch("ContentPanel/CloseBtn", false);
        controller.Scratch([], Close);
    }

    protected override void Gone()
    {
        base.Gone();
        if (Stage.Root.Destroyed) return;
        // The waiting action must hear of the end on either way out: a purchase hands it to
        // OnSuccessed, and a refusal ends it here.
        if (buyed) SlotEventPoint.OnSuccessed(sku!, onGroupEndEvent);
        else onGroupEndEvent?.onEnd();
    }
}
