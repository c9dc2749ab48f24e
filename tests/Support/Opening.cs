namespace Support;

/// <summary>One line of a story's list of dialogs.</summary>
/// <param name="Dialog">The name of its screen or class.</param>
/// <param name="Action">The action that opens it in the game; none opens it by its name.</param>
/// <param name="Para">The action's parameters as JSON, in which ' may stand for a double quote.</param>
public sealed record Opening(string Dialog, string Action = "", string Para = "{}")
{
    /// <summary>Brings about what the dialog shows, before it is opened.</summary>
    public Action<PlayedGame>? State { get; init; }

    /// <summary>In place of an action, for a dialog that code opens and fills.</summary>
    public Action<PlayedGame>? Open { get; init; }

    /// <summary>
    /// In place of tapping its buttons, where these would ask the server for what it hasn't promised.
    /// </summary>
    public Action<PlayedGame>? Leave { get; init; }

    public void Show(PlayedGame game)
    {
        State?.Invoke(game);
        game.CloseDialogs();
        var para = (Dict)Json.Parse(Para.Replace('\'', '"'))!;
        if (Action == "") para["DialogName"] = Dialog;
        if (Open != null) Open(game);
        else game.Do(Action == "" ? "OpenDialog" : Action, para);
        game.Meet(Dialog);
        Leave?.Invoke(game);
        game.CloseDialogs();
        if (game.Scene == "Loading") game.EnterLobby();
    }
}
