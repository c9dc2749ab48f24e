using Game.Actions;

namespace Game.Lobby;

/// <summary>The same offer as a banner of the lobby; a tap on it opens the dialog.</summary>
public sealed class LevelBundleAdItemUI : AdItemUI
{
    /// <summary>Its event may still wait in the queue of a level-up.</summary>
    protected override void OnClick()
    {
        mCarouselAdItem?.ClearQMEventGroup();
        base.OnClick();
    }

    public override void SetConfigData(CarouselAdItem ad)
    {
        base.SetConfigData(ad);
        Get<LevelBundleUI>()?.OnLevelBundle(ad.para, ad.eventID ?? "", ad.CarouselAdKey);
    }
}
