using System.Diagnostics;
using Desktop;

namespace Dev.Bench;

/// <summary>Starts the real program three times: seconds until its first screen is drawn, and the most memory it took.</summary>
public sealed class StartBench : IBenchmark
{
    public string Name => "start";

    public IEnumerable<(string Name, double Value)> Run()
    {
        using var screen = VirtualScreen.Ensure();
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        List<double> seconds = [];
        long memory = 0;
        for (var i = 0; i < 3; i++)
        {
            var watch = Stopwatch.StartNew();
            using var game = Process.Start("dotnet", [typeof(Host).Assembly.Location, "--data", folder, "--picture", Path.Combine(folder, "start.png"), "--seconds", "0"]);
            while (!game.WaitForExit(20))
            {
                game.Refresh();
                if (!game.HasExited) memory = Math.Max(memory, game.PeakWorkingSet64);
            }
            if (game.ExitCode != 0) throw new InvalidOperationException($"the program ended with {game.ExitCode}");
            seconds.Add(watch.Elapsed.TotalSeconds);
        }
        Directory.Delete(folder, recursive: true);
        seconds.Sort();
        yield return ("start.seconds", seconds[1]);
        yield return ("start.mb", memory / 1048576.0);
    }
}
