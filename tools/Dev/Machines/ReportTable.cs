/*
 * Prints what is known of a machine's play, as a table by Write or as a single row by WriteRow,
 * which suits a list of many machines. Both use the same helpers, so that features come in the
 * same order, the most frequent first, and odds read alike. Results of a tuner, of single choices
 * and of a watcher are optional, and their parts are left out when absent.
 */
using Game.Slots.Design;

namespace Dev.Machines;

internal static class ReportTable
{
    /// <summary>
    /// Write pairs these with report.Tiers by index, so both need the same order, and the report an
    /// entry for each name.
    /// </summary>
    private static readonly string[] Tiers = ["under 1 bet", "1 bet and more", "nice", "big", "mega", "colossal",
        "ultimate"];

    /// <param name="tuner">That has just tuned the machine.</param>
    /// <param name="choices">What came of each, always taken.</param>
    /// <param name="watcher">Who has played it too.</param>
    public static void Write(MachineDescription machine, MachineReport report, MachineTuner? tuner = null,
        List<MachineReport>? choices = null, Watcher? watcher = null)
    {
        Console.WriteLine($"{machine.Name}, {report.Spins:N0} spins");
        Line("return", $"{tuner?.Return ?? report.Estimate:P2}", $"± {report.Error:P2}{Aim(machine.Return)}");
        // Errors are fractions: 0.006 is 0.60 %, still a lot after a million spins.
        if (report is { Spins: >= 1_000_000, Error: > 0.006 })
            Line("", "", "a few huge wins decide this: make them smaller, or it can't be known better");
        if (tuner == null) Line("  with the luck of lines", $"{report.Return:P2}");
        else if (tuner.Tuning.Scale != 1)
            Line("  lines pay", $"{tuner.Tuning.Scale:0.00} times", "what is described, rounded");
        foreach (var (choice, chosen) in (choices ?? []).Index())
            Line($"  by choice {choice + 1}", $"{chosen.Estimate:P1}", $"± {chosen.Error:P1}");
        if (watcher != null) Line("  to a watcher", $"{watcher.Return:P1}",
            $"± {watcher.Error:P1}, for a raised bet in {watcher.Raised:P0} of the spins, by what the machine keeps");
        Line("winning spins", $"{report.HitRate:P2}", Aim(machine.Hits).TrimStart(',', ' '));
        for (var i = 0; i < Tiers.Length; i++) Line("  " + Tiers[i], Every(report.Tiers[i], report));
        // A feature that never came gets no remark, as there is nothing to divide by. One that
        // came 50 times in 10,000 spins and won 1,000 bets brings 20.0 bets, 10 % of all bets.
        foreach (var feature in Features(report))
            Line(feature.Name, Every(feature.Times, report), feature.Times == 0 ? ""
                : $"brings {feature.Won / feature.Times:N1} bets, {feature.Won / report.Spins:P1} of all bets");
        Line("volatility", $"{report.Volatility:N1} bets",
            report.Volatility < 4 ? "calm" : report.Volatility < 6 ? "" : "wild");
        Line("largest win", $"{report.Largest:N1} bets");
        Console.WriteLine();
    }

    public static void WriteRow(MachineDescription machine, MachineReport report, bool rough,
        List<MachineReport> choices, Watcher? watcher)
    {
        var chosen = choices.Count == 0 ? ""
            : "  by choice " + string.Join(", ", choices.Select(choice => $"{choice.Estimate:P0}"));
        var watched = watcher == null ? "" : $"  watched {watcher.Return:P0}";
        var features = Features(report).Select(f => $"{f.Name} {Every(f.Times, report)} ({f.Won / report.Spins:P0})");
        var about = rough ? "~" : " ";
        Console.WriteLine($"{machine.Name,-26}{report.Estimate,8:P1} ± {report.Error:P1} of {machine.Return:P0}{about} "
            + $"wins {report.HitRate,4:P0}{chosen}{watched}  {string.Join(", ", features)}".TrimEnd());
    }

    private static IEnumerable<FeatureCount> Features(MachineReport report) =>
        report.Features.OrderByDescending(f => f.Times);
    /// <summary>
    /// The comma joins this to the error before it; the line of winning spins has none and trims it
    /// off.
    /// </summary>
    private static string Aim(double aim) => aim > 0 ? $", aimed at {aim:P1}" : "";
    private static void Line(string what, string value, string remark = "") =>
        Console.WriteLine($"  {what,-24}{value,16}  {remark}".TrimEnd());
    /// <summary>
    /// The cast keeps the fraction until N0 rounds it: 1,000 spins with 150 hits are 6.67, told as
    /// "1 in 7".
    /// </summary>
    private static string Every(long count, MachineReport report) =>
        count == 0 ? "never" : $"1 in {(double)report.Spins / count:N0}";
}
