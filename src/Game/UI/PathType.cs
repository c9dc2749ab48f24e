namespace Game.UI;

/// <summary>What flies, and how.</summary>
public enum PathType
{
    /// <summary>Coins.</summary>
    Position,

    /// <summary>Coins that start large.</summary>
    Shop,
    Test,
    Custom,
    Gem,
    GemPosition,
}
