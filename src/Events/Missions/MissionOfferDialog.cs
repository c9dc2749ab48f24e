using Events.Missions.Pass;

namespace Events.Missions;

/// <summary>Sells something of the missions, and closes when it has been bought.</summary>
public abstract class MissionOfferDialog : TradeUIDialog
{
    protected static MissionPassManager Pass => MissionPassManager.Instance;

    /// <summary>For a screen with one package: its coins and awards, and its button.</summary>
    protected void Offer(Sku? sku)
    {
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, sku, show: now =>
            AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(
                [new Dict { ["Type"] = "Coins", ["Count"] = now.finalCoins }, .. now.reward.Take(1)])));
        // The row below has only what the panel doesn't show.
        if (sku == null || PaymentManager.GetInstance.getSku(sku.name) is not { } rest) return;
        rest.reward.RemoveRange(0, Math.Min(1, rest.reward.Count));
        MonoFun_Slot.CreatePurchaseBenefits(rest, Node);
    }

    /// <summary>Fills the card at a place, from 1, of a screen with several packages.</summary>
    /// <param name="worth">The dollars that it would cost in the smallest packages.</param>
    protected void Offer(int place, Sku sku, string title, double worth, Dict paras)
    {
        if (Node.Find($"ContentPanel/BuyPanel/ItemPanel{place}") is not { } card) return;
        card.ActiveSelf = true;
        card.Write("Level", title);
        card.Write("OldPrice", worth > sku.price + 0.01 ? FormattableString.Invariant($"${worth:0.00}") : "");
        var goods = card.Get<PurChaseBenefits>("PurchaseBenefits")!;
        // The booster can be bought from here, and the packs stay on offer.
        goods.CanNotClose = true;
        goods.InitGoodsItem(sku, SkuType.MissionPass);
        Sell(card.Get<Button>("BtnBuy")!, sku, paras);
    }

    /// <summary>For what is offered from the player's place in the season.</summary>
    protected void CloseWithSeason()
    {
        var season = Pass.Season;
        Listen(MissionMsg.Season, () =>
        {
            if (Pass.Season != season) Close();
        });
    }

    protected static double WorthOfLevels(int levels) =>
        Pass.buyLevelList.FirstOrDefault() is { } smallest && MissionPassManager.SkuOf(smallest) is { } sku
            ? (double)sku.price * levels / Math.Max(1, DictionaryUtil.GetIntByKey(smallest, "lv")) : 0;

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (this.Exists()) Close();
    }
}
