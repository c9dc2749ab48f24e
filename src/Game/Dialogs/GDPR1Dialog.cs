using Engine.Controls;

namespace Game.Dialogs;

/// <summary>Asks for consent to the privacy terms, before the first start in regions that require it.</summary>
public sealed class GDPR1Dialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button BtnAccept = null!;
    [Child("ContentPanel/BtnCancel")] Button BtnRead = null!;

    public override void InitUI()
    {
        base.InitUI();
        BtnAccept.Clicked.Add(() =>
        {
            GDPR.IsGdprGranted = true;
            Close();
        });
        BtnRead.Clicked.Add(() => DialogManagerInstance.OpenNormalDialog<GDPR2Dialog>(atOnce: true));
    }
}
