/*
 * Fills the dialog's labels and sets up its buttons in InitUI, from the parameters of the action
 * that opened it; without parameters the template stays as it is.
 */
using Engine.Controls;
using Engine.Graphics;
using Game.Dialogs;

namespace Game.Actions.Activities;

/// <summary>A notice whose texts and button come from the action that opened it.</summary>
public class ActivityDialog : UIDialog
{
    [Child("ContentPanel/Title")] protected Label? Title;
    [Child("ContentPanel/Text")] protected Label? Content;
    [Child("ContentPanel/BtnAccept")] protected Button? BtnAccept;
    [Child("ContentPanel/BtnAccept/Text")] protected Label? BtnAcceptText;

    /// <summary>
    /// These two values are the fallbacks for missing keys, so a subclass can set its own before
    /// InitUI runs.
    /// </summary>
    public bool hideClose;
    public bool closeWhenClickButton = true;

    public override void InitUI()
    {
        base.InitUI();
        if (qmAction?.para is not { } para) return;
        Set(BtnAcceptText, "ActionText", "OK");
        Set(Title, "TitleText", "NOTICE");
        Set(Content, "ContentText", "OK");
        hideClose = DictionaryUtil.GetBoolByKey(para, "HideClose", hideClose);
        if (BtnClose != null) BtnClose.Node.ActiveSelf = !hideClose;
        if (BtnAccept == null) return;
        closeWhenClickButton = DictionaryUtil.GetBoolByKey(para, "CloseWhenClickButton", closeWhenClickButton);
        if (DictionaryUtil.GetDictionaryValue(para, "ButtonAction") is { } info)
        {
            // The button's action is made now, not at the click, and carries on the event of the
            // action that opened the dialog.
            var action = QMActionManager.getInstance().CreateQMAction(info);
            action.eventID = qmAction.eventID;
            action.owner = BtnAccept.Node;
            BtnAccept.Clicked.Add(action.doAction);
        }
        // Without a ButtonAction this is all that a click does.
        if (closeWhenClickButton)
            BtnAccept.Clicked.Add(() =>
            {
                // Switched off first, so that no second click repeats the action while the dialog
                // closes.
                BtnAccept.Interactable = false;
                Close();
            });

        void Set(Label? label, string key, string otherwise)
        {
            if (label != null) label.Text = DictionaryUtil.GetDictStringByKey(para, key, otherwise);
        }
    }
}
