namespace Game.Dialogs;

/// <summary>A part of a dialog, with moves of its own, that can close it.</summary>
public abstract class DialogPart : PlayAnimationMono
{
    public virtual void OnInitUI() { }
    public virtual void RefreshUI() { }

    public void CloseDialog() => TestCloseRootDialog();

    /// <summary>Closes the dialog that it lies in.</summary>
    public void TestCloseRootDialog() => Node.GetAbove<UIDialog>()?.Close();
}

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

/// <summary>A part that wakes by itself.</summary>
public class NewUIDialogSubUI : DialogPart
{
    protected override void Created() => OnInitUI();
}
