using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// A player who watches what a machine keeps from spin to spin: he bets high where it promises more, and as low as
/// counts elsewhere. No machine may lose to him.
/// </summary>
public sealed class Watcher
{
    const long Low = MachineSimulator.Bet, High = 50 * Low;
    const int Lesson = 200_000, Trial = 150_000, Step = 50_000;

    // So many spins he looks ahead. Where an average bet is paid, it is worth while to raise long before the win.
    static readonly int[] Horizons = [1, 30, 300];

    double _won, _staked, _wonTwice, _both, _stakedTwice, _raised, _spins;

    /// <summary>Of all coins that he has bet.</summary>
    public double Return => _won / _staked;

    /// <summary>The standard error of <see cref="Return"/>.</summary>
    public double Error =>
        Math.Sqrt(Math.Max(0, _wonTwice - 2 * Return * _both + Return * Return * _stakedTwice)) / _staked;

    /// <summary>The part of his spins that had the high bet.</summary>
    public double Raised => _raised / _spins;

    public IEnumerable<string> Faults => Return <= 1 + 2 * Error ? []
        : [FormattableString.Invariant($"it returns {Return:P1} to who raises his bet when it promises more")];

    /// <summary>Null for a machine that keeps nothing.</summary>
    /// <param name="sit">Gives him the machine, with the bets above its lowest.</param>
    /// <param name="most">Spins, after those that he learns from.</param>
    public static Watcher? Play(Func<ulong, long[], MachineSimulator> sit, ulong seed, int most = 1_000_000)
    {
        var lesson = sit(seed, [High]);
        if (!lesson.Data.Remembered.Any()) return null;
        var (seen, won) = (new List<float[]>(Lesson), new List<double>(Lesson));
        while (seen.Count < Lesson && lesson.Report.Problems.Count == 0)
        {
            seen.Add(lesson.Look());
            lesson.Play(1);
            won.Add(lesson.LastWin / Low);
        }
        // More or less than usual: with an average, the spins that seem poor may be those that pay.
        var sights = Horizons.Select(ahead => new Foresight(seen, won, ahead)).ToList();
        var plans = sights.Select<Foresight, Func<float[], bool>>(sight => kept => sight.Expect(kept) > sight.Usual)
            .Concat(sights.Select<Foresight, Func<float[], bool>>(sight => kept => sight.Expect(kept) < sight.Usual));
        var best = plans.MaxBy(plan => new Watcher().Play(sit(seed + 1, [High]), plan, Trial).Return)!;
        return new Watcher().Play(sit(seed + 2, [High]), best, most);
    }

    Watcher Play(MachineSimulator machine, Func<float[], bool> promises, int most)
    {
        while (_spins < most && machine.Report.Problems.Count == 0)
        {
            // He looks at what the machine keeps for the high bet.
            machine.Stake(High);
            if (!promises(machine.Look())) machine.Stake(Low);
            double bet = machine.Services.Player.currentBetNumber / Low;
            machine.Play(1);
            var won = machine.LastWin / Low;
            (_won, _staked, _raised) = (_won + won, _staked + bet, _raised + (bet > 1 ? 1 : 0));
            (_wonTwice, _both, _stakedTwice) = (_wonTwice + won * won, _both + won * bet, _stakedTwice + bet * bet);
            if (++_spins % Step == 0 && Error < 0.01) break;
        }
        return this;
    }
}
