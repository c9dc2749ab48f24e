namespace Game.Platform;

/// <summary>One reminder, as the platform gets it.</summary>
/// <param name="Flag">Its identity: a later one with the same flag takes its place.</param>
/// <param name="StartTime">Unix milliseconds.</param>
/// <param name="UserInfo">What the game learns when the player follows it.</param>
public sealed record AlarmElement(int Flag, int NotifyType, string Title, string Content, long StartTime,
    Dict UserInfo);
