using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// What came out of many paid spins, each with the free spins and respins that it won. Wins are in bets.
/// </summary>
public sealed class MachineReport
{
    /// <summary>So far from the aim may a machine return to who always makes the same choice.</summary>
    public const double ChoiceSlack = 0.03;

    // Sums of the wins (w) and of the luck of lines in paid (p) and free (f) draws, and of their products.
    double _ww, _p, _pp, _wp, _f, _ff, _wf, _pf;

    public long Spins { get; private set; }

    /// <summary>Paid spins that won something, features included.</summary>
    public long Hits { get; private set; }

    public double Won { get; private set; }
    public double Largest { get; private set; }

    /// <summary>Free runs played: free spins and respins.</summary>
    public long FreeRuns { get; internal set; }

    public List<FeatureCount> Features { get; } = [];

    /// <summary>What the machine reported while it played. With any, its figures mean nothing.</summary>
    public List<string> Problems { get; } = [];

    /// <summary>Paid spins by what they won: under 1 bet, more, nice, big, mega, colossal, ultimate.</summary>
    public long[] Tiers { get; } = new long[7];

    /// <summary>Of the paid spins that the server's "Minus" would let stand, and what they won.</summary>
    internal long Low { get; set; }

    internal double LowWon { get; set; }

    /// <summary>What the largest jackpot pays that no line wins.</summary>
    internal double Grand { get; set; }

    /// <summary>What was won on lines, by whatever rules.</summary>
    internal double LineWon { get; set; }

    /// <summary>Won per bet when every spin wins under a bet and no feature.</summary>
    public double LowReturn => Low == 0 ? 0 : LowWon / Low;

    public double HitRate => (double)Hits / Spins;

    /// <summary>Won per bet.</summary>
    public double Return => Won / Spins;

    /// <summary>The same without the luck of lines: closer to what the machine returns in the long run.</summary>
    public double Estimate => (Won - Luck.Paid * _p - Luck.Free * _f) / Spins;

    /// <summary>How far a paid spin strays from the average, in bets: up to 4 is calm, from 6 on wild.</summary>
    public double Volatility => Math.Sqrt(Math.Max(0, Spread(_ww, Won, Won)));

    /// <summary>The standard error of <see cref="Estimate"/>. It allows for one more grand jackpot than came.</summary>
    public double Error => Math.Sqrt(Math.Pow(Grand / Spins, 2) + Math.Max(0,
        Spread(_ww, Won, Won) - Luck.Paid * Spread(_wp, Won, _p) - Luck.Free * Spread(_wf, Won, _f)) / Spins);

    // How much of either luck shows in the wins, by least squares: free spins may multiply theirs.
    (double Paid, double Free) Luck
    {
        get
        {
            // While no line has won, a luck says only how often was drawn: too little to be heard.
            double pp = Spread(_pp, _p, _p) + 1e-5, ff = Spread(_ff, _f, _f) + 1e-5, pf = Spread(_pf, _p, _f);
            double wp = Spread(_wp, Won, _p), wf = Spread(_wf, Won, _f), both = pp * ff - pf * pf;
            return ((wp * ff - wf * pf) / both, (wf * pp - wp * pf) / both);
        }
    }

    public FeatureCount Feature(string name)
    {
        foreach (var feature in Features)
            if (feature.Name == name) return feature;
        Features.Add(new FeatureCount(name));
        return Features[^1];
    }

    /// <summary>Why the machine isn't as described; nothing when it is.</summary>
    /// <param name="aim">Its return; 0 for any.</param>
    public IEnumerable<string> Faults(double aim)
    {
        if (Problems.Count > 0) return Problems;
        var never = Features.Where(f => f is { Promised: true, Times: 0 }).Select(f => $"{f.Name}: never came");
        return never.Concat(Strays(aim, 0.01));
    }

    /// <summary>That it returns more or less than it should, by more than chance.</summary>
    public IEnumerable<string> Strays(double aim, double slack) =>
        aim <= 0 || Math.Abs(Estimate - aim) <= slack + 2 * Error ? []
        : [FormattableString.Invariant($"it returns {Estimate:P1}, not {aim:P1}")];

    internal void Add(double won, double paidLuck, double freeLuck, MachineSubConfig layout)
    {
        Spins++;
        (Won, _p, _f) = (Won + won, _p + paidLuck, _f + freeLuck);
        (_ww, _pp, _ff) = (_ww + won * won, _pp + paidLuck * paidLuck, _ff + freeLuck * freeLuck);
        (_wp, _wf, _pf) = (_wp + won * paidLuck, _wf + won * freeLuck, _pf + paidLuck * freeLuck);
        if (won <= 0) return;
        Hits++;
        Largest = Math.Max(Largest, won);
        Tiers[won < 1 ? 0 : won < layout.niceAnimationTag ? 1 : won < layout.bigAnimationTag ? 2
            : won < layout.megaAnimationTag ? 3
            : won < layout.colossalAnimationTag ? 4 : won < layout.ultimateAnimationTag ? 5 : 6]++;
    }

    double Spread(double products, double a, double b) => products / Spins - a / Spins * b / Spins;
}
