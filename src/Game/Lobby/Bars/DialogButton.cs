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
            IDialogOpener.Current.Open(new(dialog, new QMAction().SetOwnerName(Node.Name),
                AtOnce: true) { Init = OnOpened });
            AudioEntity.Instance.PlayClickEffect();
            ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
        });
    }

    protected virtual void OnOpened(Component opened) { }
}
