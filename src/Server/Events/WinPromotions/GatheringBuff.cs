namespace Server.Events.WinPromotions;

/// <summary>A buff that gathers coins from wins while it runs, and offers them in a dialog afterwards.</summary>
/// <param name="coinsKey">Under which its "ExtraData" has them.</param>
/// <param name="payout">The action that opens the dialog.</param>
public abstract class GatheringBuff(string key, string coinsKey, string payout) : SettledBuff(key)
{
    /// <summary>What the free spins have won so far, and the respins that are shown as one win.</summary>
    private const string Run = "run", Respins = "respins";

    protected const string End = "end";

    /// <summary>Milliseconds in one of an award's "Count".</summary>
    protected virtual long Unit => 60_000;

    /// <summary>The "AddCoinType" of the payout.</summary>
    protected virtual string Reason => Key;

    /// <summary>The payout also waits for the end of the promotion.</summary>
    protected virtual bool PaysAfterRound => false;

    /// <summary>The sum after a spin.</summary>
    protected abstract long Gather(Call call, Spin spin, long sum);

    public override void OnAdded()
    {
        base.OnAdded();
        Reasons.Set(Reason, WithoutEvent);
    }

    /// <summary>Its event pays; a balance update without one is worth nothing.</summary>
    protected virtual Amount WithoutEvent(Call call) => Amount.Nothing;

    protected double Figure(Call call, string name, double otherwise = 0) =>
        DictionaryUtil.GetDoubleByKey(State(call), name, otherwise);

    private long Number(Call call, string name) => DictionaryUtil.GetLongByKey(State(call), name);

    /// <summary>
    /// What a run that the game shows as one win has won up to this spin; null for a win of its own.
    /// </summary>
    protected long? RunOf(Call call, Spin spin)
    {
        var state = State(call);
        if (spin.Cost > 0) (state[Run], state[Respins]) = (0L, 0L);
        else if (spin.InFreeSpins || call.Flag("isRespinSum"))
        {
            var run = spin.InFreeSpins ? Run : Respins;
            var won = DictionaryUtil.GetLongByKey(state, run) + spin.Win;
            state[run] = won;
            return won;
        }
        return null;
    }

    /// <summary>The time adds up, and the better of each figure stays.</summary>
    protected override void Give(Call call, double count, Dict award)
    {
        foreach (var (name, value) in DictionaryUtil.GetDictionaryValue(award, "ExtraData") ?? [])
            State(call)[name] = Math.Max(Figure(call, name), Utilities.CastValueDouble(value));
        State(call)[End] = Math.Max(Number(call, End), call.Now) + (long)(count * Unit);
        Tell(call);
    }

    protected override void Count(Call call, Spin spin)
    {
        if (Number(call, End) < call.Now) return;
        var sum = Gather(call, spin, Number(call, coinsKey));
        if (sum == Number(call, coinsKey)) return;
        State(call)[coinsKey] = sum;
        Tell(call);
    }

    /// <summary>What is won apart from a spin is a win like any other.</summary>
    public override void OnDeal(Call call, string reason)
    {
        if (Spin.Apart(call, reason) is not { } won) return;
        OnBuffsAsked(call);
        if (Begun(call)) Count(call, won);
    }

    protected override void Settle(Call call)
    {
        // A round that began after the buff's end is another promotion.
        if (Number(call, End) > call.Now
            || PaysAfterRound && call.World.Calendar.RoundOf(Key, call.Now)?.Start <= Number(call, End)) return;
        if (Number(call, coinsKey) is > 0 and var coins)
            ServerEvents.Add(call, $"{Key}{call.NextNumber()}", new()
            {
                ["Result"] = payout, ["TriggerPoint"] = Due, ["EndTime"] = call.Now + 60 * TimeMark.Day,
                ["Para"] = new Dict
                {
                    ["ButtonAction"] = new Dict
                    {
                        ["Type"] = "AddCoin", ["Para"] = new Dict { ["Count"] = coins, ["AddCoinType"] = Reason },
                    },
                },
            });
        State(call).Clear();
    }

    protected override void Tell(Call call) =>
        Tell(call, Key, Number(call, End), State(call).Copy(), Number(call, coinsKey));
}
