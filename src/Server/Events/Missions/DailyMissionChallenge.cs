/*
 * Gathers a final award over the day's mission chain and pays it when the chain is done.
 * DailyMissions drives it: a claim in time comes through AddBox, a mission left unclaimed through
 * Finish, and both end in Put. Today starts a new day whenever the chain's end has changed, after
 * Close has offered an award that was earned but not collected. Collect pays the present award or,
 * failing that, the one offered.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.Missions;

public sealed class MissionChallengeState : EventState
{
    /// <summary>
    /// DayEnd is the end of the mission day that the other fields belong to, and Finish matches
    /// missions against it.
    /// </summary>
    public long DayEnd, Coins;
    /// <summary>
    /// Holds only what has no coin value; coins are summed in Coins.
    /// </summary>
    public List<object?> Awards = [];
    public bool Finished, Collected;
}

/// <summary>Each daily mission adds a box to the day's final award, which the last of them opens.</summary>
public sealed class DailyMissionChallenge() : LiveEvent<EventRules, MissionChallengeState>("DailyMissionChallenge")
{
    public const string WinBuff = "DailyMissionChallengeWin";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new DailyMissionChallenge());

    public override void OnAdded()
    {
        base.OnAdded();
        DailyMissions.Claimed += AddBox;
        // The last one opens them all, though its claim has to wait for the next day.
        DailyMissions.Left += (call, mission) =>
        {
            if (StateOf(call) is { } state) Finish(call, state, mission);
        };
        Reasons.Set("DailyMissionChallengeFinalAward", Collect);
    }

    public override void OnStatus(Call call)
    {
        if (Today(call) is { } state) Record(call, state);
    }

    protected override Dict? News(Call call, MissionChallengeState state) => null;

    /// <summary>
    /// Invites until the day's award is finished, and again once that day has ended.
    /// </summary>
    protected internal override bool Invites(Call call) =>
        StateOf(call) is not { Finished: true } day || day.DayEnd <= call.Now;

    protected override void OnRoundEnded(Call call, MissionChallengeState state, Round round)
    {
        // The waiting mission must be counted first, since Close only offers a finished award.
        if (FeatureTable.Get<DailyMissions>().Unclaimed(call) is { } mission) Finish(call, state, mission);
        Close(call, state);
    }

    /// <summary>
    /// Asking for the chain's end can itself close yesterday's missions and raise Left. Finish then
    /// still meets the old DayEnd, so the last box is in before Close runs.
    /// </summary>
    private MissionChallengeState? Today(Call call)
    {
        if (StateOf(call) is not { } state) return null;
        // The boxes belong to the day's chain.
        var end = FeatureTable.Get<DailyMissions>().DayEnd(call);
        // An end of 0 means that there are no missions now, and the old award stays as it is.
        if (end == state.DayEnd || end == 0) return state;
        Close(call, state);
        (state.DayEnd, state.Coins, state.Awards, state.Finished, state.Collected) = (end, 0, [], false, false);
        Add(call, state, DictionaryUtil.GetListValue(Config(call), "FinalAward"));
        return state;
    }

    private void Close(Call call, MissionChallengeState state)
    {
        if (state is { Finished: true, Collected: false })
            Rewards.Offer(call, Key + call.NextNumber(), "OpenMissionPointSettlement", "EnterApp,BackLobby",
                [Awards.Of("Coins", state.Coins), .. state.Awards]);
    }

    private static void Add(Call call, MissionChallengeState state, List<object?>? box)
    {
        state.Coins += Awards.Coins(call, box ?? []);
        // Each award is tested alone, so one with a coin value isn't both summed and kept.
        state.Awards.AddRange(box?.Where(award => Awards.Coins(call, [award]) == 0) ?? []);
    }

    private void AddBox(Call call, TaskRecord mission)
    {
        // A late claim is left to Finish, which counts it for its own day.
        if (mission.End <= call.Now || Today(call) is not { } state) return;
        Put(call, state, mission);
        Record(call, state);
    }

    /// <summary>
    /// In a chain of 6 the mission with index 5 is the last. The power mission gets index 6 and
    /// never finishes the day.
    /// </summary>
    private static bool IsLast(Call call, TaskRecord mission) =>
        mission.Index + 1 == FeatureTable.Get<DailyMissions>().Rules(call).Chain.Count;

    /// <summary>The day is over.</summary>
    private void Finish(Call call, MissionChallengeState state, TaskRecord mission)
    {
        // Left may come more than once for the same mission; Finished keeps its box from being
        // added twice. A mission of another day doesn't match DayEnd.
        if (IsLast(call, mission) && !state.Finished && state.DayEnd == mission.End) Put(call, state, mission);
    }

    private void Put(Call call, MissionChallengeState state, TaskRecord mission)
    {
        var boxes = DictionaryUtil.GetListValue(Config(call), "AwardList");
        Add(call, state, boxes?.ElementAtOrDefault(mission.Index) as List<object?>);
        state.Finished |= IsLast(call, mission);
    }

    private Amount Collect(Call call)
    {
        var state = StateOf(call);
        Buffs.Extend(call, WinBuff, TimeSpan.FromDays(1));
        if (state is not { Finished: true, Collected: false }) return CollectOffered(call, state);
        state.Collected = true;
        Awards.Give(call, state.Awards);
        Record(call, state);
        // Coins go back as the amount, while the other awards were given above.
        return new Amount(state.Coins);
    }

    /// <summary>The day has ended before the player's tap, and offers its award in the lobby.</summary>
    private Amount CollectOffered(Call call, MissionChallengeState? state)
    {
        // Close made the offer's id from Key and a number, so the prefix finds it, and the last
        // match is taken. Without one the time is up.
        var id = call.Player.Part("events").Keys.LastOrDefault(id => id.StartsWith(Key, StringComparison.Ordinal))
            ?? throw new TimeIsUp();
        call.With(new() { ["EventID"] = id }, () => ServerEvents.Claim(call));
        ServerEvents.TakeBack(call, id);
        if (state != null) Record(call, state);
        return Amount.Nothing;
    }

    private void Record(Call call, MissionChallengeState state) => ActivityRecords.Set(call, Key, 0, state.DayEnd, new()
    {
        ["FinalAward"] = Shape.Write(state.Awards), ["FinalAwardCoins"] = state.Coins,
        ["isCollectedFinalAward"] = state.Collected, ["showFinalAward"] = state.Finished && !state.Collected,
    });
}
