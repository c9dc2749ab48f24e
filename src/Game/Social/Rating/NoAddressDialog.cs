using Game.Dialogs;

namespace Game.Social.Rating;

/// <summary>A button leads to a page or mailbox that this copy of the game hasn't been given.</summary>
public sealed class NoAddressDialog : PlainNoticeDialog
{
    /// <param name="what">Such as "store page".</param>
    public static void Show(string what) => DialogManager.OpenAtOnce<NoAddressDialog>(null,
        dialog => dialog.Node.Write("ContentPanel/Text", $"This copy of the game\nhas no {what}."));
}
