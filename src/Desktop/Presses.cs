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
    static readonly Func<int> Counted = Choose();
    static int _hooked;
    static Vector2? _turned;

    /// <summary>Where on the screen a button last went down or up, packed into one number; 0 for nowhere.</summary>
    static long _at;

    /// <summary>Presses since the last call, anywhere on the screen.</summary>
    public static int Take() => Counted();

    /// <summary>
    /// Where on the window a button went down or up since the last call, if the system tells: in slow frames the
    /// pointer has long gone on.
    /// </summary>
    public static Vector2? TakePlace() => Interlocked.Exchange(ref _at, 0) is not 0 and var at
        ? new Vector2((int)at, (int)(at >> 32)) - Raylib.GetWindowPosition() : null;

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

    /// <summary>Raw events come to a connection of our own, so the window's aren't touched.</summary>
    static nint Listen(int events)
    {
        const int allMasterDevices = 1;
        var (display, major, minor) = (XOpenDisplay(0), 2, 2);
        if (display == 0 || XIQueryVersion(display, &major, &minor) != 0) return 0;
        var mask = new EventMask { Device = allMasterDevices, Length = sizeof(int), Bits = &events };
        _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        return display;
    }

    /// <summary>The events don't say where the pointer is, so a thread that waits for them looks at once.</summary>
    static void Watch(nint display)
    {
        const short toRead = 1, gone = 8 | 16;
        var (happened, window, x, y, inside, held) = (new XEvent(), (nint)0, 0, 0, 0, 0u);
        var connection = new Connection { File = XConnectionNumber(display), Awaited = toRead };
        while (true)
        {
            _ = Poll(&connection, 1, -1);
            // The library would end the program as it finds its screen gone.
            if ((connection.Happened & gone) != 0) return;
            while (XPending(display) > 0)
            {
                _ = XNextEvent(display, &happened);
                _ = XQueryPointer(display, XDefaultRootWindow(display), &window, &window, &x, &y, &inside, &inside,
                    &held);
                Interlocked.Exchange(ref _at, (long)y << 32 | (uint)x);
            }
        }
    }

    static Func<int> OfX()
    {
        const int genericEvent = 35, rawButtonPress = 15, rawButtonRelease = 16;
        const uint alt = 1 << 3, super = 1 << 6;
        var (display, watched) = (Listen(1 << rawButtonPress), Listen(1 << rawButtonPress | 1 << rawButtonRelease));
        if (display == 0 || watched == 0) return static () => 0;
        new Thread(() => Watch(watched)) { IsBackground = true, Name = "presses" }.Start();
        return () =>
        {
            var (count, happened) = (0, new XEvent());
            var meaning = stackalloc byte[8];
            while (XPending(display) > 0)
            {
                _ = XNextEvent(display, &happened);
                if (happened.Type != genericEvent || XGetEventData(display, &happened) == 0) continue;
                // Raw events name the physical button; a left-handed mouse has them the other way round.
                var button = happened.Raw->Button;
                if (button is >= 1 and <= 8 && XGetPointerMapping(display, meaning, 8) >= button)
                {
                    var turn = meaning[button - 1] switch
                    {
                        4 => Vector2.UnitY, 5 => -Vector2.UnitY, 6 => Vector2.UnitX, 7 => -Vector2.UnitX,
                        _ => Vector2.Zero,
                    };
                    if (meaning[button - 1] == 1) count++;
                    else if (turn != default) _turned = turn + _turned.GetValueOrDefault();
                }
                XFreeEventData(display, &happened);
            }
            if (count == 0) return 0;
            // With Alt or the Windows key the desktop moves the window, which never sees that press.
            var (window, at, held) = ((nint)0, 0, 0u);
            _ = XQueryPointer(display, XDefaultRootWindow(display), &window, &window, &at, &at, &at, &at, &held);
            return (held & (alt | super)) == 0 ? count : 0;
        };
    }

    static Func<int> OfWindows()
    {
        _ = SetWindowSubclass((nint)Raylib.GetWindowHandle(), &OnMessage, 1, 0);
        return static () => Interlocked.Exchange(ref _hooked, 0);
    }

    [UnmanagedCallersOnly]
    static nint OnMessage(nint window, uint message, nint first, nint second, nuint id, nuint data)
    {
        const uint leftButtonDown = 0x201, wheel = 0x20A, sidewaysWheel = 0x20E;
        if (message == leftButtonDown) _hooked++;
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

    struct Connection
    {
        public int File;
        public short Awaited, Happened;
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
        [FieldOffset(56)] public int Button;
    }

    const string X = "libX11.so.6", Xi = "libXi.so.6";

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Poll(Connection* files, nuint count, int milliseconds);

    [LibraryImport(X)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(X)] private static partial int XConnectionNumber(nint display);
    [LibraryImport(X)] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(X)]
    private static partial int XQueryPointer(nint display, nint root, nint* itsRoot, nint* child, int* rootX,
        int* rootY, int* x, int* y, uint* held);
    [LibraryImport(X)] private static partial int XPending(nint display);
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
