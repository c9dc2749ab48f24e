using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Resources;

namespace Game.Lobby;

/// <summary>A banner: a tap runs its event.</summary>
public class AdItemUI : Component
{
    [Child("Art")] MachineCardArt? art;

    public CarouselAdItem? mCarouselAdItem { get; private set; }

    /// <summary>Its event is over.</summary>
    public bool IsCanDeleteElement => mCarouselAdItem?.IsCanDelete != false;

    protected override void Created() => Get<Button>()?.Clicked.Add(OnClick);

    protected virtual void OnClick() => mCarouselAdItem?.DoAction();

    public virtual void SetConfigData(CarouselAdItem ad)
    {
        mCarouselAdItem = ad;
        if (DictionaryUtil.GetDictStringByKey(ad.para, "MachineConfigName") is { Length: > 0 } machine) art?.Show(MachineArt.Of(machine));
        if (ad.linkURL != "") ResourceManager.Instance.LoadResourceName(ad.linkURL, picture => MonoFun.SetImage_Texture(Node.Living()?.Get<Image>(), picture));
    }
}
