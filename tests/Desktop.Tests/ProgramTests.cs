/*
 * Starts the built program in a process of its own with an unused data folder, has it write a
 * picture of its window and waits for it to end by itself. Exit code, folder rights and the
 * picture's size and colours then tell whether it worked. One temporary folder holds data and
 * picture and goes when the test is disposed.
 */
using System.Diagnostics;
using Engine.Graphics;

namespace Desktop.Tests;

public sealed class ProgramTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("desktop-tests").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>The whole program with its window, server and shader, on a virtual screen.</summary>
    [Fact]
    public async Task It_starts_shows_something_lively_and_ends()
    {
        using var screen = VirtualScreen.Ensure();
        var (data, file) = (Path.Combine(_folder, "data"), Path.Combine(_folder, "window.png"));
        // As earlier versions have left it.
        Directory.CreateDirectory(Path.Combine(data, "game"));
        var start = new ProcessStartInfo("dotnet",
            [typeof(Host).Assembly.Location, "--data", data, "--picture", file, "--seconds",
                "5"]) { RedirectStandardError = true };
        using var game = Process.Start(start)!;
        // Read while the program runs: once an unread pipe is full, a program that writes on would
        // block and never end.
        var said = game.StandardError.ReadToEndAsync();
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(1));
        try
        {
            await game.WaitForExitAsync(patience.Token);
        }
        catch (OperationCanceledException)
        {
            game.Kill(entireProcessTree: true);
            Assert.Fail("The program did not end");
        }
        Assert.True(game.ExitCode == 0, $"{game.ExitCode}: {await said}");
        // Octal 700 leaves the folder to its owner alone; it was made above without a mode, so the
        // program has to narrow it.
        if (!OperatingSystem.IsWindows()) Assert.Equal("700", Convert.ToString((int)File.GetUnixFileMode(data), 8));

        var (width, height, pixels) = PictureFile.Read(File.ReadAllBytes(file));
        Assert.Equal((1280, 720), (width, height));
        // An empty or half-drawn window has few colours.
        Assert.True(pixels.Distinct().Count() > 5000, "The window shows next to nothing");
    }
}
