using System.Text.RegularExpressions;
using Engine.Controls;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Asking;

/// <summary>Asks for an e-mail address, and says what is wrong with it.</summary>
public abstract partial class EmailDialog : UIDialog
{
    Motion? _error;

    protected Node Panel => Node.Find("ContentPanel")!;

    public static bool IsAddress(string text) => text.Length <= 254 && Address().IsMatch(text);

    /// <summary>The address as typed, without the spaces around it; null when it is none.</summary>
    protected string? CheckInputText()
    {
        var text = Panel.Get<InputField>("InputField")!.Text.Trim();
        if (IsAddress(text)) return text;
        ShowError(text == "" ? "Enter your email please" : "Email format error");
        return null;
    }

    protected void ShowError(string text)
    {
        FindTextAndSetText(FindSceneObjectAndSetActive(Panel, "Error", true), "Text", text);
        _error?.Kill();
        _error = this.After(2.6, () => FindSceneObjectAndSetActive(Panel, "Error", false));
    }

    // A label of the domain is one run of characters: two runs that overlap would take for ever on a long wrong
    // address.
    [GeneratedRegex("""^(?(")(".+?(?<!\\)"@)|(([0-9a-zA-Z]((\.(?!\.))|[-!#\$%&'\*\+/=\?\^`\{\}\|~\w])*)(?<=[0-9a-zA-Z])@))"""
        + """(?(\[)(\[(\d{1,3}\.){3}\d{1,3}\])|(([0-9a-zA-Z][-\w]*\.)+[a-z0-9A-Z][\-a-z0-9A-Z]{0,22}[a-z0-9A-Z]))$""")]
    private static partial Regex Address();
}
