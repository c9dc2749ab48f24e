/*
 * Sends the notes of all methods but Log through Write, which checks their level against the
 * shared DEBUG_LEVEL and hands those that pass to the current log file.
 */
namespace Game.Core;

/// <summary>Notes for developers, in the game's log file, from a level on.</summary>
public static class DebuggerUtil
{
    public enum DebugLevel { ALL = 0, DEBUG = 1, INFO = 2, WARN = 3, EXCEPTION = 4, ERROR = 5, FATAL = 6, OFF = 100 }

    public static DebugLevel DEBUG_LEVEL { get; set; } = DebugLevel.ALL;

    /// <summary>Writes nothing.</summary>
    public static void Log(object? message) { }
    public static void LogInfo(object? message) => Write(DebugLevel.INFO, message);
    public static void LogWarning(object? message) => Write(DebugLevel.WARN, message);
    public static void LogException(Exception exception) => Write(DebugLevel.EXCEPTION, exception);
    public static void LogError(object? message) => Write(DebugLevel.ERROR, message);
    public static void LogFatal(object? message) => Write(DebugLevel.FATAL, message);

    static void Write(DebugLevel level, object? message)
    {
        // The threshold itself passes: at WARN (3), INFO (2) is dropped while WARN and ERROR (5)
        // are written; OFF (100) lies above FATAL (6), so nothing is.
        if (DEBUG_LEVEL <= level) LogFile.Current.Write($"{level} {message}");
    }
}
