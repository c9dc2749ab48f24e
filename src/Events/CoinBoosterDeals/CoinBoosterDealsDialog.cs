using Engine.Animation;

namespace Events.CoinBoosterDeals;

/// <summary>The four deals side by side: taken, open or still locked. Each is a key to the chest.</summary>
public sealed class CoinBoosterDealsDialog : ShowingUIDialog
{
    const string Key = CoinBoosterDealsManager.Key;

    [Child("ContentPanel/Deals")] Animator[] mDealItemUIList = [];
    [Child("ContentPanel/TipPanel")] Slider keys = null!;

    readonly Claim _claim = new();
    int _round;

    public override void InitUI()
    {
        base.InitUI();
        Listen(CoinBoosterDealsManager.KeyFlyMag, SwitchItem);
        var items = CoinBoosterDealsManager.Items;
        if (items.Count != mDealItemUIList.Length)
        {
            Stage.Post(ForceClose);
            return;
        }
        foreach (var (i, panel) in mDealItemUIList.Index()) InitDealsItem(panel.Node, i, items[i]);
        CountdownText.Start(Node, "ContentPanel/Time/Text", FeatureShare.Time(QMConfig.Instant.GetDictionaryValue(Key),
            "EndTime") ?? default, Close, form: TimeForm.DaysUpper);
    }

    protected override void Started()
    {
        base.Started();
        _round = CoinBoosterDealsManager.Round;
        foreach (var (i, panel) in mDealItemUIList.Index())
            panel.Trigger(i < _round ? "done" : i == _round ? "doing" : "lock");
        ShowKeys();
    }

    void InitDealsItem(Node panel, int deal, Dict item)
    {
        if (PaymentManager.GetInstance.getSku(ShopManager.SkuOf(item)) is not { } sku) return;
        var (free, upTo) = (DictionaryUtil.GetBoolByKey(item, "IsFree"), CoinBoosterDealsManager.UpTo(deal));
        MonoFun.FindTextAndSetText(panel, "Badge/Text", Utilities.TestPercentString(upTo));
        MonoFun.FindTextAndSetText(panel, "CoinsText",
            Utilities.ThousandSeparatorNumber(PackageAmounts.Raised(sku.defaultCoins, upTo)));
        MonoFun.FindTextAndSetText(panel, "OldCoinsText", Utilities.ThousandSeparatorNumber(sku.defaultCoins));
        MonoFun.FindTextAndSetText(panel, "BtnAccept/Text", free ? "FREE" : sku.PriceText);
        MonoFun.FindSceneObjectAndSetActive(panel, "MoreBtn", !free);
        MonoFun.FindButtonAndSetOnClick(panel, "MoreBtn", () => ShopMoreDialog.Show(Goods.Of(sku)));
        MonoFun.FindButtonAndSetOnClick(panel, "BtnAccept", () =>
        {
            // The record is ahead of the panels while a deal is being shown.
            if (deal != _round || deal != CoinBoosterDealsManager.Round) return;
            if (free) TakeFree(deal, sku.defaultCoins);
            else PaymentManager.BuyCoins(sku, new Dict { ["source"] = Key });
        });
    }

    void TakeFree(int deal, long plain) =>
        _claim.Send(new Dict { ["receiveType"] = Key, ["mCoinBoosterRound"] = deal + 1L }, reply =>
        DialogManager.OpenAtOnce<CoinBoosterSelectDialog>(null,
            dialog => dialog.InitDialog(plain, CoinBoosterDealsManager.Drawn(deal), IsFree: true),
            () => Rewards.HandOver(reply, "CheckNewCardPackage", static () => CoinBoosterDealsManager.MoveOn(null))));

    void SwitchItem()
    {
        if (_round == CoinBoosterDealsManager.Round) return;
        var done = mDealItemUIList[_round];
        _round = CoinBoosterDealsManager.Round;
        done.Trigger("done");
        mDealItemUIList.ElementAtOrDefault(_round)?.Trigger("unlock");
        AudioEntity.Instance.PlayEffect("JackpotUnlock");
        new FlyBezier("CoinBoosterKey").CreateCoinBezierFrom(done.Node, keys.Node.Find("Chest"), null, 1);
        this.After(0.7, ShowKeys);
    }

    void ShowKeys()
    {
        keys.Value = (float)_round / mDealItemUIList.Length;
        MonoFun.FindTextAndSetText(keys.Node, "Text",
            FormattableString.Invariant($"{_round}/{mDealItemUIList.Length}"));
    }
}
