namespace Game.Slots.Runtime;

/// <summary>The way from a machine to the lobby. Whoever changes scenes puts it in.</summary>
public static class SceneExchange
{
    /// <summary>Gets who asks.</summary>
    public static Action<string> ToLobby { get; set; } = static _ => { };
}
