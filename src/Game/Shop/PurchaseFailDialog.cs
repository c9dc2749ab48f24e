/*
 * Takes down the waiting notice as the dialog opens, and leaves the accept button only to close
 * it.
 */
using Engine.Controls;
using Game.Dialogs;

namespace Game.Shop;

/// <summary>A purchase has failed.</summary>
public class PurchaseFailDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button accept = null!;

    public override void InitUI()
    {
        base.InitUI();
        INotices.Current.CloseWaiting();
        accept.Clicked.Add(Close);
    }
}
