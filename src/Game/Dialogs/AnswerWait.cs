using Engine.Screens;

namespace Game.Dialogs;

/// <summary>
/// The player has tapped for a window whose data the server has to send first. A waiting picture holds further taps.
/// When it has gone before the answer is there, he may go elsewhere, and nothing may open over what he has chosen then.
/// </summary>
public sealed class AnswerWait
{
    readonly (string Scene, UIDialog? Top) _tapped = Place;

    /// <param name="seconds">After which the picture goes by itself.</param>
    public AnswerWait(float seconds = 60) => INotices.Current.OpenWaiting(seconds, closesItself: true, this);

    /// <summary>The player is still where he has tapped.</summary>
    public bool Stays => Place == _tapped;

    /// <summary>
    /// The notices of requests lie above what the player has chosen. A window that has led on as it closed is still
    /// among those that show.
    /// </summary>
    static (string Scene, UIDialog? Top) Place => (Scenes.Of(Stage.Current).Name,
        DialogManager.Instance.Showing.LastOrDefault(static dialog => dialog.Exists()
            && dialog is { HasClosed: false, MUIDisplayState: not UIDisplayState.Showouting }
                and not (WaitingDailogBase or RestartDialog)));

    /// <summary>
    /// Takes the picture away. Open the window before that, or a dialog that waits for its turn comes first.
    /// </summary>
    public void End() => INotices.Current.CloseWaiting(this);
}
