using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>Explains the boosters of the centre, and leads to them in the shop.</summary>
public sealed class LobbyBottomCollectTipDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept",
            () => MonoFun_Slot.OpenShopWithAction(Node, "BtnAccept", Close, onClick: true, btnMessageType: "Boosters"),
                repeat: false);
    }
}
