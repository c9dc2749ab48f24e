using System.Runtime.CompilerServices;
using Game.Slots.Data;

namespace Server.Events.Leagues;

public sealed class LeagueRules : EventRules
{
    public int Rivals = 99;

    /// <summary>By division: the points with which the best rival ends a season.</summary>
    public List<double> Best = [];
}

public sealed class LeagueState : EventState
{
    /// <summary>The highest bet that was open when the player joined; it sizes the prize pool.</summary>
    public long MaxBet;
}

/// <summary>
/// Weekly seasons in a group of rivals. A season in which the player was ranked stays the player's until the game asks
/// for the switch, which pays its prize and changes the division. Its end is told at each sign-up until the next one
/// closes, since the game may be killed before it has shown it; the game remembers which it has.
/// </summary>
public sealed class BrixaLeaguesEvent : LiveEvent<LeagueRules, LeagueState>
{
    private sealed record Season(Round Round, long Points, long MaxBet, int Division);

    private const string Users = "brixaLeagueUsers", Ended = "ended", Closed = "closed";

    private BrixaLeaguesEvent() : base("BrixaLeagues") { }

    [ModuleInitializer]
    internal static void Register()
    {
        var league = new BrixaLeaguesEvent();
        FeatureTable.Add(league);
        Routes.Add("brixaLeagues/rank", call => call.Reply[Users] = Write(league.Standings(call, league.Shown(call))));
        Routes.Add("brixaLeagues/switch", league.Switch);
        Records.Entering.Add(league.OnStatus);
        GemSpending.Add(league.Key, league.BuyBooster);
        Products.LeagueBonus = call => 1 + (league.IsOpen(call)
            ? DictionaryUtil.GetFloatByKey(league.Row(call, "Division", Division(call) - 1), "StoreBonus") : 0);
    }

    /// <summary>From 1.</summary>
    public static int Division(Call call) => DictionaryUtil.GetIntValue(call.Player.State, 1, "LeagueForGood", "lv");

    public static Dict ForGood(Call call) => call.Player.Part("LeagueForGood");

    /// <summary>A season is over, and the player has yet to see how it ended.</summary>
    internal static bool HasResult(Call call) =>
        call.Player.State.ContainsKey("LeagueForGood") && Kept(call, Ended) != null;

    public override void OnStatus(Call call)
    {
        if (StateOf(call) == null) return;
        Tell(call, Shown(call));
        if (!HasResult(call) && Kept(call, Closed) is { } closed) call.Reply["brixaLeagueClosed"] = Describe(closed);
    }

    public override void OnListening(Call call)
    {
        if (Joined(call) is { Points: >= LeagueScore.Qualifying })
            call.Push(new Dict { [Users] = Window(call, Shown(call)) });
    }

    /// <summary>A bonus game reports what its win counts.</summary>
    public override void OnDeal(Call call, string reason)
    {
        if (Spin.Apart(call, reason) == null || call.Number("brixaLeagueScore") <= 0
            || StateOf(call) is not { } state) return;
        state.Points += Math.Min(call.Number("brixaLeagueScore"), LeagueScore.Ultimate * Unit(call, Highest(call)));
        Tell(call, Shown(call));
    }

    protected override void Begin(Call call, LeagueState state) => state.MaxBet = Highest(call);

    protected override Dict? News(Call call, LeagueState state) => null;

    protected override void OnSpin(Call call, LeagueState state, Spin spin)
    {
        var win = call.Number("brixaLeagueScore") <= 0 ? 0 : LeagueScore.Factor(
            call.Flag("isUltimateWin"), call.Flag("isColossalWin"), call.Flag("isMegawin") || call.Flag("isBigwin"));
        state.Points += Unit(call, spin.Bet) * (win + (spin.Cost > 0 ? 1 : 0));
        Tell(call, Shown(call));
    }

    protected override void OnRoundEnded(Call call, LeagueState state, Round round)
    {
        if (state.Points < LeagueScore.Qualifying) return;
        // A season that the player never came to see is paid before the next takes its place.
        if (Kept(call, Ended) is { } unseen) Close(call, unseen);
        ForGood(call)[Ended] = new List<object?>
            { round.Start, round.End, state.Points, state.MaxBet, (long)Division(call) };
    }

    protected override void Check(LeagueRules rules, Dict section)
    {
        if (DictionaryUtil.GetListValue(section, "Division")?.Count != rules.Best.Count
            || DictionaryUtil.GetListValue(section, "PrizePoolRate")?.Count != rules.Best.Count)
            throw new InvalidDataException("each division needs its \"best\" and its \"PrizePoolRate\".");
    }

    private static long Highest(Call call) => 5 * Bets.Usual(call);

    /// <summary>The highest bet that the game names can only lower it.</summary>
    private static long Unit(Call call, long bet) => LeagueScore.Unit(
        bet, Math.Max(Highest(call), call.Number("maxbet")), Buffs.Runs(call, LeagueScore.Booster));

    /// <summary>The last number is the division that it was played in.</summary>
    private static Season? Kept(Call call, string key) => DictionaryUtil.GetListValue(ForGood(call), key)
        is [long start, long end, long points, long maxBet, .. var division]
            ? new(new Round(0, start, end), points, maxBet, division is [long then, ..] ? (int)then : Division(call))
            : null;

    private static string Write(IEnumerable<Standing> rows) => Json.Write(rows.Select(static row =>
        (object?)new Dict(row.Row("points")) { ["frame"] = row.Who.Frame }).ToList());

    private Season Shown(Call call)
    {
        var state = Playing(call);
        return Kept(call, Ended) ?? new(RoundAt(call)!.Value, state.Points, state.MaxBet, Division(call));
    }

    private Dict? Row(Call call, string list, int index) =>
        DictionaryUtil.GetListValue(Config(call), list)?.ElementAtOrDefault(index) as Dict;

    private List<Standing> Standings(Call call, Season season) =>
        new Leaderboard { Rivals = Rules(call).Rivals, Best = Rules(call).Best[season.Division - 1] }
            .Standings(call, Key, season.Round, season.Points);

    /// <summary>One row above the player and two below.</summary>
    private string Window(Call call, Season season)
    {
        var rows = Standings(call, season);
        var own = rows.FindIndex(row => row.Who.Uid == call.Player.Uid);
        return Write(rows.Skip(Math.Clamp(own - 1, 0, rows.Count - 4)).Take(4));
    }

    private void Tell(Call call, Season season)
    {
        call.Reply["brixaLeagues"] = Describe(season);
        if (season.Points >= LeagueScore.Qualifying) call.Reply[Users] = Window(call, season);
    }

    private static string Describe(Season season) => Json.Write(new Dict
    {
        ["startTime"] = season.Round.Start, ["endTime"] = season.Round.End, ["points"] = season.Points,
        ["lv"] = (long)season.Division, ["maxBet"] = season.MaxBet,
    });

    /// <summary>The pool that the request names isn't read.</summary>
    private void Switch(Call call)
    {
        Playing(call);
        var final = Kept(call, Ended) is { } season ? Close(call, season)
            : Kept(call, Closed) is { } closed ? Standings(call, closed) : [];
        Tell(call, Shown(call));
        call.Reply[Users] = Write(final);
    }

    private List<Standing> Close(Call call, Season season)
    {
        var (config, level, rows) = (Config(call), season.Division, Standings(call, season));
        var rank = rows.Find(row => row.Who.Uid == call.Player.Uid)!.Rank;
        var rate = Utilities.CastValueInt(DictionaryUtil.GetListValue(config, "PrizePoolRate")![level - 1]);
        var pool = LeagueScore.Pool(season.MaxBet * rate, season.Round.End - season.Round.Start);
        var band = DictionaryUtil.GetListValue(config, "Reward")!.OfType<Dict>().FirstOrDefault(band =>
            DictionaryUtil.GetIntByKey(band, "MinRank") <= rank && rank <= DictionaryUtil.GetIntByKey(band, "MaxRank"));
        if (DictionaryUtil.GetListValue(band, "Reward") is [Dict share, .. var others])
        {
            var coins = Awards.Of("Coins", pool.Times(DictionaryUtil.GetFloatByKey(share, "Count")));
            Rewards.Offer(call, $"{Key}{call.NextNumber()}", "OpenBrixaLeaguesSettlementDialog",
                "OnBrixaLeaguesSettlement,EnterApp", [coins, .. others],
                new Dict { ["Rank"] = (long)rank, ["ContentText"] = $"You finished the season in place {rank}!" });
        }
        var change = rank <= DictionaryUtil.GetIntByKey(config, "PromoteRank") ? 1
            : rank >= DictionaryUtil.GetIntByKey(config, "DemoteRank") ? -1 : 0;
        ForGood(call)["lv"] = (long)Math.Clamp(level + change, 1, Rules(call).Best.Count);
        ForGood(call).Remove(Ended);
        ForGood(call)[Closed] = new List<object?>
            { season.Round.Start, season.Round.End, season.Points, season.MaxBet, (long)level };
        return rows;
    }

    private long BuyBooster(Call call)
    {
        Playing(call);
        var offers = DictionaryUtil.GetListValue(Config(call), "Booster")!;
        var index = DictionaryUtil.GetIntByKey(Buffs.Extra(call, LeagueScore.Booster), "index");
        var offer = Row(call, "Booster", Math.Min(index, offers.Count - 1));
        Awards.Give(call, DictionaryUtil.GetListValue(offer, "Reward") ?? []);
        Buffs.Extra(call, LeagueScore.Booster)!["index"] = index + 1L;
        return DictionaryUtil.GetLongByKey(offer, "GemCost");
    }
}
