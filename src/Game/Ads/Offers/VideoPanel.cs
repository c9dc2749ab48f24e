using Game.Actions;

namespace Game.Ads.Offers;

/// <summary>A button that offers a video for coins, as long as one may be watched.</summary>
public abstract class VideoPanel : Component
{
    Motion? _later;
    bool _withdrawn;

    /// <summary>Its name in the traces.</summary>
    protected abstract string placement { get; }

    bool Shows => Node.Find("Offer") is { ActiveSelf: true };

    /// <summary>What it offers now, if anything. A purchase doesn't take back what shows already.</summary>
    UseItem? Item => AdUse.Offer(AdUse.WatchAVideo, Node, Shows);

    protected override void Created()
    {
        Node.OnTap("Offer", Show);
        Listen<bool>(AdManager.RewardVideoEnalbe, ready =>
        {
            if (ready) Init();
            else Switch(false);
        });
        Listen("OnSceneInit", Init);
        Listen("LevelUpMag", Init);
    }

    protected override void Started() => Init();

    protected abstract string Write(long coins);

    /// <summary>It offers nothing any more, whatever happens, until its scene is built anew.</summary>
    protected void Withdraw()
    {
        _withdrawn = true;
        Switch(false);
    }

    void Init()
    {
        if (_withdrawn) return;
        var item = Item;
        if (item != null && !Shows) AdManager.LogAdPlacementShow(placement, item);
        Switch(item != null);
        if (item != null) Node.Write("Offer/Coins/Text", Write(GroupConfig.levelData.adreward));
        else if (AdManager.HeldBack is > 0 and var wait) _later = this.After(wait, Init);
    }

    void Switch(bool shows)
    {
        _later?.Kill();
        Node.Switch("Offer", shows);
    }

    protected virtual void Show()
    {
        var item = Item;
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
        Listen("PurchaseSuccessMsg", Withdraw);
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
