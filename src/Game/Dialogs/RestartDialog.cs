using Game.Audio;

namespace Game.Dialogs;

/// <summary>A dialog after which the game begins anew from the start-up screen.</summary>
public abstract class RestartDialog : UIDialog
{
    sealed class Held : HashSet<RestartDialog>;

    static Held Restarting => Stage.Current.Service(static () => new Held());

    /// <summary>Set when the game can go on after all.</summary>
    protected bool GoesOn { get; set; }

    protected static T? Shown<T>() where T : RestartDialog => Restarting.OfType<T>().FirstOrDefault();

    /// <summary>The game begins anew already: those that are open needn't see to that.</summary>
    internal static void Forget() => Restarting.Clear();

    public override void InitUI()
    {
        base.InitUI();
        Restarting.Add(this);
        // Else reels that will never land are heard again until the scene has gone.
        AddCloseOnClick(() =>
        {
            if (!GoesOn) AudioManager.GetInstance()?.StopAccompaniment();
        });
    }

    protected override void Gone()
    {
        base.Gone();
        if (Restarting.Remove(this) && !GoesOn && !Stage.Root.Destroyed) INotices.Current.LoadLoadingScene();
    }
}
