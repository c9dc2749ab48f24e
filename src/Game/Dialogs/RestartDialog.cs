namespace Game.Dialogs;

/// <summary>A dialog after which the game begins anew from the start-up screen.</summary>
public abstract class RestartDialog : UIDialog
{
    /// <summary>Set when the game can go on after all.</summary>
    protected bool GoesOn { get; set; }

    protected override void Gone()
    {
        base.Gone();
        if (!GoesOn && !Stage.Root.Destroyed) INotices.Current.LoadLoadingScene();
    }
}
