using Engine.Controls;
using Game.Actions;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Asking;

/// <summary>Asks for an e-mail address, and says what is wrong with it.</summary>
public abstract class EmailDialog : UIDialog
{
    Motion? _error;

    protected Node Panel => Node.Find("ContentPanel")!;

    public override void InitUI()
    {
        base.InitUI();
        if (qmAction is { eventID: not "" and var question })
            AddCloseOnClick(() => new EventSeenRequest(question).Send());
    }

    /// <summary>The address as typed, without the spaces around it; null when it is none.</summary>
    protected string? CheckInputText()
    {
        var text = Panel.Get<InputField>("InputField")!.Text.Trim();
        if (EmailAddress.IsValid(text))
        {
            HideError();
            return text;
        }
        ShowError(text == "" ? "Enter your email please" : "Email format error");
        return null;
    }

    protected void ShowError(string text)
    {
        FindTextAndSetText(FindSceneObjectAndSetActive(Panel, "Error", true), "Text", text);
        _error?.Kill();
        _error = this.After(2.6, HideError);
    }

    void HideError() => FindSceneObjectAndSetActive(Panel, "Error", false);
}
