using Engine.Controls;

namespace Game.Profile.Editing;

/// <summary>Takes a new name. What stands in the field between edits is the name as it was accepted.</summary>
public sealed class PersonalNameInputField : Component
{
    [Child] InputField mInputField = null!;

    Action<string>? mValueChangeCallBack;

    /// <summary>Empty while none was accepted.</summary>
    public string InputName { get; set; } = "";

    protected override void Created()
    {
        Node.OnTap("BtnEdit", mInputField.Focus);
        // It can be confirmed as soon as there is one: the tap ends the editing.
        mInputField.Changed.Add(typed => mValueChangeCallBack?.Invoke(typed));
        mInputField.Ended.Add(EndValue);
        // Nobody should first learn from the saved name that some letters become stars.
        mInputField.Shows = static typed => ShieldLexiconManager.Instance.Clean(typed);
    }

    protected override void Started() => Hint(PersonalDetailManager.GetPlayerName());

    public void SetOnValueChangeCallBack(Action<string> callBack) => mValueChangeCallBack = callBack;

    public void EndValue(string value)
    {
        var name = ShieldLexiconManager.Instance.Clean(value);
        InputName = name == name.Trim() ? name : "";
        Hint(InputName == "" ? "Enter text..." : InputName);
        mInputField.Text = "";
        // The tap that ends the editing may be that on the button, which would close the window over a refused name.
        mValueChangeCallBack?.Invoke(InputName);
    }

    void Hint(string text) => Node.Write("Placeholder", text);
}
