using Engine.Controls;
using Engine.Graphics;
using Game.Actions;

namespace Game.Dialogs;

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
            ButtonText.Text = DictionaryUtil.GetDictStringByKey(action.para, "ButtonText", ButtonText.Text)
                .ToUpperInvariant();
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
