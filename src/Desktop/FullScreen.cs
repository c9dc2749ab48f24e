using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>Lets the window fill its screen, and gives it back its place.</summary>
static unsafe partial class FullScreen
{
    /// <summary>For a key that the player has just pressed, so the window has the focus.</summary>
    public static void Toggle()
    {
        if (OperatingSystem.IsLinux())
        {
            AskManager();
            return;
        }
        Raylib.ToggleBorderlessWindowed();
        // It would stay above the window that the player turns to.
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    /// <summary>
    /// The window library only makes a window without a frame as large as the screen: it lies below the desktop's
    /// panels or stays in its tile, and some desktops never let it shrink again.
    /// </summary>
    static void AskManager()
    {
        const int clientMessage = 33, toggle = 2, fromProgram = 1, toManager = 1 << 19 | 1 << 20;
        var display = XOpenDisplay(0);
        if (display == 0) return;
        _ = XGetInputFocus(display, out var window, out _);
        var message = new Message
        {
            Type = clientMessage, Window = window, Format = 32, Kind = XInternAtom(display, "_NET_WM_STATE", 0),
            Action = toggle, State = XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", 0), Source = fromProgram,
        };
        _ = XSendEvent(display, XDefaultRootWindow(display), 0, toManager, &message);
        _ = XCloseDisplay(display);
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Message
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public nint Window;
        [FieldOffset(40)] public nint Kind;
        [FieldOffset(48)] public int Format;
        [FieldOffset(56)] public nint Action;
        [FieldOffset(64)] public nint State;
        [FieldOffset(80)] public nint Source;
    }

    const string X = "libX11.so.6";

    [LibraryImport(X)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(X)] private static partial int XCloseDisplay(nint display);
    [LibraryImport(X)] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(X)] private static partial int XGetInputFocus(nint display, out nint window, out int revert);
    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int existing);
    [LibraryImport(X)]
    private static partial int XSendEvent(nint display, nint window, int propagate, nint mask, Message* message);
}
