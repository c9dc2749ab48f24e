namespace Server.Economy;

/// <summary>One reported spin.</summary>
/// <param name="Bet">What the bet was, also when the spin was free.</param>
/// <param name="Cost">Coins taken: 0 on a free run.</param>
/// <param name="Win">Coins won, without the bet.</param>
public sealed record Spin(string Machine, long Bet, long Cost, long Win)
{
    /// <summary>How many levels the player has risen by it.</summary>
    public int LevelUps { get; init; }

    /// <summary>
    /// What a machine has won apart from a spin: in a bonus game, as a jackpot that it pays by itself, or in what was
    /// still to be played when the game ended. Null for other changes of the balance.
    /// </summary>
    public static Spin? Apart(Call call, string reason)
    {
        var won = reason is nameof(AddCoinType.bonusgame) or nameof(AddCoinType.playedOut)
            || reason == nameof(AddCoinType.JackpotWin) && call.World.Jackpots.NamesOwn(call);
        return won && call.Number("number") > 0
            ? new(call.Text("themeName"), call.Number("bet"), 0, call.Number("number")) : null;
    }
}
