using Engine.Controls;
using Game.Dialogs;

namespace Game.Dialogs;

/// <summary>Asks before the back key leaves the game.</summary>
public sealed class AndroidBackConfirmDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button stay = null!;
    [Child("ContentPanel/BtnCancel")] Button leave = null!;

    public override void InitUI()
    {
        BtnClose = stay; // The back key once more means no.
        base.InitUI();
        leave.Clicked.Add(() =>
        {
            Close();
            Device.Current.Leave();
        });
    }
}
