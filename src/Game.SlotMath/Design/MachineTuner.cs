using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// Weighs a machine's strips until it returns, and wins as often as, its description says. What a turn does to the
/// lines is worked out exactly; spins are played only to learn what the rest of the machine adds: a few at first, and
/// many once, when the aim is near.
/// </summary>
public sealed class MachineTuner(MachineDescription machine, Dict lineTables)
{
    // Below the least even cheap symbols earn more by coming more often; above the most the reels look unlike their
    // strips.
    const double Least = -0.1, Most = 1.5, Usual = 0.3, Near = 0.1;
    const int Pilot = 10_000, Rounds = 14;

    List<(string Set, string Strips, double Share)> _draws = [];
    ulong _seed;

    /// <summary>Within a point or two instead of half of one, in a tenth of the time.</summary>
    public bool Rough { get; init; }

    /// <summary>To begin with, and as found.</summary>
    public Tuning Tuning { get; set; } = Tuning.None;

    /// <summary>The last sample, played before the last small turn.</summary>
    public MachineReport Report { get; private set; } = new();

    /// <summary>What the machine returns after that turn.</summary>
    public double Return { get; private set; }

    bool MayScale => machine.Root.GetValueOrDefault("fixedPays") is not true && _draws.Count > 0;

    /// <exception cref="MachineFileException">The machine has a problem, or can't reach its aim.</exception>
    public void Tune()
    {
        var (error, most) = Rough ? (0.01, 150_000) : (0.0025, 2_000_000);
        Tuning = Tuning with { Scale = 1, Unlike = machine.Hits > 0 ? Tuning.Unlike : 0 };
        if (machine.Return <= 0)
        {
            Return = Measure(Tuning, most / 10).Estimate;
            return;
        }
        var (spins, fit) = (Pilot, new ReturnFit());
        for (var round = 0; round < Rounds; round++)
        {
            var before = Tuning;
            if (machine.Hits > 0 && spins == Pilot && round < 3) MeetHits();
            if (Tuning.Unlike != before.Unlike) fit = new ReturnFit();
            Measure(Tuning, spins, error);
            var lines = Lines(Tuning);
            var guess = _draws.Count > 0 ? Math.Max(1, Report.LineWon / Report.Spins / lines) : Report.Estimate / lines;
            // A few spins miss the rare wins, and so think too well of themselves.
            fit.Add(lines, Report.Estimate, Report.Error * (spins == Pilot ? 2 : 1), guess);
            var reached = Turn(fit.LinesFor(machine.Return), fit.Error / fit.Gain, near: spins > Pilot);
            Return = fit.ReturnAt(reached);
            if (Math.Abs(Return - machine.Return) > 0.005 + 3 * fit.Error && round > 1 && spins > Pilot)
                throw OutOfReach(fit.ReturnAt(0));
            var rescaled = Tuning.Scale != before.Scale;
            // Where the return isn't straight in the lines, the fit alone would believe itself too early.
            var sure = !rescaled && fit.DoubtAt(reached) < Math.Max(error, fit.Error) / 2
                && Math.Abs(Report.Estimate - machine.Return) < 0.005 + 3 * Report.Error;
            if (sure && (spins == most || fit.Error <= error && spins > Pilot)) return;
            var near = Math.Abs(machine.Return - Report.Estimate) < 0.015 + 3 * Report.Error;
            if (near && (round > 0 || machine.Hits == 0) || round > 3)
                spins = spins == Pilot ? most / (Rough ? 4 : 12) : most;
            if (rescaled) fit = new ReturnFit();
        }
        throw new MachineFileException("return",
            FormattableString.Invariant($"it doesn't settle: last it was {Report.Estimate:P1}"));
    }

    // Plays the spins, or fewer when the estimate is good enough before.
    MachineReport Measure(Tuning tuning, int spins, double error = 0)
    {
        var simulator = new MachineSimulator(machine.Name, MachineMaker.Make(machine, tuning), lineTables, ++_seed);
        var step = Math.Max(Pilot, spins / 10);
        do Report = simulator.Play(Math.Min(step, spins - simulator.Report.Spins));
        while (Report.Problems.Count == 0 && Report.Spins < spins && (Report.Error > error || Report.Spins < 2 * step));
        if (Report.Problems.Count > 0) throw new MachineFileException("playing", string.Join("; ", Report.Problems));
        _draws = [.. simulator.StripDraws.Select(d => (d.Set, d.Strips, (double)d.Draws / Report.Spins))];
        if (Lines(tuning) < 0.01) _draws = [];
        return Report;
    }

    // What the lines pay by the plain rules for each paid spin. Without lines, any measure that rises with the weights.
    double Lines(Tuning tuning)
    {
        if (_draws.Count == 0) return Math.Exp(tuning.Value);
        using var use = MachineSimulator.Alone(lineTables, 0).Use();
        var config = Parse(machine.Name, MachineMaker.Make(machine, tuning));
        return _draws.GroupBy(draw => draw.Set).Sum(set =>
        {
            var data = new MachineData(config, set.Key);
            var (lines, strips) = (LineReturn.Of(data, set.Key), data.resultData.resultRawData.reelStripCombinations);
            return set.Sum(draw => draw.Share * lines?.Expected(strips[draw.Strips], data.machineSubConfig) ?? 0);
        });
    }

    internal static MachineConfig Parse(string name, Dict file)
    {
        SlotServices.Current.Machines.SetLineTables();
        var config = new MachineConfig { name = name };
        config.ParseDict(file);
        return config;
    }

    // Brings the lines as near to a value as they come, by the weights if they can, and answers where they are. Quite
    // other weights may give the same lines, but features more or less often than in the last sample. So near the aim
    // the weights hardly move, and the pays change instead.
    double Turn(double wanted, double slack, bool near)
    {
        var (least, most, usual) = (Least, MayScale ? Most : 2 * Most, Usual);
        if (near && MayScale)
        {
            usual = Tuning.Value;
            (least, most) = (Math.Max(least, usual - Near), Math.Min(most, usual + Near));
        }
        for (var tries = 0; ; tries++)
        {
            var (value, lines) = Solve(least, most, Tuning.Value, v => Lines(Tuning with { Value = v }), wanted,
                0.0003);
            Tuning = Tuning with { Value = value };
            if (Math.Abs(lines - wanted) < 0.002 + slack / 2 || !MayScale || tries == 4) return lines;
            var scale = Tuning.Scale * wanted / Lines(Tuning with { Value = usual });
            Tuning = Tuning with { Value = usual, Scale = Math.Round(Math.Clamp(scale, 0.05, 20), 3) };
            if (!near && Math.Abs((lines = Lines(Tuning)) - wanted) < 0.002 + slack / 2) return lines;
        }
    }

    // The same spins for each try, so that chance doesn't pass for a change.
    void MeetHits()
    {
        var seed = _seed;
        Tuning = Tuning with { Unlike = Solve(0, 2.5, Tuning.Unlike, Misses, 1 - machine.Hits, 0.008).At };

        double Misses(double unlike)
        {
            _seed = seed;
            return 1 - Measure(Tuning with { Unlike = unlike }, Pilot / 2).HitRate;
        }
    }

    MachineFileException OutOfReach(double rest) => new("return", FormattableString.Invariant(
        $"no weights reach {machine.Return:P1}: it stays at {Return:P1}") + (_draws.Count == 0
            ? ". No line pays, so only symbols with a \"worth\" can be turned"
            : FormattableString.Invariant($", of which {rest:P1} don't come from lines")));

    // Finds where a rising function meets a value, or the end that is nearer to it.
    static (double At, double Value) Solve(double low, double high, double guess, Func<double, double> f, double wanted,
        double near)
    {
        double atLow = double.NaN, atHigh = double.NaN;
        var best = (At: guess, Value: double.MaxValue);
        for (var i = 0; i < 8; i++)
        {
            var at = f(guess);
            if (Math.Abs(at - wanted) < Math.Abs(best.Value - wanted)) best = (guess, at);
            if (at < wanted) (low, atLow) = (guess, at);
            else (high, atHigh) = (guess, at);
            if (Math.Abs(at - wanted) < near || high - low < 1e-4) break;
            // To an end that wasn't tried yet; then straight between the ends, and by halves every fourth time.
            guess = double.IsNaN(atLow) ? low : double.IsNaN(atHigh) ? high
                : Math.Round(low + (high - low) * (i % 4 == 3 ? 0.5 : (wanted - atLow) / (atHigh - atLow)), 4);
        }
        return best;
    }
}
