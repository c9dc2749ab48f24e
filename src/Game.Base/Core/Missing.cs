namespace Game.Core;

/// <summary>
/// A dialog, action or condition was asked for by name, and there is none. A player's game goes on without it, since
/// the server may know more than this version does; tests and tours listen, and call it an error.
/// </summary>
public sealed class Missing
{
    public static Missing Of(Stage stage) => stage.Service(static () => new Missing());

    /// <summary>Hears the kind of thing and its name.</summary>
    public Action<string, string>? Listener { get; set; }

    public static void Dialog(string name) => Tell("dialog", name);
    public static void Action(string? name) => Tell("action", name);
    public static void Condition(string name) => Tell("condition", name);

    static void Tell(string kind, string? name)
    {
        if (Stage.Exists && !string.IsNullOrEmpty(name)) Of(Stage.Current).Listener?.Invoke(kind, name);
    }
}
