using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>A screen in memory for tools and tests on Linux machines that have none. On others it does nothing.</summary>
public sealed partial class VirtualScreen : IDisposable
{
    Process? _server;

    /// <summary>On Linux a window needs a display, and its library dies without one.</summary>
    public static bool Missing => OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"));

    /// <summary>Starts one if there is no display, and makes the window open there.</summary>
    public static VirtualScreen Ensure()
    {
        var screen = new VirtualScreen();
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }) return screen;
        // The server picks a free number itself and writes it down when it is ready.
        var start = new ProcessStartInfo("/bin/sh", ["-c", "exec Xvfb -displayfd 1 -screen 0 1920x1080x24 -nolisten tcp 2>/dev/null"])
        {
            RedirectStandardOutput = true,
        };
        screen._server = Process.Start(start);
        var number = screen._server?.StandardOutput.ReadLine();
        if (string.IsNullOrEmpty(number)) throw new InvalidOperationException("No display, and no Xvfb to stand in for one");
        // The window's library reads the environment of the process itself.
        if (SetVariable("DISPLAY", ":" + number, 1) != 0) throw new InvalidOperationException("The environment can't be changed");
        Environment.SetEnvironmentVariable("DISPLAY", ":" + number);
        return screen;
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    public void Dispose()
    {
        if (_server is not { HasExited: false }) return;
        _server.Kill();
        _server.WaitForExit();
    }
}
