namespace Events.Bingo;

/// <summary>Marks the button that arms a wild ball.</summary>
public sealed class BingoGameWildButtonStart : Component;
