namespace Server.Live;

/// <summary>The player among rivals for the length of a round: the "ranks" of an event's rules.</summary>
public sealed class Leaderboard
{
    public int Rivals = 49;

    /// <summary>
    /// The points with which the best rival ends a round. The middle one has about a quarter of them.
    /// </summary>
    public double Best = 100;

    /// <summary>The prize pool at the end of a round, in hourly bonuses. It starts at a quarter of that.</summary>
    public double Pool;

    /// <summary>The reply's "roomType", which chooses the table of prizes.</summary>
    public string Room = "Main";

    /// <summary>The key under which a row has its points.</summary>
    public string Points = "score";

    /// <summary>The key under which pool and rank are pushed; none when empty.</summary>
    public string Push = "";

    /// <summary>The key under which a push has the rank.</summary>
    public string PushedRank = "rank";

    /// <summary>The action that shows the settlement, and the title that it gets.</summary>
    public string Action = "OpenGift", Title = "FINAL RANKS";

    /// <summary>Best first. A player without points isn't listed; of equal ones the player comes first.</summary>
    /// <param name="name">Boards of different names have different rivals.</param>
    public List<Standing> Standings(Call call, string name, Round round, long points)
    {
        var rivals = Live.Rivals.Of(call, name, round.Start);
        var rows = Enumerable.Range(0, Rivals)
            .Select(i => new Standing(rivals[i], rivals.Score(i, Rivals, Best, round, call.Now)));
        if (points > 0) rows = rows.Prepend(new Standing(Person.Of(call.Player), points));
        return [.. rows.OrderByDescending(static row => row.Points)
            .Select(static (row, i) => row with { Rank = i + 1 })];
    }

    /// <summary>From 1; 0 without points.</summary>
    public int Rank(Call call, string name, Round round, long points)
    {
        var rivals = Live.Rivals.Of(call, name, round.Start);
        return points <= 0 ? 0 : 1 + Enumerable.Range(0, Rivals)
            .Count(i => rivals.Score(i, Rivals, Best, round, call.Now) > points);
    }

    /// <summary>The prize pool now, for a player who joined at this level.</summary>
    public long Coins(Call call, Round round, int level) =>
        (long)(Pool * call.World.Levels.Amount(level, "hcoin") * (0.25 + 0.75 * round.Passed(call.Now)));

    /// <summary>What a rank wins by a table of prizes.</summary>
    public static List<object?> Prize(List<object?> table, int rank, long pool)
    {
        var row = table.OfType<Dict>().FirstOrDefault(row =>
            Utilities.CommaSeparateToListInt(DictionaryUtil.GetDictStringByKey(row, "Rank")) is [var first, var last]
                && first <= rank && rank <= last);
        var coins = pool.Times(DictionaryUtil.GetFloatByKey(row, "PrizeRate"));
        List<object?> reward = [.. DictionaryUtil.GetListValue(row, "Reward") ?? []];
        if (coins > 0) reward.Insert(0, Awards.Of("Coins", coins));
        return reward;
    }
}

/// <summary>One line of a leaderboard.</summary>
public sealed record Standing(Person Who, long Points, int Rank = 0)
{
    public Dict Row(string pointsKey) =>
        DictionaryUtil.MergeDictionary(Who.Row(), new Dict { ["rank"] = (long)Rank, [pointsKey] = Points });
}
