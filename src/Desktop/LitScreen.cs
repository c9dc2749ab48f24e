using System.Diagnostics;
using System.Runtime.InteropServices;
using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>
/// Keeps the screen from going dark, which the window library does only for windows that fill it in the library's own
/// way. Whatever happens to the program, the system forgets the wish with it.
/// </summary>
public static partial class LitScreen
{
    static IDisposable? _wish;

    public static void Keep(bool lit)
    {
        if (lit == (_wish != null)) return;
        _wish?.Dispose();
        _wish = !lit ? null : OperatingSystem.IsWindows() ? new OfWindows()
            : OperatingSystem.IsMacOS() ? new OfMac() : new OfLinux();
    }

    /// <summary>
    /// Desktops are asked over their message bus, and bare X servers by an extension of theirs. Both let go when the
    /// connection ends.
    /// </summary>
    sealed partial class OfLinux : IDisposable
    {
        /// <summary>What all this needs is loaded meanwhile, which takes longer than a frame.</summary>
        readonly Task<(DBusConnection? Bus, nint Display)> _asked = Task.Run(Ask);

        static (DBusConnection?, nint) Ask()
        {
            var bus = DBusAddress.Session is { } address ? new DBusConnection(address) : null;
            if (bus != null) _ = AskDesktop(bus);
            return (bus, AskServer());
        }

        static nint AskServer()
        {
            nint display = 0;
            try
            {
                display = XOpenDisplay(0);
                if (display == 0) return 0;
                // XWayland lacks it, and the library would say so on the terminal.
                if (XScreenSaverQueryExtension(display, out _, out _) != 0) XScreenSaverSuspend(display, 1);
                _ = XFlush(display);
            }
            catch (DllNotFoundException)
            {
                // Most desktops need no more than the bus.
            }
            return display;
        }

        /// <summary>Some don't answer: the failure ends with the task.</summary>
        static async Task AskDesktop(DBusConnection bus)
        {
            await bus.ConnectAsync().ConfigureAwait(false);
            await bus.CallMethodAsync(Wish(bus)).ConfigureAwait(false);
        }

        static MessageBuffer Wish(DBusConnection bus)
        {
            const string saver = "org.freedesktop.ScreenSaver";
            using var writer = bus.GetMessageWriter();
            writer.WriteMethodCallHeader(saver, "/org/freedesktop/ScreenSaver", saver, "Inhibit", "ss");
            writer.WriteString("Brixa Casino");
            writer.WriteString("The reels turn by themselves");
            return writer.CreateMessage();
        }

        public void Dispose() => _asked.ContinueWith(static asked =>
        {
            var (bus, display) = asked.Result;
            bus?.Dispose();
            if (display != 0) _ = XCloseDisplay(display);
        }, TaskScheduler.Default);

        [LibraryImport("libX11.so.6")] private static partial nint XOpenDisplay(nint name);
        [LibraryImport("libX11.so.6")] private static partial int XFlush(nint display);
        [LibraryImport("libX11.so.6")] private static partial int XCloseDisplay(nint display);
        [LibraryImport("libXss.so.1")] private static partial void XScreenSaverSuspend(nint display, int suspended);
        [LibraryImport("libXss.so.1")]
        private static partial int XScreenSaverQueryExtension(nint display, out int events, out int errors);
    }

    sealed partial class OfWindows : IDisposable
    {
        const uint display = 2, untilChanged = 0x80000000;

        public OfWindows() => _ = SetThreadExecutionState(untilChanged | display);
        public void Dispose() => _ = SetThreadExecutionState(untilChanged);

        [LibraryImport("kernel32")] private static partial uint SetThreadExecutionState(uint state);
    }

    /// <summary>A tool of the system's that ends with this program.</summary>
    sealed class OfMac : IDisposable
    {
        readonly Process? _tool = Process.Start("caffeinate", ["-d", "-w", $"{Environment.ProcessId}"]);

        public void Dispose()
        {
            _tool?.Kill();
            _tool?.Dispose();
        }
    }
}
