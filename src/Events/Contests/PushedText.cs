namespace Events.Contests;

/// <summary>
/// Takes the JSON text that pushes carry under one key; what can't be read is reported and dropped. Each user derives
/// its own, since a channel keeps one handler of a class.
/// </summary>
public abstract class PushedText(string key, string logName, Action<string> take) : KeepAliveHandler
{
    public void OnConnected() { }

    public void OnDisconnected() { }

    public void OnMessageReceive(Dict data)
    {
        if (data.GetValueOrDefault(key) is not string { Length: > 0 } text) return;
        try
        {
            take(text);
        }
        catch (Exception e) when (e is FormatException or OverflowException or System.Text.Json.JsonException)
        {
            CloudReport.LogCodeException($"{e}       {logName}: {text}");
        }
    }
}
