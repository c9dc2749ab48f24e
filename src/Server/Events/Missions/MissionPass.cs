using System.Runtime.CompilerServices;

namespace Server.Events.Missions;

public sealed class MissionPassRules : EventRules
{
    /// <summary>The time for reaching a time-limited level, from when it is the next one.</summary>
    public double LimitHours = 48;
}

public sealed class MissionPassState : EventState
{
    public int Level, LimitLevel, ChestLevel = -1;
    public long Stars, ChestCoins, LimitEnd, Since;
    public bool Bought;

    /// <summary>Counts the seasons that this player has seen.</summary>
    public long Season;

    /// <summary>Places, from 0, of the levels whose reward has been collected.</summary>
    public List<int> Free = [], Paid = [];

    /// <summary>Time-limited levels that were reached in time.</summary>
    public List<int> InTime = [];

    /// <summary>The hourly bonus when each level was reached: waiting doesn't raise a reward.</summary>
    public List<long> Hourly = [];
}

/// <summary>
/// A season's track that stars fill, with a free and a paid reward on each level and a chest behind it.
/// </summary>
public sealed class MissionPass : LiveEvent<MissionPassRules, MissionPassState>
{
    private const string FreeKey = "fReward", PaidKey = "pReward", ForGood = "MissionPassForGood", Spare = "spare",
        InTime = "inTime";

    private MissionPass() : base("MissionPass") => Award("MissionStar", (call, state, count) =>
        AddStars(call, state, (long)count * (Buffs.Runs(call, "MissionStarBooster") ? 2 : 1)));

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new MissionPass());

    public override void OnAdded()
    {
        base.OnAdded();
        Reasons.Set(Key, Collect);
        GemSpending.Add("MissionPassBuyLevel", call =>
        {
            var state = Playing(call);
            // The next season begins at once, but a level that was offered in the last one isn't its first.
            if (call.Number("lv") > state.Level + 1) throw new TimeIsUp();
            if (state.Level >= Levels(call).Count) throw new Refusal("The pass is finished");
            Raise(call, state, 1);
            return DictionaryUtil.GetLongByKey(call.World.Content.Section("GemsExpand"), Key);
        });
    }

    public override void OnStatus(Call call)
    {
        if (StateOf(call) is not { } state) return;
        OfferLimit(call, state);
        News(call, state);
    }

    public override List<object?> TakeLeft(Call call) => Joined(call) is { } state ? TakeLeft(call, state) : [];

    protected override void Begin(Call call, MissionPassState state)
    {
        var seen = call.Player.Part(ForGood);
        // A gold pass that opened nothing in the last season, or a second one that earlier versions have sold for it.
        state.Bought = seen.Remove(Spare);
        seen["seasons"] = state.Season = DictionaryUtil.GetLongByKey(seen, "seasons") + 1;
        state.Since = call.Now;
        OfferLimit(call, state);
    }

    /// <summary>This section travels as text, so it goes into the reply here.</summary>
    protected override Dict? News(Call call, MissionPassState state)
    {
        var round = RoundAt(call)!.Value;
        call.Reply[Key] = Json.Write(new Dict
        {
            ["ActiveTime"] = state.Since, ["EndTime"] = round.End, ["Season"] = state.Season,
            ["MissionChallenge"] = new Dict
            {
                ["lv"] = (long)state.Level, ["buyUnlock"] = state.Bought, ["star"] = state.Stars,
                ["limitLv"] = (long)state.LimitLevel, ["limitDateTime"] = state.LimitEnd,
                ["doneLimitLvList"] = Shape.Write(state.InTime), ["hourlyBonusList"] = Shape.Write(state.Hourly),
                [FreeKey] = Shape.Write(state.Free), [PaidKey] = Shape.Write(state.Paid),
            },
            ["MissionChest"] = new Dict
            {
                ["lv"] = (long)state.ChestLevel, ["star"] = state.Stars, ["reward"] = state.ChestCoins,
            },
        });
        return null;
    }

    /// <summary>An order may be booked after the season, so it is promised what it brings in this one.</summary>
    public override void OnOrder(Call call, Product product, Dict promise)
    {
        if (Joined(call) is not { } state) return;
        var after = Shape.Read<MissionPassState>(Shape.Write(state), Key);
        Sell(call, after, product);
        var raised = Enumerable.Range(state.Level, after.Level - state.Level).ToList();
        var reward = Take(call, after, FreeKey, raised);
        if (after.Bought)
            reward.AddRange(Take(call, after, PaidKey, state.Bought ? raised : [.. Enumerable.Range(0, after.Level)]));
        if (reward.Count == 0) return;
        promise[Key] = new Dict
        {
            ["round"] = RoundAt(call)!.Value.Start, ["reward"] = reward, [InTime] = Shape.Write(after.InTime),
        };
    }

    /// <summary>Without a level there was nothing to bring: the order is for the running season then.</summary>
    protected override void OnPurchase(Call call, MissionPassState state, Product product)
    {
        if (DictionaryUtil.GetDictionaryValue(Purchases.Promise(call), Key) is { } promise
            && DictionaryUtil.GetLongByKey(promise, "round") is var start && start != RoundAt(call)!.Value.Start)
            SellLate(call, product, start, promise);
        else Sell(call, state, product);
    }

    /// <summary>
    /// Gold and levels that were ordered together bring more than each by itself, so they are booked on their season.
    /// </summary>
    private void SellLate(Call call, Product product, long start, Dict promise)
    {
        var reward = DictionaryUtil.GetListValue(promise, "reward")!;
        ChangePast(call, start, season =>
        {
            Sell(call, season, product);
            season.InTime = [.. season.InTime.Union((DictionaryUtil.GetListValue(promise, InTime) ?? [])
                .Select(static level => Utilities.CastValueInt(level)))];
            if (TakeLeft(call, season) is [_, ..] left) reward = left;
        });
        OfferLeft(call, reward);
    }

    private void Sell(Call call, MissionPassState state, Product product)
    {
        Dict? Offer(string list) => Rows(call, list).Find(row => Equals(row["Sku"], product.Sku));
        if (Offer("UnlockAndLvUp") is { } pass)
        {
            state.Bought = true;
            Raise(call, state, DictionaryUtil.GetIntByKey(pass, "LvUp"));
        }
        if (Offer("BuyLevel") is { } levels) Raise(call, state, DictionaryUtil.GetIntByKey(levels, "lv"));
    }

    private void OfferLeft(Call call, List<object?> left) =>
        Rewards.Offer(call, $"{Key}{call.NextNumber()}", "OpenMissionPassSeasonEnd", "EnterApp,BackLobby", left,
            kept: Rewards.Late);

    protected override bool KeepsLast => true;

    /// <summary>The chest opens, and nothing that was reached is lost.</summary>
    protected override void OnRoundEnded(Call call, MissionPassState state, Round round)
    {
        var left = TakeLeft(call, state);
        if (state.ChestCoins > 0) left.Add(Awards.Of("Coins", state.ChestCoins));
        if (left.Count > 0) OfferLeft(call, left);
        // A gold pass that has opened nothing yet is still to come.
        if (state is { Bought: true, Level: 0 }) call.Player.Part(ForGood)[Spare] = true;
    }

    private static List<Dict> Rows(Call call, params string[] path) =>
        [.. DictionaryUtil.GetListValue(call.World.Content.Section("MissionPassLevelMap"), path)?.OfType<Dict>() ?? []];

    private static List<Dict> Levels(Call call) => Rows(call, "MissionChallenge");

    private static List<Dict> Limited(Call call) => Rows(call, "TimeLimit", "LevelList");

    private void AddStars(Call call, MissionPassState state, long stars)
    {
        state.Stars += stars;
        var (levels, chest) = (Levels(call), Rows(call, "MissionChest"));
        while (state.Level < levels.Count && Pays(levels[state.Level])) Raise(call, state, 1);
        while (state.ChestLevel >= 0 && chest.Count > 0
            && chest[Math.Min(state.ChestLevel, chest.Count - 1)] is var step
            && Pays(step))
        {
            state.ChestLevel++;
            state.ChestCoins += Awards.Coins(call, DictionaryUtil.GetListValue(step, "reward") ?? []);
        }

        bool Pays(Dict level)
        {
            var price = Math.Max(1, DictionaryUtil.GetLongByKey(level, "star"));
            if (state.Stars < price) return false;
            state.Stars -= price;
            return true;
        }
    }

    private void Raise(Call call, MissionPassState state, int levels)
    {
        var last = Levels(call).Count;
        OfferLimit(call, state);
        for (; levels > 0 && state.Level < last; levels--)
        {
            state.Hourly.Add((long)call.World.Levels.Amount(call.Player.Level, "hcoin"));
            if (++state.Level == state.LimitLevel && state.LimitEnd > call.Now) state.InTime.Add(state.Level);
            OfferLimit(call, state);
        }
        if (state.Level == last) state.ChestLevel = Math.Max(0, state.ChestLevel);
    }

    /// <summary>When a time-limited level is reached or missed, the clock of the next one starts.</summary>
    private void OfferLimit(Call call, MissionPassState state)
    {
        if (state.LimitLevel > state.Level && state.LimitEnd > call.Now) return;
        var next = Limited(call).Select(static row => DictionaryUtil.GetIntByKey(row, "lv"))
            .FirstOrDefault(level => level > Math.Max(state.Level, state.LimitLevel));
        if (next > 0) (state.LimitLevel, state.LimitEnd) = (next, Math.Min(RoundAt(call)?.End ?? long.MaxValue,
            call.Now + (long)(Rules(call).LimitHours * 3_600_000)));
    }

    private Amount Collect(Call call)
    {
        var state = Playing(call);
        List<int> Asked(string key) =>
            DictionaryUtil.GetListValue(call.Body, key)?.ConvertAll(static place => Utilities.CastValueInt(place))
                ?? [];
        // What was offered in the last season waits in the lobby, and the next one begins without levels.
        if (Asked(FreeKey).Concat(Asked(PaidKey)).ToList() is [_, ..] places
            && places.TrueForAll(place => place >= state.Level))
            throw new TimeIsUp();
        if (Asked(PaidKey).Count > 0 && !state.Bought) throw new Refusal("The pass hasn't been bought");
        Awards.Give(call,
            [.. Take(call, state, FreeKey, Asked(FreeKey)), .. Take(call, state, PaidKey, Asked(PaidKey))]);
        News(call, state);
        return Amount.Nothing;
    }

    private static List<object?> TakeLeft(Call call, MissionPassState state)
    {
        var reached = Enumerable.Range(0, state.Level).ToList();
        var left = Take(call, state, FreeKey, reached);
        if (state.Bought) left.AddRange(Take(call, state, PaidKey, reached));
        return left;
    }

    /// <summary>
    /// The rewards of those places that are reached and not yet collected; they count as collected now.
    /// </summary>
    private static List<object?> Take(Call call, MissionPassState state, string lane, List<int> places)
    {
        var (levels, limited, taken) = (Levels(call), Limited(call), lane == FreeKey ? state.Free : state.Paid);
        List<object?> rewards = [];
        foreach (var place in places)
        {
            if (place < 0 || place >= Math.Min(state.Level, levels.Count) || taken.Contains(place)) continue;
            taken.Add(place);
            var extra = limited.Where(row => state.InTime.Contains(place + 1) && Equals(row["lv"], place + 1L));
            rewards.AddRange(
                from row in extra.Prepend(levels[place])
                from award in DictionaryUtil.GetListValue(row, lane)?.OfType<Dict>() ?? []
                select Equals(award["Type"], "HCoins")
                    ? Awards.Of("Coins", (long)CoinAwards.Hourly(
                        DictionaryUtil.GetDoubleByKey(award, "Count"), state.Hourly[place]))
                    : award);
        }
        return rewards;
    }
}
