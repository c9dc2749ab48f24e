namespace Game.Slots.Design;

/// <summary>How one feature did in many paid spins.</summary>
public sealed class FeatureCount(string name)
{
    public string Name { get; } = name;

    /// <summary>The machine's file or class promises it: it is a fault if it never comes.</summary>
    public bool Promised { get; internal set; }

    /// <summary>Paid spins that led to it.</summary>
    public long Times { get; internal set; }

    /// <summary>In bets: what the spins won in which it held, and what was credited in its name.</summary>
    public double Won { get; internal set; }

    /// <summary>The paid spin in which it came last, counted from 1.</summary>
    internal long Last { get; set; }
}
