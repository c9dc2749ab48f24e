using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>What came out of many paid spins, each with the free spins and respins that it won. Wins are in bets.</summary>
public sealed class MachineReport
{
    // Of the wins without the luck of lines, and as they were.
    private double _squares;
    private double _wonSquares;

    public long Spins { get; internal set; }

    /// <summary>Paid spins that won something, features included.</summary>
    public long Hits { get; internal set; }

    public double Won { get; internal set; }
    public double Largest { get; internal set; }

    /// <summary>Free runs played: free spins and respins.</summary>
    public long FreeRuns { get; internal set; }

    public long FreeSpins { get; internal set; }
    public long Respins { get; internal set; }

    /// <summary>Paid spins that won free runs, and all that these spins won.</summary>
    public long Features { get; internal set; }

    public double FeatureWon { get; internal set; }
    public long Bonuses { get; internal set; }
    public SortedDictionary<int, long> Jackpots { get; } = [];

    /// <summary>Paid spins by what they won: up to 1 bet, nice, big, mega, colossal, ultimate.</summary>
    public long[] Tiers { get; } = new long[7];

    /// <summary>Of the paid spins that the server's "Minus" would let stand, and what they won.</summary>
    internal long Low { get; set; }

    internal double LowWon { get; set; }

    /// <summary>Won per bet when every spin wins under a bet and no feature.</summary>
    public double LowReturn => Low == 0 ? 0 : LowWon / Low;

    /// <summary>What the lines have won beyond their expected value: pure luck, to be left out of an estimate.</summary>
    internal double Luck { get; set; }

    public double HitRate => (double)Hits / Spins;

    /// <summary>Won per bet.</summary>
    public double Return => Won / Spins;

    /// <summary>The same without the luck of lines: closer to what the machine returns in the long run.</summary>
    public double Estimate => (Won - Luck) / Spins;

    /// <summary>How far a paid spin strays from the average, in bets: up to 4 is calm, from 6 on wild.</summary>
    public double Volatility => Math.Sqrt(Math.Max(0, _wonSquares / Spins - Return * Return));

    /// <summary>The standard error of <see cref="Estimate"/>.</summary>
    public double Error => Math.Sqrt(Math.Max(0, _squares / Spins - Estimate * Estimate) / Spins);

    internal void Add(double won, double luck, MachineSubConfig layout)
    {
        Spins++;
        Won += won;
        Luck += luck;
        _squares += (won - luck) * (won - luck);
        _wonSquares += won * won;
        if (won <= 0) return;
        Hits++;
        Largest = Math.Max(Largest, won);
        var tier = won < 1 ? 0 : won < layout.niceAnimationTag ? 1 : won < layout.bigAnimationTag ? 2 : won < layout.megaAnimationTag ? 3
            : won < layout.colossalAnimationTag ? 4 : won < layout.ultimateAnimationTag ? 5 : 6;
        Tiers[tier]++;
    }

    internal void Add(MachineReport other)
    {
        Spins += other.Spins;
        Hits += other.Hits;
        Won += other.Won;
        Luck += other.Luck;
        Low += other.Low;
        LowWon += other.LowWon;
        _squares += other._squares;
        _wonSquares += other._wonSquares;
        Features += other.Features;
        FeatureWon += other.FeatureWon;
        Largest = Math.Max(Largest, other.Largest);
        FreeRuns += other.FreeRuns;
        FreeSpins += other.FreeSpins;
        Respins += other.Respins;
        Bonuses += other.Bonuses;
        foreach (var (level, count) in other.Jackpots) Jackpots[level] = Jackpots.GetValueOrDefault(level) + count;
        for (var i = 0; i < Tiers.Length; i++) Tiers[i] += other.Tiers[i];
    }
}
