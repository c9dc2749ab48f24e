namespace Game.Dialogs;

/// <summary>A part that its dialog wakes. Nobody calls <see cref="DialogPart.OnInitUI"/> for it.</summary>
public class UIDialogSubUI : DialogPart
{
    public void UIDialogAwake(UIDialog uiDialog)
    {
        OnInitAnimator();
        OnAwake();
    }

    public virtual void OnAwake() { }
}
