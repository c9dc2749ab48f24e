using System.Runtime.CompilerServices;

namespace Server.Events.Missions;

public sealed class DailyMissionRules : EventRules
{
    /// <summary>For each place in the day's chain, the tasks that take turns there, and what the place pays.</summary>
    public List<MissionPlace> Chain = [];

    /// <summary>Follows when the chain is done.</summary>
    public MissionPlace Power = new();

    /// <summary>The round's track: "times" is the points at which a step pays.</summary>
    public List<TaskRow> Track = [];

    /// <summary>Factor on the coins of the last step for a winner of the daily challenge.</summary>
    public double WinnersBonus = 1;
}

public sealed class MissionPlace
{
    public List<TaskRow> Tasks = [];
    public List<object?> Reward = [];

    public TaskRow Row(long turn, long gems)
    {
        var task = Tasks[(int)(turn % Tasks.Count)];
        return new()
        {
            Type = task.Type, Count = task.Count, Bets = task.Bets, Times = task.Times, Gems = gems, Reward = Reward,
        };
    }

    public void Check()
    {
        if (Tasks.Count == 0) throw new InvalidDataException("a mission has no task.");
        Tasks.ForEach(static task => task.Check());
    }
}

public sealed class DailyMissionState : EventState
{
    public long DayEnd;
}

/// <summary>
/// Each day a chain of missions and then a power mission; their points fill a track that lasts a round.
/// </summary>
public sealed class DailyMissions : LiveEvent<DailyMissionRules, DailyMissionState>
{
    private const string Settlement = "OpenDailyMissionSettlement", Prize = "OpenMissionPointSettlement";

    private readonly TaskList chain = new("DailyMission"), power = new("PowerMission"), track = new("MissionPoint");

    private DailyMissions() : base("DailyMission")
    {
        Award("MissionPoint", (call, state, count) => AddPoints(call, state, (long)count));
        (chain.Renew, chain.Tell, chain.Claimed) = (call => Today(call), (call, _) => TellChain(call), HandOutNext);
        chain.Pay = power.Pay = (call, task) =>
        {
            var isLate = task.End <= call.Now;
            if (isLate) LeaveToItsDay(call, task);
            Rewards.Pay(call, Settlement, "", task.Reward, new Dict { ["mission"] = task.Index + 1L });
            if (!isLate) Claimed?.Invoke(call, task);
        };
        track.Tell = (call, _) => Tasks.Branch(call.Reply, "task")[track.Name] =
            track.All(call).ConvertAll(static step => (object?)step.Data);
        track.Pay = (call, step) => Rewards.Pay(call, "OpenMissionPointAward", "", StepReward(call, step));
    }

    /// <summary>A mission of the chain, or the power mission, has been claimed and paid.</summary>
    public static event Action<Call, TaskRecord>? Claimed;

    /// <summary>A mission was reached and never claimed; the end of its day pays it.</summary>
    public static event Action<Call, TaskRecord>? Left;

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new DailyMissions());

    public override void OnAdded()
    {
        base.OnAdded();
        foreach (var list in new[] { chain, power, track }) Tasks.Add(list);
    }

    /// <summary>When today's missions end; 0 while there are none.</summary>
    public long DayEnd(Call call) => Today(call)?.DayEnd ?? 0;

    /// <summary>
    /// The day's gold key lies with the chain's last mission; under the challenge, before its two special ones.
    /// </summary>
    public bool HoldsGoldKey(Call call, TaskRecord mission) => mission.Index
        + (call.World.Calendar.RoundOf(FeatureTable.Get<DailyMissionChallenge>().Key, mission.End - 1) != null ? 3 : 1)
        >= Rules(call).Chain.Count;

    public override void OnStatus(Call call)
    {
        if (Today(call) == null) return;
        foreach (var list in new[] { chain, power, track }) list.Send(call);
    }

    protected override void OnSpin(Call call, DailyMissionState state, Spin spin) => Today(call);

    protected override Dict? News(Call call, DailyMissionState state) => null;

    protected override void Check(DailyMissionRules rules, Dict section)
    {
        if (rules.Chain.Count == 0) throw new InvalidDataException("the chain has no mission.");
        rules.Chain.ForEach(static place => place.Check());
        rules.Power.Check();
    }

    protected override void Begin(Call call, DailyMissionState state)
    {
        var steps = Rules(call).Track;
        foreach (var step in steps) track.Add(call, step, RoundAt(call)!.Value.End)["targetx"] = steps[^1].Times;
    }

    protected override void OnRoundEnded(Call call, DailyMissionState state, Round round) =>
        Close(call, state, chain, power, track);

    private DailyMissionState? Today(Call call)
    {
        if (StateOf(call) is not { } state || state.DayEnd > call.Now) return StateOf(call);
        Close(call, state, chain, power);
        state.DayEnd = Math.Min(RoundAt(call)!.Value.End, TimeMark.DayStart(call.Now) + TimeMark.Day);
        var node = chain.AddNode(call, [], state.DayEnd);
        node["taskLength"] = node["targetx"] = Rules(call).Chain.Count;
        HandOut(call, 0, state.DayEnd);
        return state;
    }

    /// <summary>The mission that is reached. The next one is only handed out when it is claimed.</summary>
    internal TaskRecord? Unclaimed(Call call) =>
        chain.All(call).Concat(power.All(call)).Where(Waits).Select(static mission => (TaskRecord?)mission)
            .FirstOrDefault();

    private static bool Waits(TaskRecord task) => task is { Status: TaskState.Reached, IsNode: false };

    /// <summary>What was reached and never claimed waits in the lobby.</summary>
    private void Close(Call call, DailyMissionState state, params TaskList[] lists)
    {
        var waiting = lists.SelectMany(list => list.All(call)).Where(Waits).ToList();
        if (waiting.Count > 0)
            Rewards.Offer(call, waiting[0].Id, Prize, "EnterApp,BackLobby",
                [.. waiting.SelectMany(static t => t.Reward)], kept: Rewards.Late);
        if (Unclaimed(call) is { } mission) Left?.Invoke(call, mission);
        foreach (var list in lists) list.Clear(call);
    }

    /// <summary>The claim has come after midnight: other events count the mission for its own day.</summary>
    private static void LeaveToItsDay(Call call, TaskRecord mission)
    {
        // Those that have ended with it look for what was reached.
        mission.Status = TaskState.Reached;
        Left?.Invoke(call, mission);
        mission.Status = TaskState.Claimed;
    }

    private void HandOut(Call call, int index, long end)
    {
        var gems = DictionaryUtil.GetLongValue(call.World.Content.Section("GemsExpand"), 0L, Key, $"{index}");
        chain.Add(call, Rules(call).Chain[index].Row(call.Now / TimeMark.Day, gems), end)["index"] = index;
    }

    private void HandOutNext(Call call, TaskRecord done)
    {
        if (done.End <= call.Now) return;
        var rules = Rules(call);
        if (done.Index + 1 < rules.Chain.Count) HandOut(call, done.Index + 1, done.End);
        else
        {
            var node = chain.All(call).First(static task => task.IsNode);
            node.Status = TaskState.Claimed;
            var gems = DictionaryUtil.GetLongByKey(call.World.Content.Section("GemsExpand"), power.Name);
            power.Add(call, rules.Power.Row(call.Now / TimeMark.Day, gems), done.End)["index"] = rules.Chain.Count;
        }
    }

    /// <summary>
    /// The present mission first and the node last: a spin's reply is read only up to the first that rests.
    /// </summary>
    private void TellChain(Call call) => Tasks.Branch(call.Reply, "task")[chain.Name] = new Dict(
        Enumerable.Reverse(chain.All(call)).Select(static task => KeyValuePair.Create(task.Id, (object?)task.Data)));

    private void AddPoints(Call call, DailyMissionState state, long points)
    {
        state.Points += points;
        foreach (var step in track.All(call))
        {
            step["currentx"] = state.Points;
            track.Advance(call, step, points);
        }
    }

    private List<object?> StepReward(Call call, TaskRecord step)
    {
        var raised = step["targety"] == step["targetx"] && Buffs.Runs(call, DailyMissionChallenge.WinBuff);
        return raised ? Rewards.Raised(call, step.Reward, Rules(call).WinnersBonus) : step.Reward;
    }

    public override List<object?> TakeLeft(Call call)
    {
        if (Joined(call) == null) return [];
        var left = track.All(call).FindAll(Waits);
        left.ForEach(static step => step.Status = TaskState.Claimed);
        return [.. left.SelectMany(step => StepReward(call, step))];
    }
}
