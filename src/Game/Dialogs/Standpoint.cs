using Engine.Screens;
using Game.Actions;

namespace Game.Dialogs;

/// <summary>
/// Where the player is now. What he has asked for may take a moment, and mustn't cover what he has chosen since.
/// </summary>
public sealed class Standpoint
{
    readonly string _scene = Scenes.Of(Stage.Current).Name;
    readonly bool _rested = PlayContext.Rests();
    readonly UIDialog[] _dialogs = [.. DialogManager.Instance.Showing];

    /// <summary>
    /// Back on an older dialog, or on none, he has chosen nothing else, unless he has begun a spin. Nor has he chosen
    /// the picture that waits for an answer.
    /// </summary>
    public bool IsKept => Scenes.Of(Stage.Current).Name == _scene && (PlayContext.Rests() || !_rested)
        && DialogManager.Instance.Showing.All(shown => shown is WaitingDailogBase || _dialogs.Contains(shown));
}
