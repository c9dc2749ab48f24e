namespace Events.Contests;

/// <summary>Takes the JSON text that pushes carry under one key. What can't be read is reported and dropped.</summary>
public sealed class PushedText(string key, string logName, Action<string> take) : KeepAliveHandler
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
