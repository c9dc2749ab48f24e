using Engine.Controls;

namespace Game.Dialogs;

/// <summary>The terms, to accept or to decline. Either way the question is answered.</summary>
public sealed class GDPR2Dialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button BtnAccept = null!;
    [Child("ContentPanel/BtnCancel")] Button BtnDecline = null!;

    public override void InitUI()
    {
        base.InitUI();
        BtnAccept.Clicked.Add(() => Answer(true));
        BtnDecline.Clicked.Add(() => Answer(false));
    }

    void Answer(bool granted)
    {
        GDPR.IsGdprGranted = granted;
        DialogManager.Close<GDPR1Dialog>();
        Close();
    }
}
