namespace Game.Dialogs;

/// <summary>A part of a dialog that the dialog wakes, and that can close it.</summary>
public class UIDialogSubUI : PlayAnimationMono
{
    public void UIDialogAwake(UIDialog uiDialog)
    {
        OnInitAnimator();
        OnAwake();
    }

    public virtual void OnAwake() { }
    public virtual void OnInitUI() { }
    public virtual void RefreshUI() { }

    public void CloseDialog() => TestCloseRootDialog();

    /// <summary>Closes the dialog that it lies in.</summary>
    public void TestCloseRootDialog() => Node.GetAbove<UIDialog>()?.Close();
}

/// <summary>A part of a dialog that wakes by itself.</summary>
public class NewUIDialogSubUI : PlayAnimationMono
{
    protected override void Created() => OnInitUI();

    public virtual void OnInitUI() { }
    public virtual void RefreshUI() { }

    public void CloseDialog() => TestCloseRootDialog();

    /// <summary>Closes the dialog that it lies in.</summary>
    public void TestCloseRootDialog() => Node.GetAbove<UIDialog>()?.Close();
}
