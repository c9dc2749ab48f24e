namespace Game.Platform;

/// <summary>Something that runs every frame until a moment of server time, and something that runs then.</summary>
public sealed class Notify(DateTime endTime, Action? endAction, Action? updataAction = null, string? notifyKey = null)
{
    public Action? endAction { get; } = endAction;
    public Action? updataAction { get; } = updataAction;
    public string? notifyKey { get; } = notifyKey;

    public bool isEnd(DateTime now) => endTime <= now;

    public DateTime GetDateTime() => endTime;
}
