using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>How long this thread itself has run: what other programs take of the processor doesn't count.</summary>
public static class OwnTime
{
    [StructLayout(LayoutKind.Sequential)]
    struct Span
    {
        public long Seconds, Nanoseconds;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int ClockOf(int clock, out Span time);

    /// <summary>In nanoseconds; on other systems than Linux those of a clock on the wall.</summary>
    public static long Now()
    {
        const int thisThread = 3;
        if (!OperatingSystem.IsLinux()) return Stopwatch.GetTimestamp() * 1_000_000_000L / Stopwatch.Frequency;
        _ = ClockOf(thisThread, out var time);
        return time.Seconds * 1_000_000_000 + time.Nanoseconds;
    }
}
