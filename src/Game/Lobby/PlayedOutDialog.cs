using Engine.Graphics;
using Game.Dialogs;

namespace Game.Lobby;

/// <summary>
/// A machine was left in the middle of something, which was played to its end; or a prize had not been shown.
/// </summary>
public sealed class PlayedOutDialog : PlainNoticeDialog
{
    [Child("ContentPanel/Title")] Label title = null!;
    [Child("ContentPanel/Text")] Label text = null!;

    /// <param name="machine">Empty for the prize of a new level or an event.</param>
    public void Show(string machine, long coins) => (title.Text, text.Text) = (machine == "" ? "YOUR PRIZE" : machine,
        $"You left {(machine == "" ? "before you had seen it" : "in the middle of a spin")}.\n"
            + $"You won {Utilities.ThousandSeparatorNumber(coins)} coins.");
}
