using System.Runtime.CompilerServices;
using Game.Actions.Activities;

namespace Game.Actions;

/// <summary>All banners of the run. One whose event doesn't hold stays, and is shown again when it does.</summary>
public sealed class LobbyCarouselAdsMgr
{
    public const string OnRefreshAdsMsg = "OnRefreshAdsMsg", RefreshCarouseAd = "RefreshCarouseAd";

    readonly List<CarouselAdItem> mCarouselAdItemList = [];

    LobbyCarouselAdsMgr() { }

    public static LobbyCarouselAdsMgr Instance => Singleton<LobbyCarouselAdsMgr>.getInstance();

    [ModuleInitializer]
    internal static void Register()
    {
        EventTable.Created.Add(50, "carousel ads", static e => Instance.AddCarouselAdEvent(e));
        ActivityTable.Event.Add(10, "carousel ads",
            static e => Instance.AddBundleAds(e.Event!, e.Entry, e.Node.GetAdBundle()));
        // Its banners have ended with it. By a part of their key those of another activity would go too.
        ActivityTable.Ended.Add(10, "carousel ads", static type => Stage.Current.Bus.Send(RefreshCarouseAd, type));
    }

    public void OnSignupResponse() => mCarouselAdItemList.Clear();

    public void AddCarouselAdEvent(QMEvent qmEvent)
    {
        AddCarouselAdEventDict(qmEvent);
        AddCarouselAdEventList(qmEvent);
    }

    public void AddCarouselAdEventDict(QMEvent? qmEvent)
    {
        if (qmEvent?.GetDictByKeyFromPara("carouselAd") is { } entry) AddCarouselAdItem(new(qmEvent, entry));
    }

    public void AddCarouselAdEventList(QMEvent? qmEvent)
    {
        foreach (var entry in qmEvent?.GetListByKeyFromPara("carouselAd")?.OfType<Dict>() ?? [])
            AddCarouselAdItem(new(qmEvent, entry));
    }

    /// <summary>The ads of a feature's event entry, with templates from the feature's ad bundle.</summary>
    public void AddBundleAds(QMEvent qmEvent, Dict eventEntry, string? bundle)
    {
        foreach (var entry in DictionaryUtil.GetListValue(eventEntry, "Para", "carouselAd")?.OfType<Dict>() ?? [])
        {
            var item = new CarouselAdItem(qmEvent, entry);
            if (item.UseBundle(bundle)) AddCarouselAdItem(item);
        }
    }

    /// <summary>Takes the place of the ad with the same key and position.</summary>
    public void AddCarouselAdItem(CarouselAdItem? item)
    {
        if (item is not { IsValid: true }) return;
        var at = mCarouselAdItemList.FindIndex(known => known.CarouselAdKey == item.CarouselAdKey
            && known.MyPosition == item.MyPosition);
        if (at >= 0) mCarouselAdItemList[at] = item;
        else mCarouselAdItemList.Add(item);
    }

    /// <summary>Removes every ad whose key contains the text.</summary>
    public void RemoveCarouselAdEventList(string? key)
    {
        if (string.IsNullOrEmpty(key)) return;
        mCarouselAdItemList.RemoveAll(item => item.CarouselAdKey.Contains(key, StringComparison.Ordinal));
        Stage.Current.Bus.Send(RefreshCarouseAd, key);
    }

    public void RemoveFirstPurchaseAds()
    {
        if (GroupConfig.hasBuyCoinPack) RemoveOffer("FirstPurchase");
    }

    public void RemoveOneTimeOfferAd()
    {
        if (GroupConfig.hasOneTimeOfferValue <= 1) RemoveOffer("OneTimeOfferAd");
    }

    void RemoveOffer(string key)
    {
        RemoveCarouselAdEventList(key);
        Stage.Current.Bus.Send(OnRefreshAdsMsg, key);
    }

    /// <summary>
    /// What can be shown at a position now, highest priority first. What the player can't enter yet comes last.
    /// </summary>
    public List<CarouselAdItem> GetCarouselAdItemByAdPos(int position) =>
        [.. mCarouselAdItemList.Where(item => item.MyPosition == position && item.CheckSatisfy)
            .OrderBy(static item => item.IsLocked).ThenByDescending(static item => item.Priority)];

    /// <summary>The ad rows in the lobby's list that have anything to show which the player can enter.</summary>
    public List<int> GetLobbyScrollRectAdUnitList() => [.. Enumerable.Range(1, 4)
        .Where(position => GetCarouselAdItemByAdPos(position) is [{ IsLocked: false }, ..])];

    public int GetLobbyScrollRectAdUnitCount() => GetLobbyScrollRectAdUnitList().Count;
}
