using Game.Actions;
using Game.Actions.Activities;

namespace Game.Shop.Offers;

/// <summary>The offer for a player's first purchase, and for early access to a machine.</summary>
public sealed class OneTimeOfferDialog() : OfferDialog("OneTimeOffer")
{
    public override void InitUI()
    {
        base.InitUI();
        if (sku == null) return;
        MonoFun.FindTextAndSetText(Node, "ContentPanel/BtnAccept/Text", "ONLY " + sku.PriceText);
        ShowLucky();
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", static () =>
        {
            CloudReport.SendEventLog("af_purchase_pack1");
            AdjustEventConstants.PurchasePackage();
        });
    }

    /// <summary>Lucky times begin and end while the offer is open.</summary>
    void ShowLucky()
    {
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/LuckyPanel",
            ActivityDataManager.Instance.GetCheckLevel("LuckyTimes"));
        this.After(1, ShowLucky);
    }

    protected override DateTime? Begin()
    {
        Stage.Bus.Send(BtnDeal.SetDealTime);
        return base.Begin();
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        LobbyCarouselAdsMgr.Instance.RemoveOneTimeOfferAd();
    }
}
