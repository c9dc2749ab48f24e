using Game.Data;
using Game.Slots.Data;
using Game.Slots.Design;

namespace Dev.Bench;

/// <summary>
/// One draw of the 5 × 3 sample with its evaluation, against a bare loop that does the same sums; the garbage of draws
/// that are thrown away; and whole spins, free spins included.
/// </summary>
public sealed class MathBenchmark : IBenchmark
{
    private const string Machine = "orchard-riot";
    private const int Draws = 2_000_000;

    public string Name => "math";

    public IEnumerable<(string Name, double Value)> Run()
    {
        var library = new MachineLibrary("content/machines");
        var simulator = library.Simulator(Machine, 1);
        var services = simulator.Services;
        using var use = services.Use();
        // Data of its own, which the simulator doesn't watch.
        var config = new MachineConfig { name = Machine };
        config.ParseDict(library.Open(Machine)!);
        var data = new DataSwitch(config) { machineGameState = simulator.State }.machineData;
        var never = new RtpLevel.LevelItem(1, 0, 0, int.MaxValue);
        never.SetWinRange(float.MaxValue, float.MaxValue);
        never.vaild("win", false, 0, 0);
        simulator.State.ResetOnSpinStart(false);
        var bare = new BareMachine(data);

        // Alternately, and the best of each: other programs disturb both alike.
        double ours = double.MaxValue, theirs = double.MaxValue, bytes = 0;
        for (var round = 0; round < 8; round++)
        {
            services.Random = new SlotRandom(7);
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Worked;
            double won = 0;
            for (var i = 0; i < Draws; i++)
            {
                data.DealLocalData();
                data.CreateAwardData(true, never);
                won += data.awardProcess.lwb;
            }
            ours = Math.Min(ours, Worked - start);
            bytes = (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Draws;

            var random = new SlotRandom(7);
            start = Worked;
            double same = 0;
            for (var i = 0; i < Draws; i++) same += bare.Draw(random);
            theirs = Math.Min(theirs, Worked - start);
            if (Math.Abs(won - same) > 1e-6 * won)
                throw new InvalidOperationException($"the bare loop won {same}, the machine {won}");
        }
        yield return ("math.ratio", ours / theirs);
        yield return ("math.bytes", Math.Round(bytes, 2));

        var best = 0d;
        for (var round = 0; round < 5; round++)
        {
            var start = Worked;
            var report = library.Simulator(Machine, 1).Play(300_000);
            best = Math.Max(best, (report.Spins + report.FreeRuns) / (Worked - start));
        }
        yield return ("math.spins", best);

        // The machine whose thrown-away draws cost most: against the plain one's, and a spin with as many as there can
        // be.
        var slowest = library.Names.Select(name => (Name: name, Seconds: SteeredSpin(library, name)))
            .MaxBy(m => m.Seconds);
        yield return ($"math.steered.{slowest.Name}.ratio", slowest.Seconds / SteeredSpin(library, Machine));
        yield return ($"math.steered.{slowest.Name}.ms", slowest.Seconds * 1000);
    }

    private static double SteeredSpin(MachineLibrary library, string name)
    {
        const int spins = 60;
        var simulator = library.Simulator(name, 1);
        simulator.Services.ThrownAway = 500;
        return Enumerable.Range(0, 4).Min(_ =>
        {
            var start = Worked;
            simulator.Play(spins);
            return (Worked - start) / spins;
        });
    }

    // Seconds that the processor has given this program: what others take in between doesn't count.
    private static double Worked => Environment.CpuUsage.TotalTime.TotalSeconds;
}
