namespace Game.Platform;

/// <summary>Something about this computer that the player is told before the game signs up.</summary>
/// <param name="Button">The one way on.</param>
/// <param name="Then">Runs when the player has read it.</param>
public sealed record Trouble(string Title, string Text, string Button, Action Then);
