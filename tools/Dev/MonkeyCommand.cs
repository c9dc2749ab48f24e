/*
 * Lets a monkey play many seeds in parallel and counts the runs that fail. Each seed is a run of
 * its own with a fixed length of game time, so a failure can be repeated by its seed alone.
 */
using Support.Wear;

namespace Dev;

public sealed class MonkeyCommand : ICommand
{
    /// <summary>Of game time with one player, so that a failure can be had again soon.</summary>
    static readonly TimeSpan Turn = TimeSpan.FromMinutes(30);

    public string Name => "monkey";
    public string Usage => "[--hours N] [--seed S] [--jobs N] [--diary DIR]";
    public string Summary =>
        "Taps whatever can be tapped, over a bad link: half an hour of game time for each seed from S on.";

    public int Run(string[] args)
    {
        var options = new Arguments(args, "hours", "seed", "jobs", "diary");
        if (options.Words.Count > 0) throw new UsageException("it plays stories only with --stories");
        // Two runs of half an hour make an hour: --hours 3 --seed 5 plays the seeds 5 to 10.
        // Without --hours there is one run.
        var (first, runs) = ((int)options.Number("seed", 1), Math.Max(1, (int)options.Number("hours", 0) * 2));
        var failed = 0;
        var jobs = new ParallelOptions { MaxDegreeOfParallelism = (int)options.Number("jobs",
            Environment.ProcessorCount) };
        var folder = options.Text("diary", "");
        if (folder != "") Directory.CreateDirectory(folder);
        Parallel.For(first, first + runs, jobs, seed =>
        {
            using var diary = folder == "" ? null : new StreamWriter(Path.Combine(folder, $"{seed}.txt"));
            // An exception that left this body would keep Parallel.For from starting further
            // seeds, so it is counted and told here.
            try
            {
                var tapped = Monkey.Play(seed, Turn, diary == null ? null : diary.WriteLine);
                Console.WriteLine($"seed {seed}: clean, {tapped} different things tapped");
            }
            catch (Exception e)
            {
                // Several seeds may fail at the same moment.
                Interlocked.Increment(ref failed);
                Console.WriteLine($"seed {seed}: {e.Message}\nagain with: ./dev monkey --seed {seed}\n");
            }
        });
        Console.WriteLine($"monkey.failed: {failed}");
        return failed == 0 ? 0 : 1;
    }
}
