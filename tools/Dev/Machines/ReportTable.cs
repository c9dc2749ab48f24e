using System.Globalization;
using Game.Slots.Design;

namespace Dev.Machines;

internal static class ReportTable
{
    private static readonly string[] Tiers = ["under 1 bet", "1 bet and more", "nice", "big", "mega", "colossal", "ultimate"];

    public static void Write(MachineDescription machine, MachineReport report, double seconds = 0)
    {
        Console.WriteLine($"{machine.Name}, {report.Spins:N0} spins");
        Line("return", $"{report.Return:P2}", machine.Return > 0 ? $"aimed at {machine.Return:P2}" : "");
        Line("without luck of lines", $"{report.Estimate:P2}", $"± {report.Error:P2}");
        Line("winning spins", $"{report.HitRate:P2}", machine.Hits > 0 ? $"aimed at {machine.Hits:P2}" : "");
        for (var i = 0; i < Tiers.Length; i++) Line("  " + Tiers[i], $"{(double)report.Tiers[i] / report.Spins:P3}", Every(report.Tiers[i], report.Spins));
        Line("free spins", Every(report.FreeSpins, report.Spins), "");
        Line("respins", Every(report.Respins, report.Spins), "");
        if (report.Features > 0) Line("free runs bring", $"{report.FeatureWon / report.Features:N1} bets", FormattableString.Invariant($"{report.FeatureWon / report.Spins:P1} of all bets"));
        Line("bonus games", Every(report.Bonuses, report.Spins), "");
        foreach (var (level, count) in report.Jackpots) Line($"jackpot {level}", Every(count, report.Spins), "");
        Line("volatility", $"{report.Volatility:N1} bets", report.Volatility < 4 ? "calm" : report.Volatility < 6 ? "" : "wild");
        Line("largest win", $"{report.Largest:N1} bets", "");
        if (seconds > 0) Line("speed", $"{(report.Spins + report.FreeRuns) / seconds:N0} a second", "");
        Console.WriteLine();
    }

    private static void Line(string what, FormattableString value, string remark) => Line(what, value.ToString(CultureInfo.InvariantCulture), remark);
    private static void Line(string what, string value, string remark) => Console.WriteLine($"  {what,-24}{value,16}  {remark}".TrimEnd());
    private static string Every(long count, long spins) => count == 0 ? "never" : string.Create(CultureInfo.InvariantCulture, $"1 in {(double)spins / count:N0}");
}
