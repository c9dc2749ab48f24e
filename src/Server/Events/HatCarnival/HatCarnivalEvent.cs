using System.Runtime.CompilerServices;
using Server.Events.Medals;
using Server.Events.Missions;

namespace Server.Events.HatCarnival;

/// <summary>
/// Hats come from other features. Each step pays once on the free track, and once on the one that is bought.
/// </summary>
public sealed class HatCarnivalEvent : LiveEvent<EventRules, HatCarnivalState>
{
    private const string FreeTrack = "fReward", PaidTrack = "pReward", Track = "HatCarnivalTrack",
        Mission = "DailyMission";

    private HatCarnivalEvent() : base("HatCarnival") => Award(Track, static (_, state, _) => state.Paid = true);

    [ModuleInitializer]
    internal static void Register()
    {
        var carnival = new HatCarnivalEvent();
        FeatureTable.Add(carnival);
        DailyMissions.Claimed += (call, _) => carnival.GiveHats(call, Mission);
        // Unless the carnival has ended with the mission's day or since: then its end has counted the hat.
        DailyMissions.Left += (call, mission) =>
        {
            if (carnival.StateOf(call) != null && carnival.RoundAt(call)!.Value.Holds(mission.End - 1))
                carnival.GiveHats(call, Mission);
        };
        MedalEvent.Won += call => carnival.GiveHats(call, "Medal");
    }

    /// <param name="source">A key of the configuration's "ScoreList".</param>
    public void GiveHats(Call call, string source)
    {
        if (StateOf(call) is not { } state || AddHats(call, state, source) is not (> 0 and var added)) return;
        var section = Section(call, state);
        section["addHat"] = DictionaryUtil.GetLongValue(call.Reply, 0L, Key, "addHat") + added;
        call.Reply[Key] = section;
    }

    private int AddHats(Call call, HatCarnivalState state, string source)
    {
        var added = Math.Min(DictionaryUtil.GetIntValue(Config(call), 0, "ScoreList", source),
            DictionaryUtil.GetIntByKey(Config(call), "scoreLimit") - state.Hats);
        if (added > 0) state.Hats += added;
        return added;
    }

    protected override Dict Section(Call call, HatCarnivalState state) => new()
    {
        ["hat"] = (long)state.Hats, ["isPayed"] = state.Paid,
        [FreeTrack] = state.Free.Cast<object?>().ToList(), [PaidTrack] = state.Pay.Cast<object?>().ToList(),
    };

    /// <summary>The reply names an event only the first time that it is claimed.</summary>
    public override void OnDeal(Call call, string reason)
    {
        if (reason == "BrixaClanMission" && call.Reply.ContainsKey("EventID")) GiveHats(call, "ClanMission");
    }

    /// <summary>An order may be booked after the carnival, so it is promised the steps that are reached.</summary>
    public override void OnOrder(Call call, Product product, Dict promise)
    {
        if (!IsTrack(call, product) || Joined(call) is not { } state) return;
        promise[Key] = new Dict
        {
            ["round"] = RoundAt(call)!.Value.Start,
            ["reward"] = Steps(call).Where(step => Score(step) <= state.Hats)
                .SelectMany(static step => DictionaryUtil.GetListValue(step, PaidTrack) ?? []).ToList(),
        };
    }

    protected override void OnPurchaseOutside(Call call) => PayPromise(call);

    /// <summary>Gives what a late order was sold with; a track that had nothing yet opens in the next round.</summary>
    /// <returns>False when the order is of the running round.</returns>
    private bool PayPromise(Call call)
    {
        if (DictionaryUtil.GetDictionaryValue(Purchases.Promise(call), Key) is not { } promise
            || DictionaryUtil.GetLongByKey(promise, "round") is var start && start == RoundAt(call)?.Start)
            return false;
        if (DictionaryUtil.GetListValue(promise, "reward") is [_, ..] reward)
            Rewards.Offer(call, $"{Key}{PaidTrack}{start}", "OpenHatCarnivalEndDialog", "EnterApp,BackLobby",
                Rewards.Summed(reward));
        else
        {
            List<object?> track = [Awards.Of(Track, 1)];
            Awards.Give(call, track);
            Rewards.TellKept(call, Key, call.Now, track);
        }
        return true;
    }

    protected override void OnPurchase(Call call, HatCarnivalState state, Product product)
    {
        if (!IsTrack(call, product)) GiveHats(call, product.CoinType == "Lottery" ? "Lottery" : "Purchase");
        else if (!PayPromise(call)) state.Paid = true;
    }

    protected override Dict? Receive(Call call, HatCarnivalState state)
    {
        var reward = Take(call, state, (track, score) =>
            DictionaryUtil.GetListValue(call.Body, track)?.Exists(named =>
                Utilities.CastValueLong(named) == score) == true);
        Awards.Give(call, reward);
        call.SendPlayer();
        return null;
    }

    public override List<object?> TakeLeft(Call call) =>
        Joined(call) is { } state ? Take(call, state, static (_, _) => true) : [];

    /// <summary>What was reached and never collected isn't lost.</summary>
    protected override void OnRoundEnded(Call call, HatCarnivalState state, Round round)
    {
        if (FeatureTable.Get<DailyMissions>().Unclaimed(call) is { } mission && round.Holds(mission.End - 1))
            AddHats(call, state, Mission);
        if (Take(call, state, static (_, _) => true) is [_, ..] left)
            Rewards.Offer(call, $"{Key}{call.NextNumber()}", "OpenHatCarnivalEndDialog", "EnterApp,BackLobby",
                Rewards.Summed(left), kept: Rewards.Late);
        // A bought track that has opened nothing yet is still to come.
        if (state is not { Paid: true, Pay.Count: 0 }) return;
        Awards.Keep(call, Track, 1);
        Rewards.TellKept(call, Key, round.Start, [Awards.Of(Track, 1)]);
    }

    private bool IsTrack(Call call, Product product) =>
        product.Sku == DictionaryUtil.GetDictStringByKey(Config(call), "Sku");

    private IEnumerable<Dict> Steps(Call call) =>
        (DictionaryUtil.GetListValue(Config(call), "HatCarnivalRewardList") ?? []).OfType<Dict>();

    private static long Score(Dict step) => DictionaryUtil.GetLongByKey(step, "score");

    /// <summary>Marks the wanted rewards that are due as collected, and gives them back.</summary>
    private List<object?> Take(Call call, HatCarnivalState state, Func<string, long, bool> wanted)
    {
        List<object?> reward = [];
        foreach (var step in Steps(call))
        {
            var score = Score(step);
            Track(FreeTrack, state.Free);
            if (state.Paid) Track(PaidTrack, state.Pay);

            void Track(string track, List<long> collected)
            {
                if (score > state.Hats || collected.Contains(score) || !wanted(track, score)) return;
                collected.Add(score);
                reward.AddRange(DictionaryUtil.GetListValue(step, track) ?? []);
            }
        }
        return reward;
    }
}
