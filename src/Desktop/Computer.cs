using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Desktop;

/// <summary>What the program finds out about the machine that it runs on.</summary>
static partial class Computer
{
    /// <summary>
    /// The player's country by the system's settings, such as "DE"; empty when nothing tells it. The program's own
    /// culture is the same everywhere and knows none.
    /// </summary>
    public static string Region { get; } = OperatingSystem.IsWindows() ? OfWindows()
        : Of(Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all
            ? all : Environment.GetEnvironmentVariable("LANG"));

    /// <summary>How long the computer has been on, in seconds, whatever was done to its clock.</summary>
    public static double SecondsOn => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    /// <param name="setting">Such as "de_DE.UTF-8".</param>
    static string Of(string? setting) => Country().Match(setting ?? "").Groups[1].Value;

    static unsafe string OfWindows()
    {
        var name = stackalloc char[16];
        return GetUserDefaultGeoName(name, 16) == 3 ? new string(name, 0, 2) : "";
    }

    /// <summary>
    /// Linux keeps freed memory for each thread by itself: with a software renderer's threads that is megabytes. Two
    /// stores serve them all as fast. And once a large block has been freed, it keeps the next ones of that size too:
    /// from then on pages of pictures would leave holes behind. Before the threads begin.
    /// </summary>
    public static void ShareFreedMemory()
    {
        const int arenas = -8, alone = -3, spare = -1, large = 8 << 20;
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = SetAllocator(arenas, 2);
            _ = SetAllocator(alone, large);
            // What each frame takes and frees doesn't go back and forth.
            _ = SetAllocator(spare, large / 2);
        }
        catch (EntryPointNotFoundException)
        {
            // Some systems' C library has one store anyway.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetAllocator(int what, int value);

    [LibraryImport("kernel32")]
    private static unsafe partial int GetUserDefaultGeoName(char* name, int count);

    [GeneratedRegex("^[a-z]+_([A-Z]{2})\\b")]
    private static partial Regex Country();
}
