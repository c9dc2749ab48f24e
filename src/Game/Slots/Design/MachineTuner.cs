using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>Weighs a machine's strips until it returns, and wins as often as, its description says.</summary>
public sealed class MachineTuner(MachineDescription machine, Dict lineTables)
{
    // Below this even cheap symbols earn more by coming more often.
    private const double Least = 0.1;

    private const double Reach = 3;
    private const int Rough = 200_000;
    private const int Most = 40_000_000;
    private const int Seed = 1;

    /// <summary>How near the aim the measured return must come; the aim is missed by half a percent at most.</summary>
    private const double Near = 0.001;

    /// <summary>What the finished machine does.</summary>
    public MachineReport Report { get; private set; } = new();

    /// <summary>The finished machine file.</summary>
    /// <exception cref="MachineFileException">The description can't reach its aim.</exception>
    public Dict Tune()
    {
        var tuning = new Tuning();
        if (machine.Return > 0)
        {
            // Each moves the other, a little less each time, until both stay.
            for (var (round, before) = (0, new Tuning(-1, -1)); round < 12 && machine.Hits > 0 && tuning != before; round++)
                (before, tuning) = (tuning, MeetReturn(MeetHits(tuning), Rough / 5));
            // Where even the cheapest mix returns too much, fewer wins must do.
            while (machine.Hits > 0 && (tuning = MeetReturn(tuning)).Value < 0.05 - Least && tuning.Unlike < 2) tuning = tuning with { Unlike = tuning.Unlike + 0.05, Value = 0 };
            tuning = Refine(MeetReturn(tuning));
        }
        else
        {
            Report = Measure(tuning, Rough);
        }
        var root = MachineMaker.Make(machine, tuning);
        ((Dict)root["RtpLevel"]!)["LowRtp"] = Math.Round(Report.LowReturn * 100, 2);
        return root;
    }

    /// <summary>Plays a machine file, on several threads when it is many spins.</summary>
    public static MachineReport Play(string name, Dict root, Dict lineTables, long spins, ulong seed)
    {
        var text = Json.Write(root);
        var parts = spins < 1_000_000 ? 1 : 4;
        var reports = new MachineReport[parts];
        if (parts == 1) PlayPart(0);
        else Parallel.For(0, parts, PlayPart);
        for (var part = 1; part < parts; part++) reports[0].Add(reports[part]);
        return reports[0];

        void PlayPart(int part)
        {
            var services = new SlotServices { Random = new SlotRandom(seed + (ulong)part), Config = new Dict { [LineTableConfig.LINE_TABLES_KEY] = lineTables } };
            using (services.Use())
            {
                services.Machines.SetLineTables();
                var config = new MachineConfig { name = name };
                config.ParseDict((Dict)Json.Parse(text)!);
                reports[part] = new MachineSimulator(config).Play(spins / parts + (part < spins % parts ? 1 : 0));
            }
        }
    }

    private MachineReport Measure(Tuning tuning, int spins) => Play(machine.Name, MachineMaker.Make(machine, tuning), lineTables, spins, Seed);

    private Tuning MeetReturn(Tuning tuning, int spins = Rough) => tuning with
    {
        Value = Solve(-Least, Reach, tuning.Value, value => Measure(tuning with { Value = value }, spins).Estimate - machine.Return, 0.003),
    };

    private Tuning MeetHits(Tuning tuning) => tuning with
    {
        Unlike = Solve(0, Reach, tuning.Unlike, unlike => machine.Hits - Measure(tuning with { Unlike = unlike }, Rough / 5).HitRate, 0.005),
    };

    // With so many spins that the measure itself can be trusted.
    private Tuning Refine(Tuning tuning)
    {
        const double around = 0.4;
        var spins = (int)Math.Clamp(Rough * Math.Pow(Measure(tuning, Rough).Error / Near, 2), Rough, Most);
        var value = Solve(Math.Max(-Least, tuning.Value - around), tuning.Value + around, tuning.Value, dear =>
        {
            Report = Measure(tuning with { Value = dear }, spins);
            return Report.Estimate - machine.Return;
        }, Near);
        if (Math.Abs(Report.Estimate - machine.Return) < 2 * Near) return tuning with { Value = value };
        throw new MachineFileException(machine.Name, FormattableString.Invariant(
            $"no weights reach the aimed return of {machine.Return}: it stays at {Report.Estimate:0.000}. Pays {machine.Return / Report.Estimate:0.00} times as high would do"));
    }

    // Finds where a rising function crosses zero, or the end that is nearer to it.
    private static double Solve(double low, double high, double guess, Func<double, double> f, double near)
    {
        double atLow = double.NaN, atHigh = double.NaN;
        for (var i = 0; i < 12 && high - low > 1e-3; i++)
        {
            var at = f(guess);
            if (Math.Abs(at) < near) return guess;
            if (at < 0) (low, atLow) = (guess, at);
            else (high, atHigh) = (guess, at);
            // Straight between the ends, by halves every third time; towards an end that wasn't tried yet, its half way.
            var straight = low + (high - low) * atLow / (atLow - atHigh);
            guess = i % 3 == 2 || !double.IsFinite(straight) ? (low + high) / 2 : Math.Clamp(straight, low + (high - low) * 0.02, high - (high - low) * 0.02);
        }
        return guess;
    }
}
