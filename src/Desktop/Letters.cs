using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// What is written on the keys. The window library names them by their places on an American keyboard, but commands
/// such as copying go by the letter.
/// </summary>
static partial class Letters
{
    /// <summary>The system's numbers of the places, less 8 on Windows; the library's are the signs.</summary>
    static readonly (int First, string Keys)[] Rows =
        [(20, "-="), (24, "QWERTYUIOP[]"), (38, "ASDFGHJKL;'"), (52, "ZXCVBNM,./")];

    static readonly Func<int, int> Written = Choose();

    /// <summary>The key that has this one's letter on an American keyboard; itself where it has no Latin one.</summary>
    public static KeyboardKey On(KeyboardKey key)
    {
        foreach (var (first, keys) in Rows)
            if (keys.IndexOf((char)key) is >= 0 and var at
                && char.ToUpperInvariant((char)Written(first + at)) is >= 'A' and <= 'Z' and var sign)
                return (KeyboardKey)sign;
        return key;
    }

    static Func<int, int> Choose()
    {
        const uint placeToKey = 1;
        if (OperatingSystem.IsWindows()) return static place => (int)MapVirtualKey((uint)place - 8, placeToKey);
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(X, out _)
            || XOpenDisplay(0) is not (not 0 and var display)) return static _ => 0;
        return place =>
        {
            const uint coreKeyboard = 0x100;
            Span<byte> state = stackalloc byte[32];
            // With several layouts, the first byte is the one in use.
            _ = XkbGetState(display, coreKeyboard, state);
            return (int)XkbKeycodeToKeysym(display, (byte)place, state[0], 0);
        };
    }

    const string X = "libX11.so.6";

    [LibraryImport(X)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(X)] private static partial int XkbGetState(nint display, uint device, Span<byte> state);
    [LibraryImport(X)]
    private static partial nuint XkbKeycodeToKeysym(nint display, byte key, int layout, int level);

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial uint MapVirtualKey(uint code, uint way);
}
