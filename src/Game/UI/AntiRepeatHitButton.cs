using Engine.Controls;

namespace Game.UI;

/// <summary>
/// Lets one click through and ignores the rest until it is reset, usually when the server has answered.
/// </summary>
public class AntiRepeatHitButton : Component
{
    [Set] Button? myButton;

    /// <summary>A click was let through and no reset has come since.</summary>
    public bool IsHitting { get; private set; }

    Button? Button => myButton ??= Get<Button>();

    public void AddListener(Action? clickCallback) => Button?.Clicked.Add(() => OnButtonClick(clickCallback));

    public void OnButtonClick(Action? clickCallback)
    {
        if (IsHitting) return;
        IsHitting = true;
        clickCallback?.Invoke();
    }

    public void ResetButtonStatus()
    {
        IsHitting = false;
        SetButtonInteractable(true);
    }

    public void SetButtonInteractable(bool flag)
    {
        if (Button is { } button) button.Interactable = flag;
    }
}
