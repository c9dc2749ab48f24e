/*
 * Opens the dialog named in its field on a click, then plays the click sound and traces the icon;
 * subclasses change the name or the opening.
 */
using Engine.Controls;
using Game.Actions;
using Game.Audio;

namespace Game.Lobby;

/// <summary>Opens a dialog.</summary>
public class DialogButton : Component
{
    /// <summary>
    /// Read at the click, so subclasses may set it in Created.
    /// </summary>
    public string dialog = "";

    protected override void Created()
    {
        Get<Button>()?.Clicked.Add(() =>
        {
            Open();
            AudioEntity.Instance.PlayClickEffect();
            ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
        });
    }

    protected virtual void Open() => IDialogOpener.Current.Open(
        new(dialog, new QMAction().SetOwnerName(Node.Name), AtOnce: true) { Init = OnOpened });

    protected virtual void OnOpened(Component opened) { }
}
