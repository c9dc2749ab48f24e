using Engine.Graphics;
using Game.Dialogs;

namespace Game.Lobby;

/// <summary>A machine was left in the middle of something, which was played to its end.</summary>
public sealed class PlayedOutDialog : PlainNoticeDialog
{
    [Child("ContentPanel/Title")] Label title = null!;
    [Child("ContentPanel/Text")] Label text = null!;

    public void Show(string machine, long coins) => (title.Text, text.Text) = (machine,
        $"You left in the middle of a win.\nIt has brought {Utilities.ThousandSeparatorNumber(coins)} coins.");
}
