/*
 * Gives the current stage one dialog provider that other code can reach: the first component
 * created puts itself in a holder the stage keeps, and its virtual methods do nothing unless a
 * subclass overrides them.
 */
using Game.Actions;

namespace Game.Dialogs;

/// <summary>
/// The handful of system dialogs that requests and managers need, whoever provides them. Lives across scenes.
/// </summary>
public class GameDialogManager : Component
{
    sealed class Holder { public GameDialogManager? Instance; }

    static Holder Held => Stage.Current.Service(static () => new Holder());

    public static GameDialogManager? Instance => Held.Instance.Living();

    protected override void Created()
    {
        // A second one removes its whole node and returns before registering, so the first stays
        // the instance.
        if (Instance != null)
        {
            Node.Destroy();
            return;
        }
        Held.Instance = this;
        Engine.Screens.Scenes.Of(Stage).Keep(Node);
    }

    public virtual void openWaitDialog(bool AutoQuit, float DisplayTime, object? owner = null) { }
    public virtual void closeWaitingDialog(object? owner = null) { }
    public virtual void OpenShowWatchAVideoDialog(IQMAction? qmAction, object? useItem, Action? onEnd) { }
    public virtual void OpenOOPSTDialog(object? baseRequest) { }
    public virtual void LoadLoadingScene() { }
}
