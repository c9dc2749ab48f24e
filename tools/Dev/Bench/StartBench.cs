using System.Diagnostics;
using System.Globalization;
using Desktop;

namespace Dev.Bench;

/// <summary>
/// Plays the real program four times, as ./play starts it: seconds from its start to a lobby that takes taps, from the
/// tap on a card to a machine that is painted and spins, and from the tap on HOME to a lobby that takes taps again; the
/// longest frame of each change of scenes; and the most memory by the end of a spin. The first start of all, in an
/// empty folder, stands apart.
/// </summary>
public sealed class StartBench : IBenchmark
{
    public string Name => "start";

    public IEnumerable<(string Name, double Value)> Run()
    {
        using var screen = VirtualScreen.Ensure();
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        List<double> seconds = [], entering = [], leaving = [];
        List<double>[] longest = [[], [], []];
        long memory = 0;
        for (var i = 0; i < 4; i++)
        {
            var watch = Stopwatch.StartNew();
            using var game = Process.Start(new ProcessStartInfo("dotnet",
                [Path.GetFullPath(".cache/play/Desktop.dll"), "--data", folder, "--driven", "--greetings", "off"])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true,
            })!;
            Do("wait 60 LoginPanel/GuestButton", "longest", "click LoginPanel/GuestButton",
                "wait 60 LobbyCardScrollItem/FantailGala");
            seconds.Add(watch.Elapsed.TotalSeconds);
            longest[0].Add(Number(Do("wait 1", "longest")));
            watch.Restart();
            Do("click LobbyCardScrollItem/FantailGala", "click BottomBar/BtnSpin", "painted");
            entering.Add(watch.Elapsed.TotalSeconds);
            longest[1].Add(Number(Do("longest")));
            Do("wait 4");
            game.Refresh();
            memory = Math.Max(memory, game.PeakWorkingSet64);
            // A spin that has won free spins keeps HOME switched off until they are over: nobody waits for a scene yet.
            Do("click TopBar/Left/BtnHome", "longest");
            watch.Restart();
            Do("click Cards/BtnNext");
            leaving.Add(watch.Elapsed.TotalSeconds);
            longest[2].Add(Number(Do("longest")));
            Do("close");
            game.WaitForExit();

            // All lines are there before the first is done: no frame passes between them. The last answer comes back.
            string Do(params string[] lines)
            {
                foreach (var line in lines) game.StandardInput.WriteLine(line);
                game.StandardInput.Flush();
                var answer = "";
                foreach (var line in lines)
                    if ((answer = game.StandardOutput.ReadLine()) is null
                        || !answer.StartsWith("ok", StringComparison.Ordinal))
                        throw new InvalidOperationException($"the program doesn't take '{line}'");
                return answer;
            }
        }
        Directory.Delete(folder, recursive: true);
        yield return ("start.first.seconds", seconds[0]);
        yield return ("start.seconds", Middle(seconds));
        yield return ("enter.seconds", Middle(entering));
        yield return ("leave.seconds", Middle(leaving));
        yield return ("start.longest.ms", Middle(longest[0]));
        yield return ("enter.longest.ms", Middle(longest[1]));
        yield return ("leave.longest.ms", Middle(longest[2]));
        yield return ("game.mb", memory / 1048576.0);
    }

    static double Number(string answer) => double.Parse(answer["ok ".Length..], CultureInfo.InvariantCulture);

    static double Middle(List<double> times) => times.Skip(1).Order().ElementAt(1);
}
