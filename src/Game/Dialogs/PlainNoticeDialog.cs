using Engine.Controls;

namespace Game.Dialogs;

/// <summary>A notice whose button closes it.</summary>
public class PlainNoticeDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button? BtnAccept = null;

    public override void InitUI()
    {
        base.InitUI();
        BtnAccept?.Clicked.Add(() => Close());
    }
}
