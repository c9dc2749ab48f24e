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
        MonoFun_Slot.OpenShopWithAction(Node.Parent!, Node.Name, onClick: true, btnMessageType: page);
    });
}
