namespace Themes.Locks.RivoZuvizad;

public sealed class RivoZuvizadBonusAward : GameAward
{
    /// <summary>Picks still to draw.</summary>
    public int pc { get; set; }

    /// <summary>What each pick shows: a prize in bets, or below 0 so many more picks.</summary>
    public List<double> vs { get; set; } = [];

    /// <summary>The jackpots won.</summary>
    public List<int> j { get; set; } = [];
}
