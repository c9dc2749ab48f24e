using Game.Slots.Data;

namespace Server.Economy;

/// <summary>Measures of a player's bets, by which goals and prizes grow with the player.</summary>
public static class Bets
{
    private const string AverageKey = "avgBetOfLimitSpinTime";

    /// <inheritdoc cref="BetConfig.Usual"/>
    public static long Usual(Call call) => BetConfig.Usual(Highest(call));

    /// <summary>The highest bet that is open, or one some steps above it.</summary>
    public static long Highest(Call call, int above = 0) => Step(call, above);

    /// <summary>The lowest bet that can be chosen: high levels have left the first ones behind.</summary>
    public static long Lowest(Call call) =>
        Step(call, DictionaryUtil.GetIntByKey(call.World.Content.Section("Bets"), "maxRange", -1) is > 0 and var range
            ? 1 - range : -int.MaxValue);

    /// <summary>The lowest bet where the player sits: the winner club's machines begin higher.</summary>
    public static Func<Call, long> LowestHere { get; set; } = Lowest;

    /// <summary>So many steps above the highest open one, as far as the ladder goes.</summary>
    private static long Step(Call call, int above)
    {
        var (level, ladder) = (call.Player.Level,
            DictionaryUtil.GetListValue(call.World.Content.Section("Bets"), "Base") ?? []);
        var open = ladder.FindLastIndex(row => DictionaryUtil.GetIntByKey(row as Dict, "limitLV") <= level);
        return DictionaryUtil.GetLongByKey(
            ladder.ElementAtOrDefault(Math.Clamp(open + above, 0, Math.Max(0, ladder.Count - 1))) as Dict, "bet");
    }

    /// <summary>
    /// What a spin counts in events: 1 at the usual bet, up to 2 at four times as much. Below, it falls in proportion,
    /// or small bets would earn the most for their money; a tenth is left to who can't afford more.
    /// </summary>
    public static double Weight(Call call, long bet)
    {
        var share = (double)bet / Usual(call);
        return share < 1 ? Math.Max(share, 0.1) : Math.Min(Math.Sqrt(share), 2);
    }

    /// <summary>
    /// The average bet as the client knows it. It stays the same from one sign-up to the next, as shown prizes do.
    /// </summary>
    public static long Average(Call call) => call.Group(AverageKey, Usual(call));

    /// <summary>
    /// Follows about the last hundred paid spins. The Ultra Bet is a share of the player's coins: prizes by it would
    /// double them again and again. So it counts as the highest bet.
    /// </summary>
    internal static void Note(Call call, Spin spin)
    {
        if (spin.Cost <= 0) return;
        var bet = Math.Min(spin.Cost, Highest(call));
        call.Player.State["averageBet"] = Running(call) + (bet - Running(call)) / 100;
    }

    internal static void Tell(Call call) => call.SetGroup(AverageKey, Levels.Round(Running(call)));

    // Earlier versions counted the Ultra Bet as it was, and players have kept that.
    private static double Running(Call call) => Math.Min(Highest(call),
        DictionaryUtil.GetDoubleByKey(call.Player.State, "averageBet", Usual(call)));
}
