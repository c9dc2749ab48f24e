namespace Game.Core;

/// <summary>What was fixed at the first launch.</summary>
public sealed class LaunchInfoManager
{
    public static LaunchInfoManager Instant { get; } = new();

    /// <summary>The player's segment, 0 to 999.</summary>
    public int segementId { get; set; }
}
