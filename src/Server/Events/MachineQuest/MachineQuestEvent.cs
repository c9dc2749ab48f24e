/*
 * Runs a round of stops, each a machine with goals and a coin box, kept as a tree in Dash: a root
 * node, a node for each stop under it, and the goals under their stop. Begin builds the nodes and
 * opens the first. What is reached comes back through OnReached, which claims it, and a finished
 * stop opens the next.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.MachineQuest;

/// <summary>
/// A chain of machines that the player can enter. Each has a few goals, and pays its box when they are met.
/// </summary>
public sealed class MachineQuestEvent : LiveEvent<MachineQuestRules, EventState>
{
    private const long Waiting = -1;

    private MachineQuestEvent() : base("BrixaQuest") =>
        (Dash.Counts, Dash.Reached) = (static (call, _) => call.Flag("isBrixaQuest"), OnReached);

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new MachineQuestEvent());

    protected override void Check(MachineQuestRules rules, Dict section)
    {
        if (rules.Stops.Count == 0) throw new InvalidDataException("the quest needs stops.");
        foreach (var task in rules.Stops.SelectMany(static stop => stop.Tasks)) task.Check();
    }

    protected override void Begin(Call call, EventState state)
    {
        var end = RoundAt(call)!.Value.End;
        var machines = NewMachines.OpenTo(call).ToArray();
        call.World.Random.Shuffle(machines);
        var quest = Dash.AddNode(call, [], end);
        foreach (var (i, stop) in Rules(call).Stops.Index())
        {
            // The box is turned into coins here, so the node carries an amount worked out when the
            // round begins.
            var box = Awards.Of("Coins", Awards.Coins(call, [Awards.Of("HCoins", stop.Box)]));
            var node = Dash.AddNode(call, [box], end, quest);
            // Machines repeat in the shuffled order if there are more stops: with 3 machines,
            // stops 0 to 4 get 0, 1, 2, 0, 1.
            node.Data["machineName"] = machines[i % machines.Length];
            (node["taskLength"], node["status"]) = (stop.Tasks.Count, Waiting);
        }
        OpenNext(call);
    }

    private void OpenNext(Call call)
    {
        if (Dash.All(call).Where(static task => task["status"] == Waiting).ToList() is not [var node, ..]) return;
        node.Status = TaskState.Doing;
        List<object?> ids = [];
        // The node's index picks its stop, so the order of Stops must hold while a round runs.
        foreach (var row in Rules(call).Stops[node.Index].Tasks)
        {
            var task = Dash.Add(call, row, node.End, node);
            task.Data["machineName"] = node.Machine;
            ids.Add(task.Id);
        }
        node.Data["ctasks"] = ids;
        Dash.Send(call, node);
    }

    /// <summary>Nothing here waits to be claimed.</summary>
    private void OnReached(Call call, TaskRecord task)
    {
        Rewards.HoldBack(call, () => Dash.Claim(call, task));
        // Goals and the root end here; only a finished stop leads on.
        if (!task.IsNode || task.Parent == "") return;
        OpenNext(call);
        call.AtEnd(call.SendPlayer);
    }
}

public sealed class MachineQuestRules : EventRules
{
    public List<MachineQuestStop> Stops = [];
}

public sealed class MachineQuestStop
{
    /// <summary>In hourly bonuses.</summary>
    public double Box;

    /// <summary>Only of kinds that every machine can give.</summary>
    public List<TaskRow> Tasks = [];
}
