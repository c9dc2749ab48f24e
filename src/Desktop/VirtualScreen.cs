using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// A screen in memory for tools and tests on Linux machines that have none. On others it does nothing.
/// </summary>
public sealed partial class VirtualScreen : IDisposable
{
    static readonly Lock Guard = new();
    static Process? _server;
    static int _users;
    static nint _display;
    bool _left;

    VirtualScreen()
    {
    }

    /// <summary>On Linux a window needs a display that answers: its library dies without one.</summary>
    public static bool Missing
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return false;
            try
            {
                // The connection stays open: a server begins anew when its last client leaves, and takes no others
                // meanwhile.
                if (_display == 0) _display = OpenDisplay(0);
            }
            catch (DllNotFoundException)
            {
                // A computer without X has no display either.
            }
            return _display == 0;
        }
    }

    /// <summary>
    /// Starts one if there is no display, and makes windows open there. It goes with the last who asked for it.
    /// </summary>
    public static VirtualScreen Ensure()
    {
        lock (Guard)
        {
            if (Missing) Start();
            _users++;
            return new VirtualScreen();
        }
    }

    static void Start()
    {
        // The server picks a free number itself and writes it down when it is ready.
        _server = Process.Start(new ProcessStartInfo("/bin/sh",
            ["-c", "exec Xvfb -displayfd 1 -screen 0 1920x1080x24 -nolisten tcp -noreset 2>/dev/null"])
        {
            RedirectStandardOutput = true,
        });
        // Also when the program ends without a Dispose, as it does where no window can be opened.
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => _server?.Kill();
        var number = _server?.StandardOutput.ReadLine();
        if (string.IsNullOrEmpty(number))
            throw new InvalidOperationException("No display, and no Xvfb to stand in for one");
        Tell(":" + number);
    }

    /// <summary>The window's library reads the environment of the process itself.</summary>
    static void Tell(string display)
    {
        if (SetVariable("DISPLAY", display, 1) != 0)
            throw new InvalidOperationException("The environment can't be changed");
        Environment.SetEnvironmentVariable("DISPLAY", display);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    public void Dispose()
    {
        lock (Guard)
        {
            if (_left) return;
            _left = true;
            if (--_users > 0 || _server == null) return;
            if (_display != 0) _ = CloseDisplay(_display);
            _display = 0;
            _server.Kill();
            _server.WaitForExit();
            _server.Dispose();
            _server = null;
            Tell("");
        }
    }
}
