namespace Server.Economy;

/// <summary>One reported spin.</summary>
/// <param name="Bet">What the bet was, also when the spin was free.</param>
/// <param name="Cost">Coins taken: 0 on a free run.</param>
/// <param name="Win">Coins won, without the bet.</param>
public sealed record Spin(string Machine, long Bet, long Cost, long Win)
{
    private static readonly string[] Tiers = ["isBigwin", "isMegawin", "isColossalWin", "isUltimateWin"];

    /// <summary>How many levels the player has risen by it.</summary>
    public int LevelUps { get; init; }

    /// <summary>How the game shows the win: from 1 for a big win to 4 for an ultimate one.</summary>
    public int Tier { get; init; }

    /// <summary>It belongs to a run of free spins, as one of them or as a bonus that counts to their sum.</summary>
    public bool InFreeSpins { get; init; }

    /// <summary>Nobody has played it: it was still to come when the game ended.</summary>
    public bool IsPlayedOut { get; init; }

    /// <summary>As the request reports it.</summary>
    /// <param name="cost">What was paid for it.</param>
    internal static Spin Reported(Call call, long cost) =>
        new(call.Text("themeName"), call.Number("bet"), cost, call.Number("number"))
        {
            Tier = TierOf(call), InFreeSpins = call.Flag("isFreespin"),
        };

    /// <summary>
    /// What a machine has won apart from a spin: in a bonus game, or as a jackpot that it pays by itself. Null for other
    /// changes of the balance.
    /// </summary>
    public static Spin? Apart(Call call, string reason) => call.Number("number") > 0
        && (reason == nameof(AddCoinType.bonusgame)
            || reason == nameof(AddCoinType.JackpotWin) && call.World.Jackpots.NamesOwn(call))
        ? Reported(call, 0) : null;

    public static int TierOf(Call call) => 1 + Array.FindLastIndex(Tiers, call.Flag);
}
