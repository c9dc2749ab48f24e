namespace Game.Dialogs;

/// <summary>A dialog that keeps other features from showing their own popups and notices.</summary>
public class ShowingUIDialog : UIDialog
{
    sealed class Flag { public bool Showing; }

    /// <summary>One plain flag for all of them, which other screens set too: the first to go clears it.</summary>
    public static bool IsShowing
    {
        get => Stage.Current.Service(static () => new Flag()).Showing;
        set => Stage.Current.Service(static () => new Flag()).Showing = value;
    }

    public override void InitUI()
    {
        IsShowing = true;
        base.InitUI();
    }

    protected override void Gone()
    {
        base.Gone();
        IsShowing = false;
    }
}
