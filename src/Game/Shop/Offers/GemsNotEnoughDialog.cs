using Game.Dialogs;

namespace Game.Shop.Offers;

/// <summary>Something costs more gems than the player has; it leads to those of the shop.</summary>
public sealed class GemsNotEnoughDialog : UIDialog
{
    public static void Show() => DialogManager.OpenAtOnce<GemsNotEnoughDialog>();

    public override void InitUI()
    {
        base.InitUI();
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept",
            () => MonoFun_Slot.OpenShopWithAction(Node, "BuyBtn", Close, btnMessageType: "Gems"));
    }
}
