using System.Runtime.CompilerServices;

namespace Server.Events.Missions;

public sealed class DiamondRules : EventRules
{
    /// <summary>How many machines have a task at a time.</summary>
    public int Slots = 3;

    /// <summary>The tasks of one machine, one after the other. Then another machine takes the slot.</summary>
    public List<MissionPlace> Chain = [];
}

/// <summary>The points are the season's diamonds.</summary>
public sealed class DiamondState : EventState
{
    public long DayEnd;
    public List<int> Collected = [];

    /// <summary>The average bet by which the mine has shown its coins last.</summary>
    public long Bet;
}

/// <summary>Tasks on named machines pay diamonds, which open a track of rewards and rank the players.</summary>
public sealed class DiamondChallenge : LiveEvent<DiamondRules, DiamondState>
{
    private const string ForGood = "DiamondChallengeHistory", Checked = "IsCheckHistoryDiamond";
    private const string PastRanks = "DiamondChallengeRanks";

    private readonly TaskList tasks = new("MissionChallenge");

    private DiamondChallenge() : base("DiamondChallenge")
    {
        Award("MissionDiamond", static (call, state, count) =>
            state.Points += (long)count * (Buffs.Runs(call, "MissionDiamondBooster") ? 2 : 1));
        tasks.Claimed = Replace;
    }

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new DiamondChallenge());

    public override void OnAdded()
    {
        base.OnAdded();
        Tasks.Add(tasks);
        Claims.AddRank("MissionDiamondChallenge", SendRanks);
        Reasons.Set("MissionDiamondRewards", Collect);
        Reasons.Set("CheckHistoryMissionDiamond", static call =>
        {
            call.Player.Part(ForGood)[Checked] = true;
            return Amount.Nothing;
        });
    }

    public override void OnStatus(Call call)
    {
        if (StateOf(call) is { } state) Renew(call, state);
        base.OnStatus(call);
    }

    /// <summary>
    /// Its coins go by the average bet. A newcomer who reaches the mine on his first evening was last told that of his
    /// first spin.
    /// </summary>
    protected override void Begin(Call call, DiamondState state) => Bets.Tell(call);

    protected override Dict Locked(Call call) => [];

    protected override void Check(DiamondRules rules, Dict section)
    {
        if (rules.Chain.Count == 0) throw new InvalidDataException("a machine has no task.");
        rules.Chain.ForEach(static place => place.Check());
    }

    protected override Dict Section(Call call, DiamondState state) => DictionaryUtil.MergeDictionary(new Dict
    {
        ["Diamond"] = state.Points, ["AverageBet"] = state.Bet = Bets.Average(call),
        ["StartTime"] = RoundAt(call)!.Value.Start, ["EndTime"] = RoundAt(call)!.Value.End,
        ["collectedRewards"] = Shape.Write(state.Collected), [Checked] = true,
        [tasks.Name] = new Dict(tasks.All(call).Where(static task => task.Status != TaskState.Claimed)
            .Select(static task => KeyValuePair.Create(task.Id, (object?)task.Data))),
    }, call.Player.Part(ForGood));

    protected override void OnRoundEnded(Call call, DiamondState state, Round round)
    {
        // The next season begins with the diamonds of tasks that were finished and never claimed.
        Awards.Give(call, tasks.Close(call));
        call.Player.Part(PastRanks).TryAdd($"{round.Start}", 0L);
        var history = call.Player.Part(ForGood);
        history["Season"] = DictionaryUtil.GetLongByKey(history, "Season", 1) + 1;
        List<object?> earned = [];
        long start = 0;
        foreach (var level in Levels(call))
        {
            var end = Nodes(level).Max(Needs);
            if (state.Points >= start) history["PreSeasonLv"] = (long)earned.Count;
            earned.Add(Math.Clamp(state.Points - start, 0, end - start));
            start = end;
        }
        (history["historyDiamondList"], history[Checked]) = (earned, state.Points == 0);
        var left = TakeNodes(call, state);
        if (left.Count > 0)
            Rewards.Offer(call, Key + call.NextNumber(), "OpenDiamondChallengeAward", "EnterApp,BackLobby",
                Rewards.Summed(left), kept: Rewards.Late);
    }

    /// <summary>A finished task's diamonds may reach a reward, which comes with them.</summary>
    public override List<object?> TakeLeft(Call call)
    {
        if (Joined(call) is not { } state) return [];
        foreach (var task in tasks.All(call))
            if (task is { Status: TaskState.Reached, IsNode: false }) tasks.Claim(call, task);
        return TakeNodes(call, state);
    }

    private List<object?> TakeNodes(Call call, DiamondState state)
    {
        var due = Levels(call).SelectMany(Nodes).Where(node => Waits(state, node)).ToList();
        state.Collected.AddRange(due.Select(Id));
        return [.. due.SelectMany(Reward).Select(award => AsShown(call, state, award))];
    }

    protected override void Settle(Call call, Round round, int rank, List<object?> reward)
    {
        call.Player.Part(PastRanks)[$"{round.Start}"] = (long)rank;
        base.Settle(call, round, rank, reward);
    }

    protected override void SendRanks(Call call)
    {
        base.SendRanks(call);
        call.Reply["SeasonList"] = call.Player.Part(PastRanks).Values.ToList();
    }

    private IEnumerable<Dict> Levels(Call call) =>
        DictionaryUtil.GetListValue(Config(call), "ChallengeRewards")?.OfType<Dict>() ?? [];

    private static IEnumerable<Dict> Nodes(Dict level) =>
        (DictionaryUtil.GetListValue(level, "nodeList") ?? []).Append(level.GetValueOrDefault("bigAward"))
            .OfType<Dict>();

    private static long Needs(Dict node) => DictionaryUtil.GetLongByKey(node, "nCount");

    private static int Id(Dict node) => DictionaryUtil.GetIntByKey(node, "index");

    private static List<object?> Reward(Dict node) => DictionaryUtil.GetListValue(node, "reward") ?? [];

    private static object? AsShown(Call call, DiamondState state, object? award)
    {
        if (state.Bet == 0 || award is not Dict { } entry || Awards.Coins(call, [entry]) == 0) return award;
        // Earlier versions let it follow the Ultra Bet.
        var bet = Math.Min(state.Bet, Bets.Highest(call));
        return Awards.Of("Coins", Awards.Coins(call,
            [new Dict(entry) { ["ExtraData"] = new Dict { ["avgBet"] = bet } }]));
    }

    private static bool Waits(DiamondState state, Dict node) =>
        Needs(node) <= state.Points && !state.Collected.Contains(Id(node));

    private Amount Collect(Call call)
    {
        var state = Playing(call);
        var node = Levels(call).SelectMany(Nodes).FirstOrDefault(node => Id(node) == call.Number("Id"));
        if (node == null || state.Collected.Contains(Id(node))) throw new Refusal("No reward is waiting there");
        // What was offered in the last season waits in the lobby, and the next one begins without diamonds.
        if (!Waits(state, node)) throw new TimeIsUp();
        state.Collected.Add(Id(node));
        Awards.Give(call, Reward(node));
        return Amount.Nothing;
    }

    /// <summary>A new day brings new machines. A task that was finished stays until it is claimed.</summary>
    private void Renew(Call call, DiamondState state)
    {
        if (state.DayEnd > call.Now) return;
        state.DayEnd = Math.Min(RoundAt(call)!.Value.End, TimeMark.DayStart(call.Now) + TimeMark.Day);
        for (var slot = 0; slot < Rules(call).Slots; slot++)
        {
            var old = tasks.All(call).FindAll(task => task["slot"] == slot);
            if (old.Exists(static task => task is { IsNode: false, Status: TaskState.Reached }))
                old.ForEach(task => task["EndTime"] = state.DayEnd);
            else Move(call, slot, state.DayEnd);
        }
    }

    private void Replace(Call call, TaskRecord done)
    {
        var state = Playing(call);
        if (done.Index + 1 < Rules(call).Chain.Count && tasks.Find(call, done.Parent) is { } node)
            HandOut(call, node, done.Index + 1);
        else Move(call, (int)done["slot"], state.DayEnd);
        Send(call, state);
    }

    /// <summary>
    /// Gives a slot to a machine that is open to the player; if there is a choice, to one without a task.
    /// </summary>
    private void Move(Call call, int slot, long end)
    {
        var all = tasks.All(call);
        var machine = NewMachines.OpenTo(call)
            .MinBy(name =>
                all.Where(task => task.IsNode && task.Machine == name).Sum(task => task["slot"] == slot ? 1 : 2)
                + call.World.Random.NextDouble());
        foreach (var old in all.Where(task => task["slot"] == slot)) tasks.Remove(call, old);
        if (machine == null) return;
        var node = tasks.AddNode(call, [], end);
        (node["slot"], node["index"], node.Data["machineName"]) = (slot, slot, machine);
        HandOut(call, node, 0);
    }

    private void HandOut(Call call, TaskRecord node, int index)
    {
        var gems = DictionaryUtil.GetLongValue(call.World.Content.Section("GemsExpand"), 0L, Key, $"{index}");
        var chain = Rules(call).Chain;
        var row = chain[index].Row(call.Now / TimeMark.Day + node.Index, gems);
        row.Machine = node.Machine;
        tasks.Add(call, row, node.End, node)["slot"] = node.Index;
        node["taskLength"] = node["targetx"] = chain.Count;
    }
}
