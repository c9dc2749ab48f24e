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

    /// <summary>
    /// What a machine has won apart from a spin: in a bonus game, as a jackpot that it pays by itself, or in what was
    /// still to be played when the game ended. Null for other changes of the balance.
    /// </summary>
    public static Spin? Apart(Call call, string reason)
    {
        var won = reason is nameof(AddCoinType.bonusgame) or nameof(AddCoinType.playedOut)
            || reason == nameof(AddCoinType.JackpotWin) && call.World.Jackpots.NamesOwn(call);
        // The last of the free spins that were left may bring nothing, and all together are a big win.
        var least = reason == nameof(AddCoinType.playedOut) ? 0 : 1;
        if (!won || call.Number("number") is var coins && coins < least) return null;
        return new(call.Text("themeName"), call.Number("bet"), 0, coins)
        {
            Tier = TierOf(call), InFreeSpins = call.Flag("isFreespin"),
        };
    }

    /// <summary>The same, win by win: all that was still to be played is booked together.</summary>
    public static IReadOnlyList<Spin> EachApart(Call call, string reason)
    {
        if (Apart(call, reason) is not { } all) return [];
        return DictionaryUtil.GetListValue(call.Body, "wins") is not { } wins ? [all]
            : [.. wins.OfType<List<object?>>().Where(static win => win.Count >= 2).Select(win => all with
            {
                Win = Math.Clamp(Utilities.CastValueLong(win[0]), 0, all.Win), Tier = Utilities.CastValueInt(win[1]),
                InFreeSpins = win.ElementAtOrDefault(2) is true,
            })];
    }

    public static int TierOf(Call call) => 1 + Array.FindLastIndex(Tiers, call.Flag);
}
