using System.Globalization;
using Game.Actions;
using Game.Dialogs;
using Game.Shop;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// The paid round after a free game: bought, or from its second showing on earned by a video. The cross asks once more.
/// </summary>
public abstract class SecondChanceDialog : TradeUIDialog
{
    const string Placement = "LotteryAndWheelReward";

    /// <summary>Ends after all that follows this dialog.</summary>
    protected QMEvent? onGroupEndEvent;

    protected bool isWatchedAd;

    Sku? _sku;
    Node? _benefits;
    bool isActiveAd;

    protected bool IsPaid => buyed || isWatchedAd;

    /// <summary>Sets the offer up.</summary>
    /// <param name="counter">Counts the showings.</param>
    /// <param name="source">What the server calls the video.</param>
    protected void Offer(string skuName, string priceFormat, string counter, string source)
    {
        var shown = AppStatistics.GetInstance();
        _sku = PaymentManager.GetInstance.getSku(skuName);
        isActiveAd = DictionaryUtil.GetBoolByKey(qmAction?.para, "isHourly") && shown.GetShowTime(counter) != 0
            && IRewardVideos.Current.IsSatisfy(Placement);
        shown.AddShowTime(counter);
        foreach (var path in new[] { "ContentPanel/BtnBuy", "CloseSurePanel/ContentPanel/BtnAccept" })
        {
            var price = priceFormat.Replace("{0}", _sku?.price.ToString(CultureInfo.InvariantCulture));
            FindTextAndSetText(Node, path + "/Text", isActiveAd ? "WATCH A VIDEO" : price);
            FindButtonAndSetOnClick(Node, path, Pay)!.Interactable = isActiveAd || _sku != null;
        }
        BtnClose = FindButtonAndSetOnClick(Node, "ContentPanel/BtnCloseSure",
            () => Fade.In(Node.Find("CloseSurePanel")));
        FindButtonAndSetOnClick(Node, "CloseSurePanel/ContentPanel/BtnCancel", Close);
        Listen<QMAction>("OnWatchLotteryAndWheelAdMsg", _ => OnWatched(source));
        if (!isActiveAd) _benefits = MonoFun_Slot.CreatePurchaseBenefits(_sku, Node.Find("ContentPanel"), scale: 0.8f,
            posX: 360)?.Node;
        // Beside the game there is room for two, and the button for the rest.
        _benefits?.Find("item3")?.DestroyNow();
        AddCloseOnClick(Follow);
    }

    /// <summary>Draws the result, and gives what a purchase or a video carries of it.</summary>
    protected abstract Dict Draw();

    /// <summary>The round is the player's.</summary>
    protected abstract void Play();

    /// <summary>Runs between the purchase's dialogs and the reward for videos.</summary>
    protected virtual void ShowExtras(Action done) => done();

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (this.Exists()) Unlock();
    }

    void OnWatched(string source)
    {
        if (IsPaid) return;
        BonusViews.ReportVideo(source, () =>
        {
            if (Destroyed || IsPaid) return;
            isWatchedAd = true;
            Unlock();
        }, Draw());
    }

    void Pay()
    {
        if (IsPaid) return;
        if (isActiveAd) BonusViews.ShowVideo(Placement, Node);
        else if (_sku != null) Buy(_sku, Draw());
    }

    void Unlock()
    {
        bResponseBackButton = false;
        foreach (var path in new[] { "CloseSurePanel", "ContentPanel/BtnCloseSure", "ContentPanel/BtnBuy" })
            Fade.Out(Node.Find(path));
        _benefits.Living()?.Destroy();
        Stage.Bus.Send(ShopMoreDialog.OnShopMoreDialogClose);
        Play();
    }

    void Follow()
    {
        if (buyed && _sku != null) SlotEventPoint.OnSuccessed(_sku, new QMEvent { OnComplete = End });
        else End();

        void End()
        {
            onGroupEndEvent?.onEnd();
            ShowExtras(() =>
            {
                if (isWatchedAd) SlotEventPoint.OnAdSpeicalRewards(null);
            });
        }
    }
}
