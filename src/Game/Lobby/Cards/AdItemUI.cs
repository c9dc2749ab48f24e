using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Resources;

namespace Game.Lobby;

/// <summary>A banner: a tap runs its event. With a child "Time" it counts down to the event's end.</summary>
public class AdItemUI : Component
{
    [Child("Art")] MachineCardArt? art = null;

    public CarouselAdItem? mCarouselAdItem { get; private set; }

    protected override void Created()
    {
        Get<Button>()?.Clicked.Add(OnClick);
        MonoFun.FindButtonAndSetOnClick(Node, "Mask", QMCross.Update);
    }

    /// <summary>What "Time" counts down to.</summary>
    protected virtual DateTime End => mCarouselAdItem?.GetEndTime ?? DateTime.MaxValue;

    protected virtual void OnClick() => mCarouselAdItem?.DoAction();

    public virtual void SetConfigData(CarouselAdItem ad)
    {
        mCarouselAdItem = ad;
        if (DictionaryUtil.GetDictStringByKey(ad.para, "MachineConfigName") is { Length: > 0 } machine)
            art?.Show(MachineArt.Of(machine));
        if (ad.linkURL != "")
            ResourceManager.Instance.LoadResourceName(ad.linkURL,
                picture => MonoFun.SetImage_Texture(Node.Living()?.Get<Image>(), picture));
    }

    /// <summary>
    /// Starts the countdown, tells the level that opens the event, and covers a banner that needs a newer game.
    /// </summary>
    public virtual void StartSetDown()
    {
        if (mCarouselAdItem is not { } ad) return;
        // A lasting feature has an end too, which nobody will see.
        ad.isOpenTime = End < ServerTime.Now.AddYears(1) && Node.Find("Time") != null;
        MonoFun.FindSceneObjectAndSetActive(Node, "Time", ad.isOpenTime);
        if (ad.isOpenTime) CountdownText.Start(Node, "Time", End,
            () => Stage.Bus.Send(CarouselAdUnitItem.RefreshAds));
        if (ad.IsLocked) MonoFun.FindTextAndSetText(Node, "Play/Text", $"LEVEL {ad.mQmEvent!.FromLevel}");
        MonoFun.FindSceneObjectAndSetActive(Node, "Mask", MonoFun.IsOverVersion(ad.GetVersion));
    }

    /// <summary>
    /// A new banner under the parent, filling it: from the ad's bundle, else the built-in one of its name.
    /// </summary>
    public static AdItemUI? Make(CarouselAdItem ad, Node parent)
    {
        var node = ResourceManager.LoadFromBundleAndInstantiate(ad.AssetBundlePath, ad.BundleName)
            ?? (Templates.Has(ad.Prefab) ? Templates.Load(ad.Prefab) : null);
        if (node == null) return null;
        var banner = parent.Add(node).Stretch().GetOrAdd<AdItemUI>();
        banner.SetConfigData(ad);
        banner.StartSetDown();
        return banner;
    }
}
