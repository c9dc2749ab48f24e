namespace Server.Economy;

/// <summary>One reported spin.</summary>
/// <param name="Bet">What the bet was, also when the spin was free.</param>
/// <param name="Cost">Coins taken: 0 on a free run.</param>
/// <param name="Win">Coins won, without the bet.</param>
public sealed record Spin(string Machine, long Bet, long Cost, long Win)
{
    /// <summary>How many levels the player has risen by it.</summary>
    public int LevelUps { get; init; }
}
