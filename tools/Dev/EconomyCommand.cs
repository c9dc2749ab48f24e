/*
 * Plays the chosen habits through a number of days and reports each evening, then where the coins
 * came from and which windows came unasked. Run starts the habits in parallel from one seat;
 * Regular.Live hands every evening to a callback, which prints it through Line and gathers its
 * unasked rows, and returns a ledger for the closing sums. The habits share only the count of
 * failures, which becomes the exit code.
 */
using Support.Wear;

namespace Dev;

public sealed class EconomyCommand : ICommand
{
    public string Name => "economy";
    public string Usage => "[casual|regular|buyer...] [--days N] [--seed S] [--level N --coins N]";
    public string Summary =>
        "Lets players of three habits live a month in the real game, and tells where their coins came from.";

    public int Run(string[] args)
    {
        var options = new Arguments(args, "days", "seed", "level", "coins");
        // Find answers null when every word is a known habit; otherwise the first unknown one
        // stops the command before anything is played.
        if (options.Words.Find(static word => Habit.All.All(habit => habit.Name != word)) is { } unknown)
            throw new UsageException($"no habit '{unknown}'");
        var seat = new Seat
        {
            Seed = (int)options.Number("seed", 1), Level = (int)options.Number("level", 0),
            Coins = options.Number("coins", 0),
        };
        var failed = 0;
        var habits = Habit.All.Where(habit => options.Words.Count == 0 || options.Words.Contains(habit.Name)).ToList();
        Parallel.ForEach(habits, habit =>
        {
            // One player alone tells each evening as it comes.
            var report = habits.Count == 1 ? Console.Out : new StringWriter();
            report.WriteLine(habit.Name);
            report.WriteLine("day level    coins     bet  max bet  spins   staked    given  most of it"
                + "                 dry  ultra  album  unasked");
            try
            {
                // The callback fills this list while Live runs, so it can be summed only after
                // Live has returned.
                List<Row> unasked = [];
                Sum(report, Regular.Live(seat, habit, (int)options.Number("days", 30), evening =>
                {
                    report.WriteLine(Line(evening));
                    unasked.AddRange(evening.Unasked);
                }));
                Sum(report, unasked);
            }
            catch (PlayException e)
            {
                // Habits fail on different threads, hence the interlocked count. The evenings told
                // so far stay in the report, the sums are left out, and the other habits play on.
                Interlocked.Increment(ref failed);
                report.WriteLine(e.Message);
            }
            // Several habits write into buffers of their own, each printed in one call, so that
            // their lines don't mix. A single one has already written to the console.
            if (habits.Count > 1) Console.WriteLine(report);
        });
        return failed == 0 ? 0 : 1;
    }

    /// <summary>
    /// The widths match the heading that Run prints, so change both together. DefaultIfEmpty keeps
    /// Max from throwing on an evening without unasked rows.
    /// </summary>
    static string Line(Evening e) =>
        $"{e.Day,3} {e.Level,5} {Short(e.Coins),8} {Short(e.Bet),7} {Short(e.MaxBet),8} {e.Spins,6} "
        + $"{Short(e.Staked),8} {Short(e.Given),8} {Short(e.Most.Value),7} {e.Most.Key,-18} {e.Dry,4}  "
        + $"{e.Ultra,5} {e.Groups,6} {e.Unasked.Select(static row => row.Length).DefaultIfEmpty().Max(),8}";

    static void Sum(TextWriter report, Ledger ledger)
    {
        report.WriteLine("of all that was staked:");
        // Largest source first, as a share of the stakes: 250 coins of 1000 staked give 25.00 %.
        // Max keeps the divisor at 1 or more when nothing was staked.
        foreach (var (source, coins) in ledger.Sources.OrderByDescending(static source => source.Value))
            report.WriteLine(FormattableString.Invariant(
                $"{100.0 * coins / Math.Max(1, ledger.Staked),8:0.00} % {Short(coins),8}  {source}"));
        report.WriteLine(FormattableString.Invariant(
            $"At an even bet the machines would have returned {100 * ledger.Return:0.0} % in {ledger.Spins} spins."));
    }

    static void Sum(TextWriter report, List<Row> unasked)
    {
        foreach (var rows in unasked.GroupBy(static row => row.Moment))
        {
            var lengths = rows.CountBy(static row => row.Length).OrderBy(static length => length.Key);
            report.WriteLine($"Windows that came by themselves, {rows.Key}: "
                + string.Join(", ", lengths.Select(static length => $"{length.Key} x{length.Value}")));
        }
        foreach (var row in unasked.Where(static row => row.Crowds)) report.WriteLine($"Too much on {row}");
    }

    /// <summary>
    /// The sign is taken off before shortening and put back in front, so the helper gets the bare
    /// amount.
    /// </summary>
    static string Short(long number) =>
        (number < 0 ? "-" : "") + Game.Data.Utilities.AbbreviateNumberWithOneF(Math.Abs(number));
}
