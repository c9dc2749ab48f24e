namespace Themes.Locks.ZadiDoderoviRorediz;

public sealed class ZadiDoderoviRoredizBonusAward : GameAward
{
    /// <summary>The runs that were won.</summary>
    public int bc { get; set; }

    /// <summary>Each run's prize in bets, or minus its jackpot.</summary>
    public List<double> vs { get; set; } = [];

    /// <summary>The same in credits.</summary>
    public List<double> allVs { get; set; } = [];
}
