namespace Game.Platform;

/// <summary>Where a banner stands.</summary>
public enum QMAdPosition { Bottom, Top, TopLeft, TopRight, BottomLeft, BottomRight }
