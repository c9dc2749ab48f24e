/*
 * Runs a map of levels, each a small tree of tasks: the level, its nodes, and the goals of the
 * node in play. Begin deals the machines, Choose builds the tree for the chosen option, and
 * OpenNextNode opens one node at a time. Met goals and nodes come to OnReached, which claims them
 * at once and opens the next node; the level waits for the player. Claims of nodes and levels are
 * paid through Pay and PayNode, and the latter moves state.Level on after a level. The tree,
 * state.Level and state.Option must therefore change together.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.QuestMap;

/// <summary>
/// The quest map. A level's tasks are handed out when its option is chosen; a node pays with the spin that meets its
/// last goal, a level when its chest is claimed.
/// </summary>
public sealed class QuestMapEvent : LiveEvent<QuestMapRules, QuestMapState>
{
    private const string PowerUp = "QuestPowerUp", SuperPrize = "QuestSuperPrize", Multiplier = "Multipler",
        Rewarded = "QuestGameLevelTaskReward", Past = "QuestSeasons";
    /// <summary>
    /// Status of a node whose turn hasn't come; OpenNextNode looks for it.
    /// </summary>
    private const long Waiting = -1;
    /// <summary>
    /// Gem prices lie in one flat list, six places to a level: level 2, node 3 is at 2 * 6 + 3 =
    /// 15, both counted from 0.
    /// </summary>
    private const int GemStride = 6;

    private QuestMapEvent() : base("QuestGame")
    {
        // Progress counts just for calls flagged "isQuest", and CountAgain keeps to the same rule.
        Tree = new("MapQuestTask") { Counts = static (call, _) => call.Flag("isQuest"), Reached = OnReached,
            Pay = Pay };
        Booster(PowerUp);
        Award("Pumpkin", static (_, state, count) => state.Points += (long)count);
    }

    public TaskList Tree { get; }

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new QuestMapEvent());

    public override void OnAdded()
    {
        base.OnAdded();
        Tasks.Add(Tree);
        Claims.AddTask(Key, Choose);
        Claims.AddRank("Quest", SendRanks);
        Records.Configs["[Bet]"] = static call => call.Reply["Bet"] = Bets.Usual(call);
        Awards.Add(SuperPrize, static (call, minutes, award) =>
        {
            // The buff is extended first, as the multiplier is written into its extra data. A
            // later prize replaces the multiplier of an earlier one.
            Buffs.Extend(call, SuperPrize, TimeSpan.FromMinutes(minutes));
            Buffs.Extra(call, SuperPrize)![Multiplier] =
                DictionaryUtil.GetObject(award.GetValueOrDefault("ExtraData") as Dict, Multiplier);
        });
    }

    protected override void Check(QuestMapRules rules, Dict section)
    {
        // More nodes than the stride would read the gem prices of the next level.
        if (rules.Levels.Count == 0 || rules.Levels.Any(static level => level.Nodes is < 1 or > GemStride))
            throw new InvalidDataException($"the map needs levels of 1 to {GemStride} nodes.");
        // Choose takes types 1 to 3 as indexes into Options, and Goals divides by the number of
        // goal rows.
        if (rules.Options.Count != 3 || rules.Goals.Count == 0)
            throw new InvalidDataException("the map needs three options, and goals.");
        foreach (var goal in rules.Goals.SelectMany(static goals => goals)) goal.Check();
    }

    protected override void Begin(Call call, QuestMapState state)
    {
        var machines = NewMachines.OpenTo(call).ToArray();
        call.World.Random.Shuffle(machines);
        // Runs on across levels, so a machine comes again only after the whole shuffled list was
        // used. With 4 machines, the fifth node gets the first again. At least one machine must be
        // open.
        var next = 0;
        foreach (var level in Rules(call).Levels)
            state.Machines.Add([.. Enumerable.Range(0, level.Nodes).Select(_ => machines[next++ % machines.Length])]);
    }

    protected override void OnRoundEnded(Call call, QuestMapState state, Round round)
    {
        // A chest that was earned and never opened isn't lost.
        foreach (var level in Tree.All(call).Where(static task => task is { Parent: "", Status: TaskState.Reached }))
            Rewards.Offer(call, level.Id, "OpenDialog", "EnterApp,BackLobby",
                Rewards.Raised(call, level.Reward.FindAll(static award => Kind(award) != "Pumpkin"), state.Raised),
                new Dict { ["DialogName"] = "BonusKeptDialog",
                    ["ContentText"] = "Your chest on the Pumpkin Quest's map" });
        // Cleared after the loop above, which still reads the chests from the tree. They leave out
        // pumpkins, which count as points of the round, and use state.Raised for the multiplier.
        Tree.Clear(call);
        ActivityRecords.Remove(call, Key);
    }

    protected override Dict? News(Call call, QuestMapState state) => null;

    protected override Dict Section(Call call, QuestMapState state)
    {
        // The machines' entries are added to a copy, so that the config keeps its own keys.
        var rewards = DictionaryUtil.GetDictionaryValue(Config(call), Rewarded)!.Copy();
        foreach (var machine in state.Machines.SelectMany(static level => level))
        {
            // Options are keyed from "1", as in Choose. Coins are given as a ratio to the bet,
            // since the bet is read when a level is chosen.
            rewards[machine] = new Dict(Rules(call).Options.Select(static (option, i) =>
                KeyValuePair.Create($"{i + 1}", (object?)new List<object?>
            {
                new Dict { ["Type"] = "Coins", ["ExtraData"] = new Dict { ["ratio"] = option.Bets } },
                Awards.Of("Pumpkin", option.Pumpkins),
            })));
        }
        return new() { ["levelInfo"] = Map(Tree.All(call)), ["LevelTaskMachineList"] = Shape.Write(state.Machines),
            [Rewarded] = rewards };
    }

    protected override void OnSpin(Call call, QuestMapState state, Spin spin) =>
        CountAgain(call, spin, TaskKinds.Measure);

    public override void OnDeal(Call call, string reason)
    {
        // Winnings made apart from a spin have their own measure; without any, nothing is counted
        // again.
        if (StateOf(call) != null && Spin.Apart(call, reason) is { } won)
            CountAgain(call, won, TaskKinds.MeasureApart);
    }

    /// <summary>The power-up counts a spin, and what a bonus game has won, once more.</summary>
    private void CountAgain(Call call, Spin spin, Func<Call, Spin, TaskRecord, long> measure)
    {
        if (!call.Flag("isQuest") || !Buffs.Runs(call, PowerUp)) return;
        // Nodes and levels are passed over: they advance through their goals.
        foreach (var goal in Tree.All(call).Where(task => !task.IsNode && task.Machine == spin.Machine))
            Tree.Advance(call, goal, measure(call, spin, goal));
    }

    protected override void OnPurchase(Call call, QuestMapState state, Product product)
    {
        // The super prize comes with purchases in the round's last day: with 25 hours left nothing
        // is given, with 24 it is.
        if (RoundAt(call)!.Value.End - call.Now > TimeMark.Day) return;
        Awards.Give(call, [Config(call).GetValueOrDefault("SuperPrize")]);
        // Remembered in the state for chests that are offered when the round has ended.
        state.Raised = DictionaryUtil.GetFloatByKey(Buffs.Extra(call, SuperPrize), Multiplier, 1);
    }

    protected override List<object?> RankRewards(Call call, Leaderboard board) =>
        DictionaryUtil.GetListValue(Config(call), "ServerRoom", board.Room, "RewardList") ?? [];

    protected override void Settle(Call call, Round round, int rank, List<object?> reward)
    {
        // Kept by round number outside the round's state, so that SendRanks can list past places.
        call.Player.Part(Past)[$"{round.Number}"] = (long)rank;
        base.Settle(call, round, rank, reward);
    }

    protected override void SendRanks(Call call)
    {
        base.SendRanks(call);
        // The banner learns the player's place by push alone, and the next may be half a minute away.
        OnListening(call);
        call.Reply["Seasons"] = call.Player.Part(Past).Values.ToList();
    }

    private static Dict Map(IEnumerable<TaskRecord> tasks) =>
        new(tasks.Select(static task => KeyValuePair.Create(task.Id, (object?)task.Data)));

    private static string Kind(object? award) => DictionaryUtil.GetDictStringByKey(award as Dict, "Type");

    private void Choose(Call call)
    {
        // Clamping comes before the cast, so that a huge number can't wrap round into a valid
        // type; 0 and 4 stand for too low and too high.
        var (state, rules, type) = (Playing(call), Rules(call), (int)Math.Clamp(call.Number("type"), 0, 4));
        if (type is < 1 or > 3) throw new Refusal("No such option");
        // A claimed level stays in the tree until the next choice, so it doesn't count as in play.
        if (Tree.All(call).Any(static task => task is { Parent: "", Status: not TaskState.Claimed }))
            throw new Refusal("A level is in play");
        var (end, bet, option) = (RoundAt(call)!.Value.End, Bets.Usual(call), rules.Options[type - 1]);
        // Set before OpenNextNode, which reads the option's effort.
        state.Option = type;
        Tree.Clear(call);
        var chest = (List<object?>)DictionaryUtil.GetListValue(Config(call), Rewarded, "LevelReward",
            $"{type}")![state.Level]!;
        // The config counts chest coins in bets. They are fixed at this moment: 50 at a usual bet
        // of 2000 make 100000, whatever is bet later.
        var level = Tree.AddNode(call, chest.ConvertAll(award => Kind(award) == "Coins"
            ? Awards.Of("Coins", (long)(DictionaryUtil.GetDoubleByKey(award as Dict, "Count") * bet)) : award), end);
        level["index"] = state.Level;
        var prices = DictionaryUtil.GetListValue(Config(call), "QuestGameLevelTaskGems", $"{type}")!;
        foreach (var (i, machine) in state.Machines[state.Level].Index())
        {
            var node = Tree.AddNode(call,
                [Awards.Of("Coins", (long)(option.Bets * bet)), Awards.Of("Pumpkin", option.Pumpkins)], end, level);
            node.Data["machineName"] = machine;
            node["useGems"] = Utilities.CastValueInt(prices[state.Level * GemStride + i]);
            (node["taskLength"], node["status"]) = (Goals(call, state, i).Count, Waiting);
        }
        // Opens the first node, once the whole level stands in the tree as waiting.
        OpenNextNode(call, state);
        ActivityRecords.Set(call, Key, 0, end, new Dict { ["diff"] = (long)type });
        // The whole map goes out under Key, so the separate "task" entry is dropped.
        call.Reply.Remove("task");
        call.Reply[Key] = Map(Tree.All(call));
    }

    /// <summary>
    /// Rows rotate with level and node: with 4 rows, level 2, node 3 gets row (2 + 3) % 4 = 1.
    /// </summary>
    private List<TaskRow> Goals(Call call, QuestMapState state, int node) =>
        Rules(call).Goals[(state.Level + node) % Rules(call).Goals.Count];

    /// <summary>Gives back the node's goals and then the node; nothing when the level has no more.</summary>
    private List<TaskRecord> OpenNextNode(Call call, QuestMapState state)
    {
        if (Tree.All(call).Where(static task => task["status"] == Waiting).ToList() is not [var node, ..]) return [];
        // The goals of the node before are removed, so the tree holds those of a single node.
        foreach (var met in Tree.All(call).Where(static task => !task.IsNode)) Tree.Remove(call, met);
        node.Status = TaskState.Doing;
        // Both efforts scale the count and the bets: a count of 50 at 1.5 and 1.2 becomes 90.
        var effort = Rules(call).Options[state.Option - 1].Effort * Rules(call).Levels[state.Level].Effort;
        var goals = Goals(call, state, node.Index).ConvertAll(row => Tree.Add(call, new TaskRow
        {
            Type = row.Type, Count = (long)Math.Round(row.Count * effort), Bets = row.Bets * effort,
            Machine = node.Machine,
        }, node.End, node));
        // Goals stand before the node because OnReached sends them in this order, and clients read
        // the first key.
        return [.. goals, node];
    }

    /// <summary>Only the level waits to be claimed.</summary>
    private void OnReached(Call call, TaskRecord task)
    {
        // An empty Parent marks the level.
        if (task.Parent == "") return;
        Tree.Claim(call, task);
        if (!task.IsNode) return;
        // Clients tell a finished node by the first key: a task that they don't know yet, or the level.
        var news = OpenNextNode(call, Playing(call)) is { Count: > 0 } opened
            ? opened : [Tree.Find(call, task.Parent)!.Value];
        // Written at the end of the call, so that it replaces what stands under the tree's name by
        // then.
        call.AtEnd(() =>
        {
            Tasks.Branch(call.Reply, "task")[Tree.Name] = Map(news);
            call.SendPlayer();
        });
    }

    private void Pay(Call call, TaskRecord task)
    {
        // Goals carry no reward of their own; IsNode also holds for the level.
        if (task.IsNode) Rewards.HoldBack(call, () => PayNode(call, task));
    }

    private void PayNode(Call call, TaskRecord task)
    {
        var (state, isLevel) = (Playing(call), task.Parent == "");
        // Read when the payment is made, not when the level was chosen. It raises coins and
        // pumpkins, so 100 at 1.5 pays 150, and leaves other awards as they are.
        var factor = DictionaryUtil.GetFloatByKey(Buffs.Extra(call, SuperPrize), Multiplier, 1);
        Rewards.Pay(call, "OpenQuestGameRewardDialog", isLevel ? "FinishQuestGameLevelTask" : "FinishQuestGameNodeTask",
            task.Reward.ConvertAll(award => Kind(award) is "Coins" or "Pumpkin"
                ? Awards.Of(Kind(award), DictionaryUtil.GetLongByKey(award as Dict, "Count").Times(factor)) : award),
            new Dict { ["type"] = isLevel ? "level" : "node", ["themeName"] = task.Machine });
        if (!isLevel) return;
        // The claimed level itself stays, and Choose clears it later.
        foreach (var below in Tree.All(call).Where(static other => other.Parent != "")) Tree.Remove(call, below);
        // Counted from 0, and after the last level the map starts over: with 5 levels, 4 goes to
        // 0.
        state.Level = (state.Level + 1) % state.Machines.Count;
    }
}
