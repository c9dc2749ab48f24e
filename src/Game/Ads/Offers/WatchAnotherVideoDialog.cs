/*
 * Credits the coins while it is being set up, so its two buttons only decide how the player
 * leaves. Both ways pass through Collect, which lets the first one through and starts the coins'
 * flight.
 */
using System.Collections;
using Game.Actions;
using Game.Dialogs;

namespace Game.Ads.Offers;

/// <summary>Pays for a video as it opens, and offers one more.</summary>
public sealed class WatchAnotherVideoDialog : UIDialog
{
    const string placement = "WatchAnother", Coins = "ContentPanel/CoinsText";

    bool _left;

    public override void InitUI()
    {
        base.InitUI();
        var (coins, another) = (GroupConfig.levelData.adreward, AdUse.Offer(placement, null));
        Node.Write(Coins, coins);
        Node.Switch("ContentPanel/BtnAccept", another != null);
        // With the other button hidden, this one moves to x = 0.
        if (another == null) MonoFun.SetRectTransformPosX(Node.Find("ContentPanel/BtnAcceptCollect"), 0);
        Node.OnTap("ContentPanel/BtnAcceptCollect", Close);
        Node.OnTap("ContentPanel/BtnAccept", () => Run(WatchAnother()));
        AdManager.LogAdPlacementShow(placement, another);
        UserProfile.Instance.IncreaseBalance(coins, AddCoinType.awardvideo, showWaitingDailog: true);
    }

    public override void Close()
    {
        if (!Collect()) return;
        AddCloseOnClick(static () => SlotEventPoint.OnAdSpeicalRewards(null));
        base.Close();
    }

    bool Collect()
    {
        // A second tap, or a tap on the other button during the wait, ends here.
        if (_left) return false;
        _left = true;
        Node.FlyCoinsFrom(Coins);
        return true;
    }

    IEnumerator WatchAnother()
    {
        if (!Collect()) yield break;
        yield return Wait.Seconds(1.5f);
        // The override would return at once, since Collect has already set _left.
        base.Close();
        IRewardVideos.Current.Show(placement, Node);
    }
}
