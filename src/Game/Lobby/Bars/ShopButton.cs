using Engine.Controls;
using Game.Audio;

namespace Game.Lobby;

/// <summary>Opens the shop on one of its pages.</summary>
public sealed class ShopButton : Component
{
    public string page = "Credits";

    protected override void Created() => Get<Button>()?.Clicked.Add(() =>
    {
        AudioEntity.Instance.PlayClickEffect();
        // Only who has come for coins gets an offer on leaving.
        var coins = page == "Credits";
        if (coins) Stage.Bus.Send("OpenShop");
        MonoFun_Slot.OpenShopWithAction(Node.Parent!, Node.Name, onClick: coins, btnMessageType: page);
        if (coins) ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
    });
}
