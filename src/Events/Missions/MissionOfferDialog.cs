using Events.Missions.Pass;

namespace Events.Missions;

/// <summary>Sells something of the missions, and closes when it has been bought.</summary>
public abstract class MissionOfferDialog : TradeUIDialog
{
    protected static MissionPassManager Pass => MissionPassManager.Instance;

    /// <summary>For a screen with one package: its coins and awards, and its button.</summary>
    protected void Offer(Sku? sku)
    {
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, sku);
        if (sku == null) return;
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(
            [new Dict { ["Type"] = "Coins", ["Count"] = sku.finalCoins }, .. sku.reward.Take(1)]));
        MonoFun_Slot.CreatePurchaseBenefits(sku, Node);
    }

    /// <summary>Fills the card at a place, from 1, of a screen with several packages.</summary>
    protected void Offer(int place, Sku sku, string title, Dict paras)
    {
        if (Node.Find($"ContentPanel/BuyPanel/ItemPanel{place}") is not { } card) return;
        card.ActiveSelf = true;
        card.Write("Level", title);
        card.Write("Booster/Text", Booster.Stars.Duration(sku));
        Sell(card.Get<Button>("BtnBuy")!, sku, paras);
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (this.Exists()) Close();
    }
}
