using System.Runtime.CompilerServices;

namespace Server.Events.Missions;

public sealed class MissionChallengeState : EventState
{
    public long DayEnd, Coins;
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
        Reasons.Set("DailyMissionChallengeFinalAward", Collect);
    }

    public override void OnStatus(Call call)
    {
        if (Today(call) is { } state) Record(call, state);
    }

    protected override Dict? News(Call call, MissionChallengeState state) => null;

    protected override void OnRoundEnded(Call call, MissionChallengeState state, Round round) => Close(call, state);

    private MissionChallengeState? Today(Call call)
    {
        if (StateOf(call) is not { } state) return null;
        if (Days.IsToCome(call, state.DayEnd)) return state;
        Close(call, state);
        state.DayEnd = FeatureTable.Get<DailyMissions>().DayEnd(call);
        (state.Coins, state.Awards, state.Finished, state.Collected) = (0, [], false, false);
        Add(call, state, DictionaryUtil.GetListValue(Config(call), "FinalAward"));
        return state;
    }

    private void Close(Call call, MissionChallengeState state)
    {
        if (!state.Finished || state.Collected) return;
        Rewards.Offer(call, Key + call.NextNumber(), "OpenMissionPointSettlement", "EnterApp,BackLobby",
            [Awards.Of("Coins", state.Coins), .. state.Awards]);
    }

    private static void Add(Call call, MissionChallengeState state, List<object?>? box)
    {
        state.Coins += Awards.Coins(call, box ?? []);
        state.Awards.AddRange(box?.Where(award => Awards.Coins(call, [award]) == 0) ?? []);
    }

    private void AddBox(Call call, TaskRecord mission)
    {
        if (mission.End <= call.Now || Today(call) is not { } state) return;
        var boxes = DictionaryUtil.GetListValue(Config(call), "AwardList");
        Add(call, state, boxes?.ElementAtOrDefault(mission.Index) as List<object?>);
        state.Finished |= mission.Index + 1 == FeatureTable.Get<DailyMissions>().Rules(call).Chain.Count;
        Record(call, state);
    }

    private Amount Collect(Call call)
    {
        var state = Playing(call);
        if (!state.Finished || state.Collected) throw new Refusal("No final award is waiting");
        state.Collected = true;
        Awards.Give(call, state.Awards);
        Buffs.Extend(call, WinBuff, TimeSpan.FromDays(1));
        Record(call, state);
        return new Amount(state.Coins);
    }

    private void Record(Call call, MissionChallengeState state) => ActivityRecords.Set(call, Key, 0, state.DayEnd, new()
    {
        ["FinalAward"] = Shape.Write(state.Awards), ["FinalAwardCoins"] = state.Coins,
        ["isCollectedFinalAward"] = state.Collected, ["showFinalAward"] = state.Finished && !state.Collected,
    });
}
