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
