namespace Game.Dialogs;

/// <summary>Which named dialogs show, for features that ask before they show something themselves.</summary>
public sealed class UIDialogShowManager
{
    readonly Dictionary<string, bool> _showing = [];

    UIDialogShowManager() { }

    public static UIDialogShowManager Instance => Singleton<UIDialogShowManager>.getInstance();

    public bool GetIsShowing(string dialog) => _showing.GetValueOrDefault(dialog);
    public void SetIsShowing(string dialog, bool show) => _showing[dialog] = show;
}
