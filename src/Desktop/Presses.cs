using System.Numerics;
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
    static readonly Lock Gate = new();
    static readonly Func<int> Counted = Choose();
    static int _count;
    static Vector2? _turned, _at;

    /// <summary>
    /// Where on the window the button went down or up since the last <see cref="Take"/>, if the system tells: in slow
    /// frames the pointer has long gone on.
    /// </summary>
    public static Vector2? At
    {
        get
        {
            lock (Gate) return _at is { } at ? at - Raylib.GetWindowPosition() : null;
        }
    }

    /// <summary>Presses since the last call, anywhere on the screen.</summary>
    public static int Take() => Counted();

    /// <summary>
    /// How far the wheel has turned by the last <see cref="Take"/> since the call before; null until the system has
    /// told of a turn, which not every one does.
    /// </summary>
    public static Vector2? TakeTurn()
    {
        lock (Gate)
        {
            var turned = _turned;
            if (turned != null) _turned = Vector2.Zero;
            return turned;
        }
    }

    static int TakeSeen()
    {
        lock (Gate)
        {
            var count = _count;
            (_count, _at) = (0, null);
            return count;
        }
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

    /// <summary>
    /// Raw events come to a connection of our own, so the window's aren't touched. They don't say where the pointer is:
    /// a thread that waits for them looks at once.
    /// </summary>
    static Func<int> OfX()
    {
        const int rawButtonPress = 15, rawButtonRelease = 16, allMasterDevices = 1;
        var (display, major, minor) = (XOpenDisplay(0), 2, 2);
        if (display == 0 || XIQueryVersion(display, &major, &minor) != 0) return static () => 0;
        var bits = 1 << rawButtonPress | 1 << rawButtonRelease;
        var mask = new EventMask { Device = allMasterDevices, Length = sizeof(int), Bits = &bits };
        _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        new Thread(() => Watch(display)) { IsBackground = true, Name = "presses" }.Start();
        return TakeSeen;
    }

    static void Watch(nint display)
    {
        const int genericEvent = 35, rawButtonPress = 15;
        const uint alt = 1 << 3, super = 1 << 6;
        var (happened, window, x, y, inside, held) = (new XEvent(), (nint)0, 0, 0, 0, 0u);
        var meaning = stackalloc byte[8];
        while (true)
        {
            _ = XNextEvent(display, &happened);
            if (happened.Type != genericEvent || XGetEventData(display, &happened) == 0) continue;
            var (button, isPress) = (happened.Raw->Button, happened.Raw->Kind == rawButtonPress);
            XFreeEventData(display, &happened);
            _ = XQueryPointer(display, XDefaultRootWindow(display), &window, &window, &x, &y, &inside, &inside, &held);
            // Raw events name the physical button; a left-handed mouse has them the other way round.
            if (button is < 1 or > 8 || XGetPointerMapping(display, meaning, 8) < button) continue;
            var turn = meaning[button - 1] switch
            {
                4 => Vector2.UnitY, 5 => -Vector2.UnitY, 6 => Vector2.UnitX, 7 => -Vector2.UnitX, _ => Vector2.Zero,
            };
            // With Alt or the Windows key the desktop moves the window, which never sees that press.
            var isOurs = meaning[button - 1] == 1 && (held & (alt | super)) == 0;
            lock (Gate)
            {
                if (isOurs) _at = new(x, y);
                if (isOurs && isPress) _count++;
                if (isPress && turn != default) _turned = turn + _turned.GetValueOrDefault();
            }
        }
    }

    static Func<int> OfWindows()
    {
        _ = SetWindowSubclass((nint)Raylib.GetWindowHandle(), &OnMessage, 1, 0);
        return TakeSeen;
    }

    [UnmanagedCallersOnly]
    static nint OnMessage(nint window, uint message, nint first, nint second, nuint id, nuint data)
    {
        const uint leftButtonDown = 0x201, wheel = 0x20A, sidewaysWheel = 0x20E;
        if (message == leftButtonDown) _count++;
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
            return (int)(last - before);
        };
    }

    struct EventMask
    {
        public int Device, Length;
        public int* Bits;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct XEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(48)] public RawEvent* Raw;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct RawEvent
    {
        [FieldOffset(36)] public int Kind;
        [FieldOffset(56)] public int Button;
    }

    const string X = "libX11.so.6", Xi = "libXi.so.6";

    [LibraryImport(X)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(X)] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(X)]
    private static partial int XQueryPointer(nint display, nint root, nint* itsRoot, nint* child, int* rootX,
        int* rootY, int* x, int* y, uint* held);
    [LibraryImport(X)] private static partial int XNextEvent(nint display, XEvent* happened);
    [LibraryImport(X)] private static partial int XGetEventData(nint display, XEvent* happened);
    [LibraryImport(X)] private static partial void XFreeEventData(nint display, XEvent* happened);
    [LibraryImport(X)] private static partial int XGetPointerMapping(nint display, byte* meaning, int count);
    [LibraryImport(Xi)] private static partial int XIQueryVersion(nint display, int* major, int* minor);
    [LibraryImport(Xi)] private static partial int XISelectEvents(nint display, nint window, EventMask* masks,
        int count);

    // By their numbers: not every version of this library has their names.
    [LibraryImport("comctl32", EntryPoint = "#410")]
    private static partial int SetWindowSubclass(nint window,
        delegate* unmanaged<nint, uint, nint, nint, nuint, nuint, nint> hook, nuint id, nuint data);

    [LibraryImport("comctl32", EntryPoint = "#413")]
    private static partial nint DefSubclassProc(nint window, uint message, nint first, nint second);

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int source, int type);
}
