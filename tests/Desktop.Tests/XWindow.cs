/*
 * Calls Xlib directly to do to one window what a window manager would, over a connection to the X
 * server that each instance opens for itself. Minimise and Restore first unmap or map the window
 * and then write its new state through Tell.
 */
using System.Runtime.InteropServices;

namespace Desktop.Tests;

/// <summary>Does to a window what a window manager does; the tests' screens have none.</summary>
sealed class XWindow(string screen, nint window)
{
    const int Shown = 1, Minimised = 3;

    readonly nint _display = XOpenDisplay(screen);

    public void Minimise()
    {
        XUnmapWindow(_display, window);
        Tell(Minimised);
    }

    public void Restore()
    {
        XMapWindow(_display, window);
        Tell(Shown);
    }

    /// <summary>From now on Alt and a press on the window move it, as on many desktops.</summary>
    public void TakeAltPresses()
    {
        // Xlib's Mod1Mask, ButtonPressMask and GrabModeAsync; the last lets pointer and keyboard
        // events go on during the grab.
        const int alt = 1 << 3, press = 1 << 2, atOnce = 1;
        XGrabButton(_display, 1, alt, window, 0, press, atOnce, atOnce, 0, 0);
        XSync(_display, 0);
    }

    void Tell(nint value)
    {
        var state = XInternAtom(_display, "WM_STATE", 0);
        // Format 32 takes C longs, hence nint; mode 0 replaces the old value, and the second
        // number, 0, names no icon window.
        XChangeProperty(_display, window, state, state, 32, 0, [value, 0], 2);
        // Xlib collects requests; this sends them and waits until the server has handled them.
        XSync(_display, 0);
    }

    const string X = "libX11.so.6";

    [DllImport(X)] static extern nint XOpenDisplay(string name);
    [DllImport(X)] static extern nint XInternAtom(nint display, string name, int existing);
    [DllImport(X)] static extern int XUnmapWindow(nint display, nint window);
    [DllImport(X)] static extern int XMapWindow(nint display, nint window);
    [DllImport(X)] static extern int XSync(nint display, int discard);
    [DllImport(X)]
    static extern int XGrabButton(nint display, uint button, uint keys, nint window, int owned, uint events,
        int pointerMode, int keyboardMode, nint confined, nint cursor);
    [DllImport(X)]
    static extern int XChangeProperty(nint display, nint window, nint property, nint type, int format, int mode,
        nint[] data, int count);
}
