using Game.Lobby;

namespace Events.HatCarnival;

/// <summary>The banner opens the booth with its rewards, which the plain action doesn't.</summary>
public sealed class HatCarnivalAd : AdItemUI
{
    protected override void OnClick() => HatCarnivalManager.Instance.OpenIndieGameMainPanelDialog();
}
