namespace Game.Slots.Data;

/// <summary>What spins count in the league. The game shows these numbers and the server books them.</summary>
public static class LeagueScore
{
    public const string Booster = "LeagueBooster";
    public const int Ultimate = 20, Colossal = 10, Big = 2;

    /// <summary>The least with which a player is ranked.</summary>
    public const long Qualifying = 100;

    /// <summary>One paid spin: 1,100 at the highest bet that the player's level has opened.</summary>
    public static long Unit(long bet, long maxBet, bool boosted) =>
        Math.Max(1, (long)(MathF.Pow((float)bet / Math.Max(1, maxBet), 1.25f) * 1100.0)) * (boosted ? 2 : 1);

    /// <summary>How many units a win brings on top.</summary>
    public static int Factor(bool ultimate, bool colossal, bool big) =>
        ultimate ? Ultimate : colossal ? Colossal : big ? Big : 0;

    /// <summary>The prize pool begins as one day's and grows by as much each day.</summary>
    public static long Pool(long daily, long milliseconds) => (long)(milliseconds / 1000.0 * daily / 86400.0 + daily);
}
