using Game.Dialogs;

namespace Game.Slots.Runtime;

/// <summary>The way from a machine to the lobby, a service of the stage.</summary>
/// <param name="toLobby">Gets who asks.</param>
public sealed class SceneExchange(Action<string> toLobby)
{
    public static void ToLobby(string asker) =>
        Stage.Current.Service(static () =>
            new SceneExchange(static _ => DialogManagerInstance.OpenSceneExchange(null, null, "Lobby"))).Go(asker);

    void Go(string asker) => toLobby(asker);
}
