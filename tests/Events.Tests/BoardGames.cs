using Game.Dialogs;

namespace Events.Tests;

/// <summary>What the stories of the dice boards do alike.</summary>
static class BoardGames
{
    /// <summary>Reads an event's invitation, and spins until its dice are full.</summary>
    /// <param name="key">Of the event.</param>
    /// <param name="nearlyFill">Leaves two dice to go: the first calls the player.</param>
    public static void EarnDice(this PlayedGame game, string key, Action nearlyFill)
    {
        game.Do($"Open{key}Dialog", new() { ["Type"] = "Activity" });
        game.Meet(key + "ActivityDialog");
        game.CloseDialogs();
        nearlyFill();
        game.Enter();
        game.SpinUntil(() => game.Met.Contains(key + "DiceOverSpinCountDialog"));
        Assert.Contains(key + "StartDialog", game.Met);
        game.GoToLobby();
    }

    /// <summary>Meets a dialog without leaving the board.</summary>
    public static UIDialog Above(PlayedGame game, string name)
    {
        Until(game, () => game.Dialogs[^1].Node.Name == name);
        return game.Meet(name);
    }

    /// <summary>Answers what opens above the board meanwhile.</summary>
    public static void Until(PlayedGame game, Func<bool> condition) => game.Until(() =>
    {
        if (!condition() && game.Dialogs.Count > 1) game.Answer();
        return condition();
    });
}
