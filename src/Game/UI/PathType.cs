namespace Game.UI;

/// <summary>The ways on which coins and gems fly.</summary>
public enum PathType
{
    /// <summary>To the coin balance.</summary>
    Position,
    Shop,
    Test,
    Custom,
    Gem,

    /// <summary>To the gem counter.</summary>
    GemPosition,
}
