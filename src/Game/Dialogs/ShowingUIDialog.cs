namespace Game.Dialogs;

/// <summary>A window that wants the player's whole attention: nobody opens popups and notices unasked.</summary>
public class ShowingUIDialog : UIDialog
{
    /// <summary>
    /// One of them shows, whichever: don't disturb. Whether a certain window is open says
    /// <see cref="DialogManager.IsOpen{T}"/>.
    /// </summary>
    public static bool IsShowing =>
        DialogManager.Instance.Showing.Any(static dialog => dialog.Exists() && dialog.WantsQuiet);

    internal override bool WantsQuiet => true;
}
