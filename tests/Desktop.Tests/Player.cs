using System.Diagnostics;
using System.Globalization;
using Engine.Graphics;

namespace Desktop.Tests;

/// <summary>Plays the real program, in a process of its own, through its window.</summary>
sealed class Player : IDisposable
{
    /// <summary>
    /// Seconds from the computer's date to the one on which all tests begin: a day has its own events.
    /// </summary>
    public static readonly int Ahead = (int)(Seat.Newcomer.Start - DateTime.UtcNow).TotalSeconds;

    readonly Process _game;
    readonly Task<string> _complaints;
    readonly string _folder;

    /// <param name="folder">Keeps the player's game; a second run goes on with it.</param>
    public Player(string folder, params string[] options) : this(folder, null, options)
    {
    }

    /// <param name="display">Of a screen that no other window shares.</param>
    public Player(string folder, string? display, string[] options)
    {
        _folder = folder;
        string[] steady = ["--greetings", "off", "--ahead", $"{Ahead}", "--seed", "1"];
        _game = Process.Start(new ProcessStartInfo("dotnet",
            [typeof(Host).Assembly.Location, "--data", folder, "--driven", .. steady, .. options])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            Environment =
            {
                ["DISPLAY"] = display ?? Environment.GetEnvironmentVariable("DISPLAY"),
                // The game's own server answers whatever proxy the computer uses; here it is one that never does.
                ["http_proxy"] = "http://127.0.0.1:9",
            },
        })!;
        _complaints = _game.StandardError.ReadToEndAsync();
    }

    /// <summary>What the game has written about errors.</summary>
    public string Log => File.Exists(Path.Combine(_folder, "game", "log.txt"))
        ? File.ReadAllText(Path.Combine(_folder, "game", "log.txt")) : "";

    /// <summary>One line of the driver's; see Driver.cs.</summary>
    public string Do(string line)
    {
        _game.StandardInput.WriteLine(line);
        _game.StandardInput.Flush();
        var answer = _game.StandardOutput.ReadLine();
        if (answer?.StartsWith("ok", StringComparison.Ordinal) != true)
            throw new InvalidOperationException(
                $"{line}: {answer ?? $"the program has ended: {_complaints.Result}"}\n{Log}");
        return answer[2..].Trim();
    }

    /// <summary>Taps it, as soon as it is there and nothing covers it.</summary>
    public void Click(string path) => Do($"click {path}");

    /// <summary>It shows, and well inside the window.</summary>
    public bool Sees(string path)
    {
        try
        {
            return int.Parse(Do($"where {path}").Split(' ')[0], CultureInfo.InvariantCulture) is > 100 and < 1180;
        }
        catch (InvalidOperationException) when (!_game.HasExited)
        {
            return false;
        }
    }

    public long Number(string path) =>
        long.Parse(Do($"text {path}"), NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    public void Until(Func<bool> condition, string what)
    {
        for (var tries = 0; !condition(); tries++)
        {
            // Large wins and free spins take their time, and a busy machine more.
            if (tries == 800) Assert.Fail($"{what}. It shows: {Do("texts")}");
            Do("wait 0.25");
        }
    }

    /// <summary>An empty or half-drawn window has few colours.</summary>
    public void Looks(string what)
    {
        var file = Path.Combine(_folder, "window.png");
        Do($"picture {file}");
        var (width, height, pixels) = PictureFile.Read(File.ReadAllBytes(file));
        Assert.Equal((1280, 720), (width, height));
        Assert.True(pixels.Distinct().Count() > 5000, $"{what} shows next to nothing");
    }

    /// <summary>The first start of a busy computer takes its time.</summary>
    public void PlayAsGuest()
    {
        Do("wait 90 LoginPanel/GuestButton");
        Click("LoginPanel/GuestButton");
    }

    /// <summary>As a guest, until the cards can be tapped.</summary>
    public void EnterLobby()
    {
        PlayAsGuest();
        Do("wait 30 LobbyCardScrollItem/FantailGala");
    }

    public void Close()
    {
        Do("close");
        Ends();
    }

    /// <summary>As the system asks a program to end.</summary>
    public void Terminate()
    {
        Signal("TERM");
        Ends();
    }

    /// <summary>What happens meanwhile reaches the game within one frame.</summary>
    public void Halt(Action meanwhile)
    {
        Signal("STOP");
        meanwhile();
        Signal("CONT");
    }

    void Signal(string name) => Process.Start("/bin/sh", ["-c", $"kill -{name} {_game.Id}"]).WaitForExit();

    void Ends()
    {
        Assert.True(_game.WaitForExit(60_000), "The program did not end");
        Assert.True(_game.ExitCode == 0, _complaints.Result);
    }

    /// <summary>Without a word, as a crash or a power cut does.</summary>
    public void Kill()
    {
        _game.Kill(entireProcessTree: true);
        _game.WaitForExit();
    }

    public void Dispose()
    {
        if (!_game.HasExited) Kill();
        _game.Dispose();
    }
}
