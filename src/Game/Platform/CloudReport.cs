using Game.Core;

namespace Game.Platform;

/// <summary>The event log.</summary>
public static class CloudReport
{
    /// <summary>Reports a caught error: its context, a colon and the text.</summary>
    public static void LogCodeException(string message, Dict? para = null) => Stage.Current.Report(new GameException(message), "game");

    public static void LogEvent(string eventName, Dict? para = null) { }

    public static void LogError(string eventName, Dict? para = null) { }

    public static void LogFireBase(string eventName) { }
}

public sealed class GameException(string message) : Exception(message);
