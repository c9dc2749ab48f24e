using System.Collections;
using System.Numerics;
using Engine.Graphics;
using Game.Actions;
using Game.Resources;

namespace Game.Lobby;

/// <summary>The banners of one position: they follow each other to the left, with a dot for each.</summary>
public sealed class CarouselAdUnitItem : LoopCardScrollItemUI
{
    [Child("Strip")] Node adItemUIParent = null!;
    [Child("Dots")] Node indexPointParent = null!;
    [Child("Dots/Dot")] Node pointPrefab = null!;

    readonly List<AdItemUI> AdItemUIList = [];
    int _shown;

    /// <summary>Seconds for a slide, and between two.</summary>
    public float MoveTime = 0.6f, RestTime = 3;

    public int adsPostion { get; private set; } = -1;

    protected override void Created() => Listen<string>(LobbyCarouselAdsMgr.RefreshCarouseAd, RefreshCarouseAd);
    protected override void Shown() => Run(MainCoroutine());

    public override void RefreshUI(LoopCardScrollItem[] entries, int index)
    {
        adsPostion = ((CarouselAdLoopCardScrollItem)entries[0]).nPostion;
        Build();
    }

    void Build()
    {
        foreach (var banner in AdItemUIList) banner.Node.Destroy();
        AdItemUIList.Clear();
        foreach (var ad in LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(adsPostion))
        {
            if (Load(ad) is not { } node) continue;
            adItemUIParent.Add(node).Stretch();
            var banner = node.GetOrAdd<AdItemUI>();
            banner.SetConfigData(ad);
            AdItemUIList.Add(banner);
        }
        _shown = 0;
        ModifyPosition(0);
        ShowDots();
    }

    static Node? Load(CarouselAdItem ad) =>
        (ad.AssetBundlePath != "" ? ResourceManager.LoadFromBundleAndInstantiate(ad.AssetBundlePath, ad.BundleName) : null)
        ?? (Templates.Has(ad.Prefab) ? Templates.Load(ad.Prefab) : null);

    IEnumerator MainCoroutine()
    {
        while (true)
        {
            yield return Wait.Seconds(RestTime);
            if (CheckDeleteElements())
            {
                Stage.Bus.Send("RefreshAds");
                yield break;
            }
            if (AdItemUIList.Count < 2) continue;
            for (float part = 0; part < 1; part += Clock.Step / MoveTime)
            {
                ModifyPosition(ActionCurve.EaseInOutCubic.At(part));
                yield return null;
            }
            _shown = (_shown + 1) % AdItemUIList.Count;
            ModifyPosition(0);
            ShowDots();
        }
    }

    /// <summary>Takes banners away whose time is over. True when none is left.</summary>
    bool CheckDeleteElements()
    {
        var gone = AdItemUIList.RemoveAll(static banner =>
        {
            if (!banner.IsCanDeleteElement) return false;
            banner.Node.Destroy();
            return true;
        });
        if (gone > 0)
        {
            _shown = 0;
            ModifyPosition(0);
            ShowDots();
        }
        return AdItemUIList.Count == 0;
    }

    void RefreshCarouseAd(string key)
    {
        if (AdItemUIList.Exists(banner => banner.mCarouselAdItem?.CarouselAdKey.Contains(key, StringComparison.Ordinal) == true)) Build();
    }

    /// <summary>The one in view fills the strip; the next ones wait to its right.</summary>
    void ModifyPosition(float moved)
    {
        for (var i = 0; i < AdItemUIList.Count; i++)
        {
            var place = (i - _shown + AdItemUIList.Count) % AdItemUIList.Count - moved;
            AdItemUIList[i].Node.SetAnchors(new Vector2(place, 0), new Vector2(place + 1, 1));
            AdItemUIList[i].Node.ActiveSelf = place is > -1 and < 1;
        }
    }

    void ShowDots()
    {
        indexPointParent.ActiveSelf = AdItemUIList.Count > 1;
        while (indexPointParent.Children.Count < AdItemUIList.Count) indexPointParent.Add(Copy.Of(pointPrefab));
        for (var i = 0; i < indexPointParent.Children.Count; i++)
        {
            var dot = indexPointParent.Children[i];
            dot.ActiveSelf = i < AdItemUIList.Count;
            if (dot.Get<Image>() is { } image) image.Alpha = i == _shown ? 1 : 0.35f;
        }
    }
}
