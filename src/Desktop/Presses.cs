using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Counts presses of the main mouse button as the system sees them. The window library tells only how the button stands
/// once a frame, and so misses a touchpad's tap, which is over within the frame. Of several notches of the wheel within
/// a frame it tells the last.
/// </summary>
static unsafe partial class Presses
{
    const int ButtonPress = 4, ButtonRelease = 5;

    static readonly Func<int> Counted = Choose();
    static int _hooked;
    static Vector2? _turned, _at;
    static delegate* unmanaged[Cdecl]<nint, ButtonEvent*, nint, int> _read;

    /// <summary>Presses since the last call.</summary>
    public static int Take() => Counted();

    /// <summary>
    /// Where on the window the main button went down or up since the last call, if the system tells: in slow frames the
    /// pointer has long gone on.
    /// </summary>
    public static Vector2? TakePlace()
    {
        var at = _at;
        _at = null;
        return at;
    }

    /// <summary>
    /// How far the wheel has turned by the last <see cref="Take"/> since the call before; null until the system has
    /// told of a turn, which not every one does.
    /// </summary>
    public static Vector2? TakeTurn()
    {
        var turned = _turned;
        if (turned != null) _turned = Vector2.Zero;
        return turned;
    }

    static Func<int> Choose()
    {
        try
        {
            return OperatingSystem.IsWindows() ? OfWindows() : OperatingSystem.IsMacOS() ? OfMac() : OfX();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            return static () => 0;
        }
    }

    /// <summary>The main button has gone down or up there.</summary>
    static void Note(bool pressed, int x, int y)
    {
        // A window manager may hold back the end of a short tap until the pointer has gone on.
        if (_hooked == 0) _at = new(x, y);
        if (pressed) _hooked++;
    }

    static Func<int> OfX()
    {
        var display = CurrentDisplay();
        if (display == 0) return static () => 0;
        _read = XESetWireToEvent(display, ButtonPress, &OnButton);
        _ = XESetWireToEvent(display, ButtonRelease, &OnButton);
        return static () => Interlocked.Exchange(ref _hooked, 0);
    }

    /// <summary>
    /// Reads a button's event for the window library, which forgets its place: over a remote desktop a tap and the
    /// pointer's way on may come at once.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnButton(nint display, ButtonEvent* button, nint wire)
    {
        var read = _read(display, button, wire);
        var pressed = button->Type == ButtonPress;
        if (button->Button == 1) Note(pressed, button->X, button->Y);
        if (!pressed) return read;
        var turn = button->Button switch
        {
            4 => Vector2.UnitY, 5 => -Vector2.UnitY, 6 => Vector2.UnitX, 7 => -Vector2.UnitX, _ => Vector2.Zero,
        };
        if (turn != default) _turned = turn + _turned.GetValueOrDefault();
        return read;
    }

    static Func<int> OfWindows()
    {
        _ = SetWindowSubclass((nint)Raylib.GetWindowHandle(), &OnMessage, 1, 0);
        return static () => Interlocked.Exchange(ref _hooked, 0);
    }

    [UnmanagedCallersOnly]
    static nint OnMessage(nint window, uint message, nint first, nint second, nuint id, nuint data)
    {
        const uint leftButtonDown = 0x201, leftButtonUp = 0x202, wheel = 0x20A, sidewaysWheel = 0x20E;
        if (message is leftButtonDown or leftButtonUp)
            Note(message == leftButtonDown, (short)second, (short)(second >> 16));
        // To the right is positive here.
        var notches = (short)(first >> 16) / 120f;
        if (message == wheel) _turned = new Vector2(0, notches) + _turned.GetValueOrDefault();
        if (message == sidewaysWheel) _turned = new Vector2(-notches, 0) + _turned.GetValueOrDefault();
        return DefSubclassProc(window, message, first, second);
    }

    static Func<int> OfMac()
    {
        const int wholeSession = 0, leftMouseDown = 1;
        var last = CGEventSourceCounterForEventType(wholeSession, leftMouseDown);
        return () =>
        {
            var before = last;
            last = CGEventSourceCounterForEventType(wholeSession, leftMouseDown);
            // They may be for other windows.
            return Raylib.IsCursorOnScreen() ? (int)(last - before) : 0;
        };
    }

    [StructLayout(LayoutKind.Explicit)]
    struct ButtonEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public int Button;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")] private static partial nint CurrentDisplay();

    [LibraryImport("libX11.so.6")]
    private static partial delegate* unmanaged[Cdecl]<nint, ButtonEvent*, nint, int> XESetWireToEvent(nint display,
        int number, delegate* unmanaged[Cdecl]<nint, ButtonEvent*, nint, int> reader);

    // By their numbers: not every version of this library has their names.
    [LibraryImport("comctl32", EntryPoint = "#410")]
    private static partial int SetWindowSubclass(nint window,
        delegate* unmanaged<nint, uint, nint, nint, nuint, nuint, nint> hook, nuint id, nuint data);

    [LibraryImport("comctl32", EntryPoint = "#413")]
    private static partial nint DefSubclassProc(nint window, uint message, nint first, nint second);

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int source, int type);
}
