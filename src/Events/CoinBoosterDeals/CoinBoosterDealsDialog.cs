/*
 * Shows the chain of deals and lets the player take the next one, free or paid. The field _round
 * counts the deals that the screen shows as taken, while the manager's Round is what the record
 * says. Take starts a claim or a purchase; after the reveal the manager's MoveOn sends KeyFlyMag,
 * and OnKeyFlyMag brings _round up to the record and flies a key to the chest. Started relies on
 * the _round that InitUI sets.
 */
using Engine.Animation;

namespace Events.CoinBoosterDeals;

/// <summary>The four deals side by side: taken, open or still locked. Each is a key to the chest.</summary>
public sealed class CoinBoosterDealsDialog : ShowingUIDialog
{
    const string Key = CoinBoosterDealsManager.Key;

    [Child("ContentPanel/Deals")] CoinBoosterDealsItemUI[] mDealItemUIList = [];
    [Child("ContentPanel/TipPanel")] Slider keys = null!;
    [Child("ContentPanel/TipPanel/Chest")] Animator mBoxPlayAnimationMono = null!;

    readonly Claim _claim = new();

    /// <summary>The record is ahead of it while a deal is being shown.</summary>
    int _round;

    public override void InitUI()
    {
        base.InitUI();
        Listen(CoinBoosterDealsManager.KeyFlyMag, OnKeyFlyMag);
        if (CoinBoosterDealsManager.Items.Count != mDealItemUIList.Length)
        {
            Stage.Post(ForceClose);
            return;
        }
        _round = CoinBoosterDealsManager.Round;
        foreach (var deal in mDealItemUIList)
        {
            deal.InitDealsItem(_round);
            MonoFun.FindButtonAndSetOnClick(deal.Node, "BtnAccept", () => Take(deal));
        }
        CountdownText.Start(Node, "ContentPanel/Time/Text", FeatureShare.Time(QMConfig.Instant.GetDictionaryValue(Key),
            "EndTime") ?? default, () => LastCall.Close(this), form: TimeForm.DaysUpper);
    }

    protected override void Started()
    {
        base.Started();
        // With _round at 1 of four deals, the first plays "done", the second "doing" and the
        // others "lock".
        foreach (var (i, deal) in mDealItemUIList.Index())
            deal.Play(i < _round ? "done" : i == _round ? "doing" : "lock");
        ShowKeys();
    }

    void Take(CoinBoosterDealsItemUI deal)
    {
        // A paid deal that the server hasn't counted yet would be sold again.
        if (Purchased.IsUnbooked) return;
        // When the record is already ahead, a tap only brings the screen up to date and buys
        // nothing. Otherwise only the next deal passes, since mIndex counts from 1 and _round from
        // 0.
        if (_round != CoinBoosterDealsManager.Round) OnKeyFlyMag();
        else if (deal.mIndex != _round + 1 || deal.mySku is not { } sku) return;
        else if (deal.IsFree) TakeFree(_round, sku.defaultCoins);
        else PaymentManager.BuyCoins(sku, new Dict { ["source"] = Key });
    }

    /// <summary>
    /// The request counts deals from 1, so deal 0 sends 1. The reveal waits for the reply because
    /// it reads the drawn bonus from the record.
    /// </summary>
    void TakeFree(int deal, long plain) =>
        _claim.Send(new Dict { ["receiveType"] = Key, ["mCoinBoosterRound"] = deal + 1L }, reply =>
        DialogManager.OpenAtOnce<CoinBoosterSelectDialog>(null,
            dialog => dialog.InitDialog(deal, plain, IsFree: true),
            () => Rewards.HandOver(reply, "CheckNewCardPackage", static () => CoinBoosterDealsManager.MoveOn(null))));

    void OnKeyFlyMag()
    {
        // A repeated message, or one after a tap that has already caught up, ends here. It also
        // keeps _round a valid index below.
        if (_round >= CoinBoosterDealsManager.Round) return;
        var done = mDealItemUIList[_round];
        _round = CoinBoosterDealsManager.Round;
        foreach (var deal in mDealItemUIList) deal.InitDealsItem(_round);
        done.Play("done");
        // After the last deal there is no element at _round, so nothing is unlocked.
        mDealItemUIList.ElementAtOrDefault(_round)?.Play("unlock");
        AudioEntity.Instance.PlayEffect("JackpotUnlock");
        new FlyBezier("CoinBoosterKey").CreateCoinBezierFrom(done.Node, mBoxPlayAnimationMono.Node, null, 1);
        this.After(0.7, () =>
        {
            ShowKeys();
            // The last key opens the chest; earlier ones only shake it.
            mBoxPlayAnimationMono.Trigger(_round < mDealItemUIList.Length ? "hit" : "open");
        });
    }

    void ShowKeys()
    {
        keys.Value = (float)_round / mDealItemUIList.Length;
        keys.Node.Write("Text", FormattableString.Invariant($"{_round}/{mDealItemUIList.Length}"));
    }
}
