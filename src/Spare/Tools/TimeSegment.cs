namespace Spare.Tools;

/// <summary>A stretch of time that goes on while the game is closed.</summary>
public sealed class TimeSegment
{
    /// <summary>Unix seconds at its start.</summary>
    public long systemTimeOnStart;

    /// <summary>Seconds since the device started, at the segment's start.</summary>
    public long systemRunTimeOnStart;
    public long countTime;
    public bool isInSegment = true;

    /// <summary>How often it was started.</summary>
    public long activeTimes;
}
