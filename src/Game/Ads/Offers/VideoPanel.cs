using Game.Actions;

namespace Game.Ads.Offers;

/// <summary>A button that offers a video for coins, as long as one may be watched.</summary>
public abstract class VideoPanel : Component
{
    /// <summary>Its name in the traces.</summary>
    protected abstract string placement { get; }

    protected override void Created()
    {
        Node.OnTap("Offer", Show);
        Listen<bool>(AdManager.RewardVideoEnalbe, ready =>
        {
            if (ready) Init();
            else Hide();
        });
        Listen("OnSceneInit", Init);
        Listen("LevelUpMag", Init);
    }

    protected override void Started() => Init();

    protected abstract string Write(long coins);

    protected void Hide() => Node.Switch("Offer", false);

    void Init()
    {
        var item = AdUse.Offer(AdUse.WatchAVideo, Node);
        if (item != null && Node.Find("Offer") is { ActiveSelf: false }) AdManager.LogAdPlacementShow(placement, item);
        Node.Switch("Offer", item != null);
        if (item != null) Node.Write("Offer/Coins/Text", Write(GroupConfig.levelData.adreward));
        else if (AdManager.HeldBack is > 0 and var wait) this.After(wait, Init);
    }

    protected virtual void Show()
    {
        var item = AdUse.Offer(AdUse.WatchAVideo, Node);
        AdManager.LogAdClick(placement, item);
        if (item?.IsLoad() != true) SlotEventPoint.OnVideoOOPS();
        item?.triggerPoint = placement;
        item?.Show();
    }
}

/// <summary>The offer in the lobby.</summary>
public sealed class RewardPanel : VideoPanel
{
    protected override string placement => "LobbyReward";

    protected override void Created()
    {
        base.Created();
        Listen("PurchaseSuccessMsg", Hide);
    }

    protected override string Write(long coins) => Utilities.ThousandSeparatorNumber(coins);
}

/// <summary>The offer under the reels.</summary>
public sealed class ShowAdsPanel : VideoPanel
{
    protected override string placement => "MachineReward";

    protected override string Write(long coins) =>
        coins > 1_000_000_000 ? Utilities.AbbreviateNumber(coins) : Utilities.ThousandSeparatorNumber(coins);
}
