/*
 * Puts a trouble's title, message and button caption into the notice's labels, overwriting what
 * they held.
 */
using Engine.Graphics;

namespace Game.Dialogs;

/// <summary>Tells a <see cref="Trouble"/>.</summary>
public sealed class TroubleDialog : PlainNoticeDialog
{
    [Child("ContentPanel/Title")] Label title = null!;
    [Child("ContentPanel/Text")] Label text = null!;
    [Child("ContentPanel/BtnAccept")] Node button = null!;

    /// <summary>
    /// The caption's label is looked up beneath the button, so a button without one makes this
    /// throw.
    /// </summary>
    public void Show(Trouble trouble) =>
        (title.Text, text.Text, button.GetBelow<Label>()!.Text) = (trouble.Title, trouble.Text, trouble.Button);
}
