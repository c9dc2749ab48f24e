/*
 * Runs a player's week and keeps its state in two places: the feature's part holds the last visit
 * and the end, while the activity record holds the score, opened chests, daily gift and offer
 * round. OnNewDay closes a finished week, begins one when it is due and frees the daily gift;
 * OnSignup then adds the week to the reply. Between those calls, the handlers set up in Register
 * change the record as gifts, chests, offers and score come in. Unclaimed prizes leave through
 * TakeLeft, which OnNewDay calls at the end and Unpaid at some sign-ups.
 */
using System.Runtime.CompilerServices;

namespace Server.Bonuses;

/// <summary>
/// A week of tasks, gifts and offers. It begins with a player's first day, and again after a long absence.
/// </summary>
public sealed class WelcomeHome() : Feature(Name)
{
    /// <summary>
    /// Also the key of the saved state, the activity record, the configuration section and the
    /// reply, so a new name would cut running weeks off from their data.
    /// </summary>
    private const string Name = "WelcomeHome";

    /// <summary>The rounds of the offers that are free, and those that are sold, in the order of their lists.</summary>
    private static readonly long[] FreeRounds = [0, 2, 4], PaidRounds = [1, 3];

    private static readonly TaskList List = new("WelcomeHomeTask") { Counts = IsOpen, Tell = Tell };

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new WelcomeHome());
        Tasks.Add(List);
        Reasons.Set(Name, Collect);
        Reasons.Set("WelcomeHomeOffer", TakeFreeOffer);
        Purchases.SetAmount("WelcomeHomeOffer", TakePaidOffer);
        // Score is an award type, so a task can pay it like any other reward. Without a record it
        // lapses.
        Awards.Add("WelcomeHomeScore", static (call, count, _) =>
        {
            if (Data(call) is { } data)
                data["welcomeHomeScore"] = DictionaryUtil.GetLongByKey(data, "welcomeHomeScore") + (long)count;
        });
    }

    public override void OnNewDay(Call call)
    {
        var state = call.Player.Part(Name);
        var (last, today) = (DictionaryUtil.GetLongByKey(state, "visit"), TimeMark.DayStart(call.Now));
        // Today counts from this mark, so it must be set before a week begins; the old value is
        // read first to measure the absence.
        state["visit"] = today;
        if (End(call) > 0 && !Runs(call))
        {
            // Must come before the list and the record are cleared, since TakeLeft reads both.
            if (TakeLeft(call) is { Count: > 0 } left) Unpaid.Offer(call, left, "What still waited for you at home");
            state.Remove("end");
            List.Clear(call);
            ActivityRecords.Remove(call, Name);
            call.SetGroup("welcomeHomeDays", -1L);
        }
        // A new player has no visit yet, which reads as 0, so the absence is long enough at once.
        var due = call.World.Greets
            && today - last >= DictionaryUtil.GetLongByKey(Rules(call), "awayDays") * TimeMark.Day;
        if (due && !Runs(call)) Begin(call);
        // Begin sets no daily flag, so this also serves the first day. In a week of seven days the
        // group value goes from 7 down to 1.
        if (Data(call) is { } data)
        {
            data["dailyReward"] = false;
            call.SetGroup("welcomeHomeDays", (End(call) - today) / TimeMark.Day);
        }
    }

    public override void OnSignup(Call call)
    {
        if (Data(call) == null) return;
        // Copied because the rules are shared by all players and the times are this player's own.
        var section = DictionaryUtil.GetDictionaryValue(Rules(call), "section")!.Copy();
        (section["StartTime"], section["EndTime"]) = (End(call) - Length(call) * TimeMark.Day, End(call));
        call.Reply[Name] = section;
        List.Send(call);
    }

    private static Dict Rules(Call call) => call.World.Content.Rules("welcomehome");

    private static Dict Config(Call call) => call.World.Content.Section(Name);

    private static long Length(Call call) => DictionaryUtil.GetLongByKey(Config(call), "welcomeHomeDays");

    private static long End(Call call) => DictionaryUtil.GetLongByKey(call.Player.Part(Name), "end");

    private static bool Runs(Call call) => End(call) > call.Now;

    /// <summary>As the game shows it: a gift may be collected after midnight.</summary>
    private static int Today(Call call) => (int)(Length(call)
        - (End(call) - DictionaryUtil.GetLongByKey(call.Player.Part(Name), "visit")) / TimeMark.Day);

    /// <summary>
    /// The week's record, which the reply then carries. It stays until the next day has begun: the last gift may have
    /// been opened before midnight.
    /// </summary>
    private static Dict? Data(Call call)
    {
        if (ActivityRecords.Data(call, Name) is not { } data) return null;
        ActivityRecords.Set(call, Name, 0, End(call), data);
        return data;
    }

    private static void Begin(Call call)
    {
        // Counted from midnight, so the first day is a whole one however late the player comes,
        // and the end falls on a day's start.
        var end = TimeMark.DayStart(call.Now) + Length(call) * TimeMark.Day;
        call.Player.Part(Name)["end"] = end;
        ActivityRecords.Set(call, Name, 0, end, new Dict
        {
            ["welcomeHomeScore"] = 0L, ["scoreReward"] = new List<object?>(), ["round"] = 0L, ["offerEndTime"] = end,
        });
        List.Clear(call);
        var week = List.AddNode(call, [], end);
        foreach (var rows in Shape.Read<List<List<TaskRow>>>(Rules(call)["days"], "days"))
        {
            var day = List.AddNode(call, [], end, week);
            foreach (var row in rows) List.Add(call, row, end, day);
        }
    }

    /// <summary>
    /// Hands the caller what could be claimed now and marks it as taken, so the caller has to offer
    /// it: the record won't give it again.
    /// </summary>
    public override List<object?> TakeLeft(Call call)
    {
        if (ActivityRecords.Data(call, Name) is not { } data) return [];
        var reached = List.All(call).Where(static task => !task.IsNode && task.Status == TaskState.Reached).ToList();
        var hearts = reached.SelectMany(static task => task.Reward).OfType<Dict>()
            .ToLookup(static award => DictionaryUtil.GetDictStringByKey(award, "Type") == "WelcomeHomeScore");
        // Score from unclaimed tasks is added before the chests are chosen. With 40 points and a
        // reached task worth 20, a chest at 60 comes along.
        var score = DictionaryUtil.GetLongByKey(data, "welcomeHomeScore")
            + hearts[true].Sum(static award => DictionaryUtil.GetLongByKey(award, "Count"));
        var taken = DictionaryUtil.GetListValue(data, "scoreReward") ?? [];
        // The index is cast because the list holds boxed longs, and a boxed int never equals one.
        var chests = (DictionaryUtil.GetListValue(Config(call), "BoxRewardList") ?? []).OfType<Dict>().Index()
            .Where(box => !taken.Contains((long)box.Index) && DictionaryUtil.GetLongByKey(box.Item, "Score") <= score)
            .ToList();
        var inside = chests.SelectMany(static box => DictionaryUtil.GetListValue(box.Item, "Reward") ?? []);
        foreach (var task in reached) task.Status = TaskState.Claimed;
        data["welcomeHomeScore"] = score;
        data["scoreReward"] = taken.Concat(chests.Select(static box => (object?)(long)box.Index)).ToList();
        return [.. hearts[false], .. inside];
    }

    /// <summary>
    /// Earlier days stay open. A task whose parent isn't found compares as null, which is false.
    /// </summary>
    private static bool IsOpen(Call call, TaskRecord task) => List.Find(call, task.Parent)?["index"] <= Today(call);

    /// <summary>A day names its tasks by their ids.</summary>
    private static void Tell(Call call, TaskRecord task) =>
        Tasks.Branch(Tasks.Branch(call.Reply, "task"), List.Name)[task.Id] = !task.IsNode
        ? task.Data
        : new Dict(task.Data) { ["ctasks"] = List.All(call).Where(child => child.Parent == task.Id)
            .Select(static child => (object?)child.Id).ToList() };

    /// <summary>
    /// Gives null for a missing list and for an index outside it, also a negative one; callers rely
    /// on that.
    /// </summary>
    private static object? At(Call call, long index, params ReadOnlySpan<string> path) =>
        DictionaryUtil.GetListValue(Config(call), path)?.ElementAtOrDefault((int)index);

    private static Amount Collect(Call call)
    {
        if (Data(call) is not { } data) return Amount.Nothing;
        if (call.Body.ContainsKey("scoreRewardIndex"))
        {
            var (index, taken) = ((long)(int)call.Number("scoreRewardIndex"), (List<object?>)data["scoreReward"]!);
            if (At(call, index, "BoxRewardList") is not Dict box || taken.Contains(index)
                || DictionaryUtil.GetLongByKey(box, "Score") > DictionaryUtil.GetLongByKey(data,
                    "welcomeHomeScore")) return Amount.Nothing;
            taken.Add(index);
            Awards.Give(call, DictionaryUtil.GetListValue(box, "Reward") ?? []);
        }
        else if (!DictionaryUtil.GetBoolByKey(data, "dailyReward"))
        {
            // Today follows the last visit, not the clock, so a gift opened just after midnight is
            // still that of the day shown.
            data["dailyReward"] = true;
            Awards.Give(call, At(call, Today(call), "DailyRewardList") as List<object?> ?? []);
        }
        // Awards.Give has already handed over the contents, so no amount is reported here.
        return Amount.Nothing;
    }

    /// <summary>
    /// Moves the row on when its current round is one of these; gives that round's place among them, else -1.
    /// </summary>
    private static int TakeRound(Call call, long[] rounds)
    {
        if (Data(call) is not { } data) return -1;
        var round = DictionaryUtil.GetLongByKey(data, "round");
        var index = Array.IndexOf(rounds, round);
        // Free and paid rounds alternate: a free offer at round 2 gives place 1 and moves on to 3,
        // a paid one. After round 4 neither list matches.
        if (index >= 0) data["round"] = round + 1;
        return index;
    }

    private static Amount TakeFreeOffer(Call call)
    {
        if (TakeRound(call, FreeRounds) is not (>= 0 and var index)) return Amount.Nothing;
        var coins = call.World.Products.DefaultCoins(call, (string)At(call, 0, "WelcomeHomeOfferSku", "Sku")!);
        return new(coins.Times(Utilities.CastValueFloat(At(call, index, "SkuFactor"))));
    }

    private static long TakePaidOffer(Call call, Product product)
    {
        // The purchase pays by its product whatever the round is; the row moves on only from a
        // paid round.
        TakeRound(call, PaidRounds);
        var index = DictionaryUtil.GetListValue(Config(call), "WelcomeHomeOfferSku", "Sku")!.IndexOf(product.Sku);
        return PackageAmounts.Raised(call.World.Products.DefaultCoins(call, product.Sku),
            Utilities.CastValueFloat(At(call, index, "MoreList") ?? 0L));
    }
}
