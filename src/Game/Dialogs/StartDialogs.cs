using Engine.Controls;
using Engine.Graphics;
using Engine.Screens;
using Game.Actions;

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

/// <summary>The terms to read again.</summary>
public sealed class GDPR3Dialog : PlainNoticeDialog;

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

/// <summary>Whether the program is new enough for its data. It always is: the server decides at sign-up.</summary>
public sealed class UpdateVersionMgr
{
    UpdateVersionMgr() { }

    public static UpdateVersionMgr Instance => Singleton<UpdateVersionMgr>.getInstance();

    public bool CheckVersionValid() => true;
}

/// <summary>
/// A notice before the lobby, all of it from the action that opens it: "ButtonAction" is what the button does, and its
/// parameters hold the texts. With "IsCloseButton" on, nothing closes it.
/// </summary>
public sealed class LoadingBeforeDialog : UIDialog
{
    [Child("ContentPanel/Title")] Label Title = null!;
    [Child("ContentPanel/Text")] Label ContentText = null!;
    [Child("ContentPanel/BtnAccept")] Button BtnOK = null!;
    [Child("ContentPanel/BtnAccept/Text")] Label ButtonText = null!;

    bool isCloseBtn;

    public override void InitUI()
    {
        base.InitUI();
        QMAction? action = null;
        if (qmAction is { } opener && DictionaryUtil.GetDictionaryValue(opener.para, "ButtonAction") is { } info)
        {
            action = QMActionManager.getInstance().CreateQMAction(info);
            action.eventID = opener.eventID;
            Title.Text = DictionaryUtil.GetDictStringByKey(action.para, "TitleText", Title.Text);
            ContentText.Text = DictionaryUtil.GetDictStringByKey(action.para, "ContentText", ContentText.Text);
            ButtonText.Text = DictionaryUtil.GetDictStringByKey(action.para, "ButtonText", ButtonText.Text).ToUpperInvariant();
            isCloseBtn = DictionaryUtil.GetBoolByKey(action.para, "IsCloseButton");
            if (BtnClose != null) BtnClose.Node.ActiveSelf = !isCloseBtn;
        }
        BtnOK.Clicked.Add(() =>
        {
            action?.SetOwnerName(BtnOK.Node.Name).SetOwner(BtnOK.Node).doAction();
            if (!isCloseBtn) Close();
        });
    }
}
