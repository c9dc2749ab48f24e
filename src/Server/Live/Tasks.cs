using System.Runtime.CompilerServices;

namespace Server.Live;

/// <summary>Counts and pays the tasks of all lists.</summary>
public sealed class Tasks() : Feature("task")
{
    internal const string Part = "tasks";

    private static readonly System.Collections.Concurrent.ConcurrentDictionary<string, TaskList> Lists = new();

    // After the events, which hand out the tasks of a new day first.
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Tasks(), order: 10);

    public static void Add(TaskList list)
    {
        if (!Lists.TryAdd(list.Name, list)) throw new ArgumentException($"The task name \"{list.Name}\" is taken.");
    }

    /// <summary>Hears all that <see cref="Count"/> is told: the kind and the amount.</summary>
    public static event Action<Call, string, long>? Counted;

    /// <summary>Counts something other than a spin, such as a card won, for every running task of that kind.</summary>
    public static void Count(Call call, string type, long amount = 1)
    {
        foreach (var (list, task) in Running(call))
            if (task.Type == type) list.Advance(call, task, amount);
        Counted?.Invoke(call, type, amount);
    }

    public override void OnSpin(Call call, Spin spin)
    {
        foreach (var (list, task) in Running(call))
        {
            if (task.Machine != "" && task.Machine != spin.Machine) continue;
            var (spins, amount) = (task["currenty"], TaskKinds.Measure(call, spin, task));
            if (amount > 0 || task.Type is "WinInTime" && spin.Cost + spins > 0
                || task.Type is "UpToLevel" && task["currentx"] >= task["targetx"])
                list.Advance(call, task, amount);
        }
    }

    public override void OnDeal(Call call, string reason)
    {
        if (Spin.Apart(call, reason) is not { } won) return;
        foreach (var (list, task) in Running(call))
            if (TaskKinds.MeasureApart(call, won, task) is > 0 and var amount
                && (task.Machine == "" || task.Machine == won.Machine))
                list.Advance(call, task, amount);
    }

    /// <summary>Sends the lists that "data" names, or finishes the task "taskID" for the gems that it costs.</summary>
    public override void OnStatus(Call call)
    {
        foreach (var name in DictionaryUtil.GetListValue(call.Body, "data")?.OfType<string>() ?? [])
        {
            Lists.GetValueOrDefault(name)?.Renew?.Invoke(call);
            Lists.GetValueOrDefault(name)?.Send(call);
        }
        if (call.Text("taskID") == "") return;
        var list = Lists.GetValueOrDefault(call.Text("taskName")) ?? throw new Refusal("No such task");
        if (list.Find(call, call.Text("taskID")) is { Status: TaskState.Doing } task && task.End > call.Now)
            Buy(call, list, task);
        else
        {
            // A spin has finished it or its time has run out while the player was asked: he keeps his gems.
            list.Renew?.Invoke(call);
            list.Send(call);
        }
        call.Reply["gems"] = call.Player.Gems;
        call.SendPlayer();
    }

    /// <summary>"receiveReward" with "taskId" and "taskName".</summary>
    internal static void Claim(Call call)
    {
        var (list, task) = Named(call, call.Text("taskId"));
        list.Claim(call, task);
    }

    internal static Dict Branch(Dict tree, string key) =>
        tree.GetValueOrDefault(key) as Dict ?? (Dict)(tree[key] = new Dict());

    private static void Buy(Call call, TaskList list, TaskRecord task)
    {
        var price = task["useGems"];
        if (price <= 0) throw new Refusal("This task can't be bought");
        if (price > call.Player.Gems) throw new Refusal("Not enough gems");
        call.Player.Gems -= price;
        Finish(call, list, task);
    }

    private static void Finish(Call call, TaskList list, TaskRecord task)
    {
        foreach (var child in list.All(call).Where(child => child.Parent == task.Id)) Finish(call, list, child);
        list.Advance(call, task, long.MaxValue);
    }

    /// <summary>Its round may have ended while the player looked at the prize, which then waits for him.</summary>
    private static (TaskList, TaskRecord) Named(Call call, string id) =>
        Lists.GetValueOrDefault(call.Text("taskName")) is not { } list ? throw new Refusal("No such task")
        : list.Find(call, id) is { } task ? (list, task) : throw new TimeIsUp();

    /// <summary>
    /// Chosen before any of them moves, so that one spin doesn't also count for the task that it opens.
    /// </summary>
    private static List<(TaskList List, TaskRecord Task)> Running(Call call) =>
    [
        .. from name in call.Player.Part(Part).Keys
        let list = Lists.GetValueOrDefault(name)
        where list != null
        from task in list.All(call)
        where task is { Status: TaskState.Doing, IsNode: false } && task.End > call.Now
            && list.Counts?.Invoke(call, task) != false
        select (list, task),
    ];
}
