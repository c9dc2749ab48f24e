using Engine.Controls;
using Engine.Graphics;

namespace Game.Dialogs;

/// <summary>There is a newer version of the game; the button leads to it, where the game has a page.</summary>
public sealed class UpdateVersionDialog : UIDialog
{
    [Child("ContentPanel/Text")] Label text = null!;
    [Child("ContentPanel/BtnAccept")] Button accept = null!;
    [Child("ContentPanel/BtnAccept/Text")] Label acceptText = null!;

    public override void InitUI()
    {
        base.InitUI();
        accept.Clicked.Add(() => Close());
        if (QMConfig.Instant.GetAppURL() != "") return;
        (text.Text, acceptText.Text) = ("This one opens with the next version\nof the game.", "OK");
    }
}
