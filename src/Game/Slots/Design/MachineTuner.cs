using Game.Core;
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>Weighs a machine's strips until it returns, and wins as often as, its description says.</summary>
public sealed class MachineTuner(MachineDescription machine, Dict lineTables)
{
    private const double Reach = 4;
    private const int Rough = 200_000;
    private const int Fine = 4_000_000;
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
            tuning = MeetReturn(tuning);
            if (machine.Hits > 0) tuning = MeetHits(tuning);
            tuning = Refine(tuning);
        }
        else
        {
            Report = Measure(tuning, Fine);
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
        Parallel.For(0, parts, part =>
        {
            var services = new SlotServices { Random = new SlotRandom(seed + (ulong)part), Config = new Dict { [LineTableConfig.LINE_TABLES_KEY] = lineTables } };
            using (services.Use())
            {
                services.Machines.SetLineTables();
                var config = new MachineConfig { name = name };
                config.ParseDict((Dict)Json.Parse(text)!);
                reports[part] = new MachineSimulator(config).Play(spins / parts + (part < spins % parts ? 1 : 0));
            }
        });
        for (var part = 1; part < parts; part++) reports[0].Add(reports[part]);
        return reports[0];
    }

    private MachineReport Measure(Tuning tuning, int spins) => Play(machine.Name, MachineMaker.Make(machine, tuning), lineTables, spins, Seed);

    private Tuning MeetReturn(Tuning tuning) => tuning with
    {
        Value = Solve(-Reach, Reach, tuning.Value, value => Measure(tuning with { Value = value }, Rough).Estimate - machine.Return, 0.004, "return"),
    };

    // Unlike reels win less often; the dear symbols make up for it.
    private Tuning MeetHits(Tuning tuning)
    {
        if (Measure(tuning, Rough).HitRate <= machine.Hits) return tuning;
        var best = tuning;
        Solve(0, Reach / 2, 0.3, unlike =>
        {
            best = MeetReturn(best with { Unlike = unlike });
            return machine.Hits - Measure(best, Rough).HitRate;
        }, 0.005, "hits");
        return best;
    }

    private Tuning Refine(Tuning tuning)
    {
        const double step = 0.05;
        var slope = (Measure(tuning with { Value = tuning.Value + step }, Rough * 4).Estimate - Measure(tuning with { Value = tuning.Value - step }, Rough * 4).Estimate) / (2 * step);
        for (var i = 0; i < 6; i++)
        {
            Report = Measure(tuning, Fine);
            var miss = Report.Estimate - machine.Return;
            if (Math.Abs(miss) < Near) return tuning;
            tuning = tuning with { Value = tuning.Value - miss / slope };
        }
        throw new MachineFileException(machine.Name, FormattableString.Invariant($"the return stays at {Report.Estimate:0.0000}, not {machine.Return}"));
    }

    // Finds where a rising function crosses zero; its ends must lie on either side.
    private double Solve(double low, double high, double guess, Func<double, double> f, double near, string what)
    {
        double atLow = double.NaN, atHigh = double.NaN;
        for (var i = 0; i < 20; i++)
        {
            var at = f(guess);
            if (Math.Abs(at) < near) return guess;
            if (at < 0) (low, atLow) = (guess, at);
            else (high, atHigh) = (guess, at);
            if (high - low < 1e-4) break;
            var straight = low + (high - low) * atLow / (atLow - atHigh);
            guess = i % 3 == 2 || !double.IsFinite(straight) ? (low + high) / 2 : Math.Clamp(straight, low + (high - low) * 0.05, high - (high - low) * 0.05);
        }
        if (double.IsNaN(atLow) || double.IsNaN(atHigh))
            throw new MachineFileException(machine.Name, FormattableString.Invariant($"no weights reach the aimed {what}: change pays or frequencies (it ends {(double.IsNaN(atLow) ? atHigh : atLow):+0.000;-0.000} beside it)"));
        return guess;
    }
}
