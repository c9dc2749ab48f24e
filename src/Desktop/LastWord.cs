using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Why the game doesn't start.</summary>
static partial class LastWord
{
    public static void Say(string why)
    {
        Console.Error.WriteLine(why);
        // The program for players has no console there.
        if (OperatingSystem.IsWindows()) _ = MessageBox(0, why, "Brixa Casino", 0);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
