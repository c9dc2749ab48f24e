using Engine.Controls;
using Game.Actions;
using Game.Audio;

namespace Game.Lobby;

/// <summary>Opens a dialog. Where the game has no such dialog, the button isn't there either.</summary>
public class DialogButton : Component
{
    public string dialog = "";

    protected override void Created()
    {
        if (!Templates.Has(dialog)) Node.ActiveSelf = false;
        Get<Button>()?.Clicked.Add(() =>
        {
            IDialogOpener.Current.Open(new(dialog, new QMAction().SetOwnerName(Node.Name), AtOnce: true) { Init = OnOpened });
            AudioEntity.Instance.PlayClickEffect();
            ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
        });
    }

    protected virtual void OnOpened(Component opened) { }
}

/// <summary>Opens the player's inbox, on its page of gifts.</summary>
public sealed class InboxButton : DialogButton
{
    public InboxButton() => dialog = "PersonalDetailDialog";

    protected override void OnOpened(Component opened) => Stage.Bus.Send("OnPersonalDetailBtnPressMsg", CommonBtnMessageType.PersonalGifts);
}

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
