using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Ends the program with a sentence where no window can be opened: the window library only logs it, goes on without
/// one, and crashes.
/// </summary>
static unsafe partial class NoWindow
{
    /// <summary>Opens the library's window, or ends the program.</summary>
    public static void Unless(Action opens)
    {
        try
        {
            Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
            Raylib.SetTraceLogCallback(&Hear);
            opens();
            Raylib.SetTraceLogCallback(null);
            Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        }
        catch (DllNotFoundException)
        {
            End("The game can't open a window: its window library doesn't run on this computer.");
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* text, sbyte* values)
    {
        if (Fatal().IsMatch(Logging.GetLogMessage((nint)text, (nint)values)))
            End("The game can't open a window: it needs a graphics driver with OpenGL 3.3 or later.");
    }

    // The numbers say that there is no OpenGL, none of that version, or none that draws into a window.
    [GeneratedRegex("^GLFW: (Failed to initialize|Error: (65542|65543|65545) )")]
    private static partial Regex Fatal();

    [DoesNotReturn]
    static void End(string why)
    {
        LastWord.Say(why);
        Environment.Exit(1);
    }
}
