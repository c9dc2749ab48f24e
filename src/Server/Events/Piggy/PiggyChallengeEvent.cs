/*
 * Counts piggy bank purchases in a round and keeps the right to one free break. An order promises
 * the reward that its break would reach; OnPurchase then counts the break and offers that reward,
 * while OnPurchaseOutside offers what was promised without counting. The free break is a flag in
 * the state during a round and a kept item afterwards, and BreakFree uses up whichever applies.
 * Changes are passed to the client's record by Tell, or by TellKept when there is no state.
 */
using System.Runtime.CompilerServices;
using Server.Bonuses;

namespace Server.Events.Piggy;

/// <summary>Counts bought piggy banks, and offers the reward of each target that a break reaches.</summary>
public sealed class PiggyChallengeEvent : LiveEvent<EventRules, PiggyChallengeState>
{
    private const string FreePiggy = "FreePiggy";

    /// <summary>
    /// The count is ignored: Free is a flag, so winning it twice before using it leaves one free
    /// break.
    /// </summary>
    private PiggyChallengeEvent() : base("PiggyChallenge") =>
        Award(FreePiggy, (call, state, _) => SetFree(call, state, true));

    [ModuleInitializer]
    internal static void Register()
    {
        var challenge = new PiggyChallengeEvent();
        FeatureTable.Add(challenge);
        Reasons.Set(challenge.Key, challenge.BreakFree);
    }

    protected override void Begin(Call call, PiggyChallengeState state) => Tell(call, state);

    /// <summary>A free break that was won is the next one, also when the round is over.</summary>
    protected override void OnRoundEnded(Call call, PiggyChallengeState state, Round round)
    {
        // The flag belongs to the round's state, so it is turned into an item that outlasts the
        // round.
        if (state.Free) Awards.Keep(call, FreePiggy, 1);
        TellKept(call);
    }

    public override void OnStatus(Call call)
    {
        base.OnStatus(call);
        if (StateOf(call) == null && call.Player.Part("items").ContainsKey(FreePiggy)) TellKept(call);
    }

    /// <summary>
    /// Without a round there is no end to take, so the record runs 60 days from the latest call.
    /// </summary>
    private void TellKept(Call call) => ActivityRecords.Set(call, Key, 0, call.Now + 60 * TimeMark.Day,
        new() { ["freePiggy"] = call.Player.Part("items").ContainsKey(FreePiggy) });

    public override void OnOrder(Call call, Product product, Dict promise)
    {
        // With 2 breaks so far, this promises the reward of target 3, or null if 3 is no target.
        if (product.CoinType == "Piggy" && Joined(call) is { } state) promise[Key] = RewardAt(call, state.Breaks + 1);
    }

    protected override void OnPurchaseOutside(Call call)
    {
        if (DictionaryUtil.GetListValue(Purchases.Promise(call), Key) is { } reward)
            Unpaid.Offer(call, reward, "Your piggy bank has reached a target");
    }

    /// <summary>
    /// Targets and rewards are paired by position. A count that is no target has index -1, for
    /// which ElementAtOrDefault gives null.
    /// </summary>
    private List<object?>? RewardAt(Call call, int breaks) => DictionaryUtil.GetDictionaryValue(Config(call), "Reward")
        ?.Values.ElementAtOrDefault(Targets(call).IndexOf(breaks)) as List<object?>;

    protected override void OnPurchase(Call call, PiggyChallengeState state, Product product)
    {
        if (product.CoinType != "Piggy" || state.Breaks >= DictionaryUtil.GetIntByKey(Config(call), "Limit")) return;
        state.Breaks++;
        if (RewardAt(call, state.Breaks) is { } reward)
        {
            var free = reward.Exists(static award =>
                DictionaryUtil.GetDictStringByKey(award as Dict, "Type") == FreePiggy);
            // Stored before Tell runs, which looks this id up to say whether the reward is still
            // waiting.
            state.Offer = $"{Key}{call.NextNumber()}";
            Rewards.Offer(call, state.Offer, "OpenPiggyChallengeAwardDialog", "AddPiggyChallengeReward,EnterApp",
                reward, new() { ["Type"] = free ? "Piggy" : "Reward" });
        }
        Tell(call, state);
    }

    public override void OnDeal(Call call, string reason)
    {
        // The ids of this event's offers begin with Key, so dealing with one refreshes
        // "isReceived".
        if (!call.Text("EventID").StartsWith(Key, StringComparison.Ordinal)) return;
        if (StateOf(call) is { } state) Tell(call, state);
        else TellKept(call);
    }

    private Amount BreakFree(Call call)
    {
        // The right is used up before the bank is broken, so one right can't pay twice.
        if (StateOf(call) is not { } state)
        {
            if (Awards.TakeKept(call, FreePiggy) < 1) throw new TimeIsUp();
            TellKept(call);
        }
        else if (state.Free) SetFree(call, state, false);
        else throw new Refusal("No free break");
        return new(FeatureTable.Get<PiggyBank>().Break(call));
    }

    private void SetFree(Call call, PiggyChallengeState state, bool free)
    {
        state.Free = free;
        Tell(call, state);
    }

    private List<int> Targets(Call call) =>
        Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(Config(call), "Level"));

    /// <summary>
    /// Needs a running round for its end. With targets 1, 3 and 5 and 3 breaks, "receivedList" is 1
    /// and 3.
    /// </summary>
    private void Tell(Call call, PiggyChallengeState state) => ActivityRecords.Set(call, Key, state.Breaks,
        RoundAt(call)!.Value.End, new()
    {
        ["piggyCount"] = (long)state.Breaks, ["freePiggy"] = state.Free,
        ["isReceived"] = ServerEvents.Find(call, state.Offer) == null,
        ["receivedList"] = Targets(call).Where(target => target <= state.Breaks)
            .Select(static target => (object?)(long)target).ToList(),
    });
}
