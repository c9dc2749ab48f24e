namespace Game.Platform;

/// <summary>Something about this computer that the player is told before the game signs up.</summary>
/// <param name="Button">The one way on.</param>
/// <param name="Then">Runs when the player has read it.</param>
public sealed record Trouble(string Title, string Text, string Button, Action Then)
{
    /// <summary>Nothing can be kept in a folder.</summary>
    public static Trouble Unsaved(string folder, Action then) => new("CAN’T START",
        $"Your game can’t be saved. Is the disk full, or is this folder closed to the game?\n{folder}", "TRY AGAIN",
        then);
}
