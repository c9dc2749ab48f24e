namespace Themes.Classic;

/// <summary>Its value is in bets.</summary>
public class ZiziDovevuBonusAward : GameAward
{
    /// <summary>The jackpot of Lucky Coins, or the number of free spins.</summary>
    public int j { get; set; }
}
