using System.Diagnostics;
using Desktop;

namespace Dev.Bench;

/// <summary>
/// Plays the real program three times: seconds from its start to a lobby that takes taps, from the tap on a card to a
/// machine that is painted and spins, and the most memory by the end of that spin.
/// </summary>
public sealed class StartBench : IBenchmark
{
    public string Name => "start";

    public IEnumerable<(string Name, double Value)> Run()
    {
        using var screen = VirtualScreen.Ensure();
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        List<double> seconds = [], entering = [];
        long memory = 0;
        for (var i = 0; i < 3; i++)
        {
            var watch = Stopwatch.StartNew();
            using var game = Process.Start(new ProcessStartInfo("dotnet",
                [typeof(Host).Assembly.Location, "--data", folder, "--driven", "--greetings", "off"])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true,
            })!;
            Do("click LoginPanel/GuestButton", "wait 60 LobbyCardScrollItem/FantailGala");
            seconds.Add(watch.Elapsed.TotalSeconds);
            Do("wait 1");
            watch.Restart();
            Do("click LobbyCardScrollItem/FantailGala", "click BottomBar/BtnSpin", "painted");
            entering.Add(watch.Elapsed.TotalSeconds);
            Do("wait 4");
            game.Refresh();
            memory = Math.Max(memory, game.PeakWorkingSet64);
            Do("close");
            game.WaitForExit();

            void Do(params string[] lines)
            {
                foreach (var line in lines)
                {
                    game.StandardInput.WriteLine(line);
                    game.StandardInput.Flush();
                    if (game.StandardOutput.ReadLine() is not { } answer
                        || !answer.StartsWith("ok", StringComparison.Ordinal))
                        throw new InvalidOperationException($"the program doesn't take '{line}'");
                }
            }
        }
        Directory.Delete(folder, recursive: true);
        seconds.Sort();
        yield return ("start.seconds", seconds[1]);
        yield return ("enter.seconds", entering.Order().ElementAt(1));
        yield return ("game.mb", memory / 1048576.0);
    }
}
