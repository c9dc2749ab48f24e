/*
 * Runs the benchmarks named in the arguments, or all of them if there are none, and prints a line
 * for each value. Names are checked before anything is measured, so a wrong one costs no time.
 */
using System.Globalization;

namespace Dev.Bench;

public sealed class BenchCommand : ICommand
{
    // Every benchmark, one line each.
    private static readonly IBenchmark[] Benchmarks =
    [
        new FrameBench(),
        new MachineBench(),
        new DialogBench(),
        new ReplyBench(),
        new StartBench(),
        new FullBench(),
        new FillBench(),
        new SoakBench(),
        new MathBenchmark(),
    ];

    public string Name => "bench";
    public string Usage => "[NAME...]";
    public string Summary => "Measures speed; prints lines of the form 'name: value'.";

    public int Run(string[] args)
    {
        if (args.FirstOrDefault(a => Benchmarks.All(b => b.Name != a)) is { } unknown)
            throw new UsageException(
                $"no benchmark '{unknown}'; there are: {string.Join(", ", Benchmarks.Select(b => b.Name))}");
        // The order is that of the array, not of the arguments, and a name given twice runs once.
        foreach (var benchmark in Benchmarks.Where(b => args.Length == 0 || args.Contains(b.Name)))
            foreach (var (name, value) in benchmark.Run())
                Console.WriteLine($"{name}: {Format(value)}");
        return 0;
    }

    /// <summary>
    /// Drops decimals from whole numbers and from 100 up: 123.4 gives 123, 12.3456 gives 12.346.
    /// The invariant culture keeps the point the same on every computer.
    /// </summary>
    private static string Format(double value) =>
        Math.Abs(value) >= 100 || value == Math.Floor(value)
            ? value.ToString("0", CultureInfo.InvariantCulture)
            : value.ToString("0.###", CultureInfo.InvariantCulture);
}
