using Game.Actions;

namespace Game.Ads;

/// <summary>The configured placements of ads.</summary>
public sealed class AdUse : IRewardVideos
{
    public const string WatchAVideo = "WatchAVideo";

    /// <summary>A placement for the caller alone, who may change its action; none when it isn't configured.</summary>
    public static UseItem? GetUseItem(string name) =>
        QMConfig.Instant.GetDictionaryValue("AdUse", "UseItems", name) is { } entry ? new(name, entry) : null;

    /// <summary>The placement if it may be offered now, paying the level's reward for a video.</summary>
    /// <param name="shown">The player sees the offer already.</param>
    public static UseItem? Offer(string name, object? owner, bool shown = false)
    {
        if (GetUseItem(name) is not { } item || !item.Enable(shown)) return null;
        item.qmAction?.SetOwner(owner).Amount = GroupConfig.levelData.adreward;
        return item;
    }

    public bool IsSatisfy(string placement) => GetUseItem(placement)?.IsSatisfy() == true;

    public void Show(string placement, Node owner)
    {
        var item = Offer(placement, owner);
        AdManager.LogAdClick(placement, item);
        item?.Show();
    }
}
