/*
 * Collects points from spins, level-ups, bonuses and awards in one counter, and turns a full
 * counter into a card of membership. Earn adds the points and, when they suffice, calls Admit,
 * which queues the card in the club's buff or offers coins instead. Renew brings a member the
 * day's coins and tasks; status requests, spins and admissions all call it, so it has to change
 * nothing when repeated within a day. Grant handles two boosters apart from this, letting a weaker
 * one wait behind a better.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.WinnerClub;

public sealed class WinnerClubRules : EventRules
{
    /// <summary>A member's tasks of each day, done in order on the club's machines.</summary>
    public List<TaskRow> Tasks = [];
}

public sealed class WinnerClubState : EventState
{
    /// <summary>Spins at the club's bet on the way to the next points.</summary>
    public long Spins;

    /// <summary>The start of the day whose coins the member has had.</summary>
    public long PaidDay;
}

/// <summary>Points from all over the game buy days of membership. A member holds two cards at most.</summary>
public sealed class WinnerClubEvent : LiveEvent<WinnerClubRules, WinnerClubState>
{
    public const string Name = "WinnerClub";
    private const string Points = "winnerClubPoint", Cards = "existBuffList", Due = "WinnerClubWelcome,EnterApp";
    private const string Factor = "Multiplier", CoinsDialog = "OpenWinnerClubCoinsDialog", Hourly = "hCoinBefore";
    private const int MostCards = 2;

    private static readonly string[] Equities = ["LevelUpFaster", "DailyRewardBooster"];

    /// <summary>On the club's own machines, where the ladder goes on.</summary>
    public static long HighestBet(Call call) =>
        Bets.Highest(call, (int)FeatureTable.Get<WinnerClubEvent>().Setting(call, "BetUpOffet"));

    private WinnerClubEvent() : base(Name)
    {
        Dash.TellAsList();
        Dash.Renew = call => Renew(call, StateOf(call));
        // Only the first open task counts a spin, which is what makes the tasks go in order.
        Dash.Counts = (call, task) => IsClubSpin(call)
            && Dash.All(call).First(static open => open.Status == TaskState.Doing).Id == task.Id;
        Dash.Reached = (call, task) =>
        {
            Dash.Claim(call, task);
            Notice(call, $"CLUB TASK {task.Index + 1} DONE!");
        };
        Award("WinnerClubPoint", (call, _, count) => Earn(call, (long)count, "REWARD"));
        // An award of days skips the points and goes straight to a card.
        Award(Name, (call, _, days) => Admit(call, (long)days));
    }

    [ModuleInitializer]
    internal static void Register()
    {
        var club = new WinnerClubEvent();
        FeatureTable.Add(club);
        // The coins of OfferCoins come through their own event; a balance update that merely names
        // this reason is worth nothing.
        Reasons.Set(Name, static _ => Amount.Nothing);
        // On club machines the lowest bet is derived from the highest: the setting is negated, so
        // 3 asks for the bet at offset -3.
        Bets.LowestHere = call => club.IsClubSpin(call)
            ? Bets.Highest(call, -(int)club.Setting(call, "BetDownOffet")) : Bets.Lowest(call);
        Bonuses.HourlyBonus.Collected += club.OnBonus;
        foreach (var equity in Equities)
            Awards.Add(equity, (call, minutes, award) => Grant(call, equity, (long)(minutes * 60_000),
                DictionaryUtil.GetDoubleValue(award, 1, "ExtraData", "Multiplier")));
    }

    /// <summary>The better factor runs first. One that would last longer follows it for the rest of its time.</summary>
    private static void Grant(Call call, string equity, long time, double factor)
    {
        var end = call.Now + time;
        // Extra first lets a waiting booster take over from one that has ended, so the comparison
        // is with what runs now; null means that nothing does.
        var held = Buffs.Extra(call, equity);
        if (held == null || factor >= DictionaryUtil.GetDoubleByKey(held, Factor))
        {
            SettledBuff.Tell(call, equity, end, new() { [Factor] = factor });
            return;
        }
        // Counted from the running one's end.
        var rest = end - Buffs.RunsUntil(call, equity);
        var next = (DictionaryUtil.GetListValue(held, Buffs.Next) ?? []).OfType<Dict>()
            .Where(other => DictionaryUtil.GetDoubleByKey(other, Factor) > factor);
        // With 10 minutes left of factor 3, a grant of factor 2 for 30 minutes waits with a rest
        // of 20. One of 5 minutes would be over before the better one, so it isn't queued. The
        // list belongs to the player's own record, which Send then puts into the reply.
        if (rest > 0)
            held[Buffs.Next] = next.Append(new Dict { [Factor] = factor, [Buffs.Rest] = rest }).ToList<object?>();
        Buffs.Send(call, equity);
    }

    public override void OnBuffsAsked(Call call)
    {
        // No timer starts a waiting booster; it takes its turn when a call comes by here.
        foreach (var equity in Equities) Buffs.GoOn(call, equity);
    }

    public static bool IsMember(Call call) => Buffs.Runs(call, Name);

    public override void OnStatus(Call call)
    {
        OnBuffsAsked(call);
        Renew(call, StateOf(call));
        Dash.Send(call);
    }

    private void OnBonus(Call call, string source)
    {
        // This is reached through another feature's event, so whether the player has a state here
        // must be checked first.
        if (StateOf(call) == null) return;
        Earn(call, Source(call, source), source switch
        {
            "StoreBonus" => "STORE BONUS", "HourlyBonus" => "HOURLY BONUS", _ => source.ToUpperInvariant(),
        });
    }

    protected override Dict? News(Call call, WinnerClubState state) => null;

    protected override void OnSpin(Call call, WinnerClubState state, Spin spin)
    {
        OnBuffsAsked(call);
        if (spin.LevelUps > 0) Earn(call, spin.LevelUps * Source(call, "Level"), "LEVEL UP");
        if (spin.Cost > 0 && spin.Cost >= ClubBet(call))
        {
            // The count wraps to 0 on the spin that completes it: with 50 needed, 49 becomes 0 and
            // the points are earned. Max keeps a setting of 0 from dividing by zero.
            state.Spins = (state.Spins + 1) % Math.Max(1, Setting(call, "TotalSpinCount"));
            // Needs a running round, whose end becomes the record's.
            ActivityRecords.Set(call, Name, 1, RoundAt(call)!.Value.End, new() { ["SpinCount"] = state.Spins });
            if (state.Spins == 0) Earn(call, Source(call, "Spin"), "SPINS");
        }
        Renew(call, state);
    }

    private long Setting(Call call, string name) => DictionaryUtil.GetLongByKey(Config(call), name);

    private long Source(Call call, string name) => DictionaryUtil.GetLongValue(Config(call), 0L, "PointSource", name);

    /// <summary>
    /// The request's flag alone isn't enough: the player must be a member and the machine on the
    /// list. A missing list counts as no machine.
    /// </summary>
    private bool IsClubSpin(Call call) => call.Flag("isWinnerClub") && IsMember(call)
        && DictionaryUtil.GetListValue(Config(call), "MachineList")?.Contains(call.Text("themeName")) == true;

    /// <summary>
    /// The bar rises with the player's highest bet, but "Bet" is its floor.
    /// </summary>
    private long ClubBet(Call call) => Math.Max(Setting(call, "Bet"),
        Bets.Highest(call).Times(DictionaryUtil.GetFloatByKey(Config(call), "MaxBetMultipler")));

    /// <summary>
    /// Appends, since one spin can bring a level-up and the last club spin together, and both
    /// notices have to stay.
    /// </summary>
    private static void Notice(Call call, string text) => call.Reply[Name] =
        (call.Reply.GetValueOrDefault(Name) as List<object?> ?? []).Append(new Dict { ["Content"] = text }).ToList();

    private void Earn(Call call, long points, string source)
    {
        var total = DictionaryUtil.GetLongByKey(call.Player.Record, Points) + points;
        var full = total >= Setting(call, "PointCount");
        // Points beyond the full count aren't carried over: 990 + 50 of 1000 leaves 0, not 40.
        call.Player.Record[Points] = full ? 0 : total;
        Notice(call, $"{source} +{points}");
        if (full) Admit(call, Setting(call, "BuffTime"));
    }

    /// <summary>A card runs after the one that is held; a third is turned into coins.</summary>
    private void Admit(Call call, long days)
    {
        // Cards that are over drop out here, so they don't count towards the limit. Without a
        // running membership the list is empty.
        List<long> ends = [.. DictionaryUtil.GetListValue(Buffs.Extra(call, Name), Cards)?
            .Select(static end => Utilities.CastValueLong(end)).Where(end => end > call.Now) ?? []];
        if (ends.Count >= MostCards)
        {
            OfferCoins(call, days);
            return;
        }
        // With a card that ends in 3 days, 7 more end in 10; without one they count from now. The
        // ends thus stay in rising order, and the last is the end of the whole membership.
        ends.Add(ends.LastOrDefault(call.Now) + days * TimeMark.Day);
        SettledBuff.Tell(call, Name, ends[^1], new() { [Cards] = ends.ConvertAll(static end => (object?)end) });
        ServerEvents.Add(call, $"{Name}{call.NextNumber()}", new()
        {
            ["Result"] = "OpenWinnerClubWelcomeDialog", ["TriggerPoint"] = Due, ["EndTime"] = ends[^1],
            ["Para"] = new Dict { ["Count"] = days, ["More"] = ends.Count > 1 },
        });
        // A new member's first coins come tomorrow.
        if (StateOf(call) is { } state && ends.Count == 1) state.PaidDay = TimeMark.DayStart(call.Now);
        // Gives a new member tasks at once. PaidDay has to be set before this, or the first coins
        // would be offered today.
        Renew(call, StateOf(call));
    }

    /// <summary>
    /// The hourly amount is taken at the player's level when the offer is made, and stays with it.
    /// </summary>
    private static void OfferCoins(Call call, long days) => ServerEvents.Add(call, $"{Name}{call.NextNumber()}", new()
    {
        ["Result"] = CoinsDialog, ["TriggerPoint"] = Due, ["EndTime"] = call.Now + 60 * TimeMark.Day,
        ["Para"] = new Dict
        {
            ["ButtonAction"] = new Dict
            {
                ["Type"] = "AddCoin",
                ["Para"] = new Dict
                {
                    ["Count"] = days, ["AddCoinType"] = Name,
                    [Hourly] = call.World.Levels.Amount(call.Player.Level, "hcoin"),
                },
            },
        },
    });

    /// <summary>A member's new day brings coins and fresh tasks.</summary>
    private void Renew(Call call, WinnerClubState? state)
    {
        if (state == null || !IsMember(call)) return;
        var today = TimeMark.DayStart(call.Now);
        if (!Days.IsHad(call, state.PaidDay))
        {
            OfferCoins(call, Setting(call, "BuffTime"));
            // Remembered so that later calls on this day offer no more coins.
            state.PaidDay = today;
        }
        // The tasks end with the day, so one that still runs means that today's set is there;
        // clearing it would lose the progress.
        if (Dash.All(call).Exists(task => task.End > call.Now)) return;
        Dash.Clear(call);
        foreach (var row in Rules(call).Tasks) Dash.Add(call, row, today + TimeMark.Day);
    }
}
