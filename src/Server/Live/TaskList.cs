namespace Server.Live;

/// <summary>
/// The tasks of one name, such as "BingoGameTask". Once the list is in <see cref="Tasks"/>, they count spins, are sent
/// under "task" and their name when they change, and are claimed by "receiveReward". The owner only hands them out.
/// </summary>
public sealed class TaskList(string name)
{
    public string Name => name;

    /// <summary>
    /// Whether a spin counts for a task: for lists that are done in order, or only in a quest's machine.
    /// </summary>
    public Func<Call, TaskRecord, bool>? Counts { get; set; }

    /// <summary>A task has reached its goal.</summary>
    public Action<Call, TaskRecord>? Reached { get; set; }

    /// <summary>Pays a claimed task, in place of giving its prize.</summary>
    public Action<Call, TaskRecord>? Pay { get; set; }

    /// <summary>What a claimed task gives, where that is more than its "reward" as it stands.</summary>
    public Func<Call, TaskRecord, List<object?>>? Prize { get; set; }

    /// <summary>A task has been claimed and paid: the moment to hand out the next.</summary>
    public Action<Call, TaskRecord>? Claimed { get; set; }

    /// <summary>A task has been claimed after its end: the moment to hand out the new day's.</summary>
    public Action<Call>? ClaimedLate { get; set; }

    /// <summary>
    /// Puts a changed task into the reply, where the client expects another shape than a dictionary by id.
    /// </summary>
    public Action<Call, TaskRecord>? Tell { get; set; }

    /// <summary>A client asks for the list by "updateStatus": the moment to hand out a new day's tasks.</summary>
    public Action<Call>? Renew { get; set; }

    /// <summary>In the order in which they were handed out.</summary>
    public List<TaskRecord> All(Call call) =>
        [.. DictionaryUtil.GetDictionaryValue(call.Player.State, Tasks.Part, name)?.Values.OfType<Dict>()
            .Select(static data => new TaskRecord(data)) ?? []];

    public TaskRecord? Find(Call call, string id) =>
        DictionaryUtil.GetDictionaryValue(call.Player.State, Tasks.Part, name, id) is { } data
            ? new TaskRecord(data) : null;

    /// <summary>Hands out a task.</summary>
    /// <param name="end">Milliseconds; nothing counts from then on.</param>
    /// <param name="parent">The node that it belongs to.</param>
    public TaskRecord Add(Call call, TaskRow row, long end, TaskRecord? parent = null)
    {
        var siblings = All(call).Count(task => task.Parent == (parent?.Id ?? ""));
        var id = $"{name}-{call.NextNumber()}";
        var task = new TaskRecord(new Dict
        {
            ["_id"] = id, ["taskName"] = name, ["type"] = row.Type, ["index"] = (long)siblings, ["status"] = 0L,
            ["taskLength"] = 0L,
            ["currentx"] = row.Type == "UpToLevel" ? call.Player.Level : 0L, ["targetx"] = row.Goal(call),
            ["currenty"] = 0L, ["targety"] = row.Times, ["EndTime"] = end, ["reward"] = Shape.Write(row.Reward),
        });
        if (row.Machine != "") task.Data["machineName"] = row.Machine;
        if (row.Feature != "") task.Data["fName"] = row.Feature;
        if (row.SubType != null) task.Data["subType"] = Shape.Write(row.SubType);
        if (row.Gems > 0) task["useGems"] = row.Gems;
        if (parent is { } node)
        {
            task.Data["parentID"] = node.Id;
            node["taskLength"] = node["targetx"] = siblings + 1;
        }
        Tasks.Branch(call.Player.Part(Tasks.Part), name)[id] = task.Data;
        Send(call, task);
        return task;
    }

    /// <summary>Hands out a node, whose children are added after it.</summary>
    public TaskRecord AddNode(Call call, List<object?> reward, long end, TaskRecord? parent = null) =>
        Add(call, new TaskRow { Type = "Base", Reward = reward }, end, parent);

    /// <summary>A copy of a task with its children under "ctasks", and theirs.</summary>
    public Dict Tree(Call call, TaskRecord task) => !task.IsNode ? task.Data.Copy() : new Dict(task.Data)
    {
        ["ctasks"] = All(call).Where(child => child.Parent == task.Id).Select(child => (object?)Tree(call, child))
            .ToList(),
    };

    public void Remove(Call call, TaskRecord task) =>
        DictionaryUtil.GetDictionaryValue(call.Player.State, Tasks.Part, name)?.Remove(task.Id);

    /// <summary>Takes all tasks back, and gives the prizes that were reached and never claimed.</summary>
    public List<object?> Close(Call call)
    {
        List<object?> unclaimed = [.. All(call)
            .Where(static task => task is { Status: TaskState.Reached, IsNode: false })
            .SelectMany(task => PrizeOf(call, task))];
        Clear(call);
        return unclaimed;
    }

    /// <summary>Claims all that is reached, and leaves it to the caller to hand over the prizes.</summary>
    public List<object?> TakeReached(Call call)
    {
        List<object?> prizes = [];
        foreach (var task in All(call).FindAll(static task => task is { Status: TaskState.Reached, IsNode: false }))
        {
            prizes.AddRange(PrizeOf(call, task));
            task.Status = TaskState.Claimed;
            GoOn(call, task);
        }
        return prizes;
    }

    public void Clear(Call call) => DictionaryUtil.GetDictionaryValue(call.Player.State, Tasks.Part)?.Remove(name);

    /// <summary>Has them all sent as one list whenever one changes.</summary>
    public void TellAsList() => Tell = (call, _) =>
        Tasks.Branch(call.Reply, "task")[name] = All(call).ConvertAll(static task => (object?)task.Data);

    /// <summary>Puts all of them into the reply.</summary>
    public void Send(Call call) => All(call).ForEach(task => Send(call, task));

    public void Send(Call call, TaskRecord task)
    {
        if (Tell != null) Tell(call, task);
        else Tasks.Branch(Tasks.Branch(call.Reply, "task"), name)[task.Id] = task.Data;
    }

    /// <summary>Brings a running task nearer to its goal.</summary>
    public void Advance(Call call, TaskRecord task, long amount)
    {
        if (task.Status != TaskState.Doing) return;
        var (current, target) = task.Counters;
        task[current] += Math.Min(Math.Max(0, amount), task[target] - task[current]);
        if (task[current] >= task[target]) task.Status = TaskState.Reached;
        Send(call, task);
        if (task.Status != TaskState.Reached) return;
        Reached?.Invoke(call, task);
        if (Find(call, task.Parent) is { } node) Advance(call, node, 1);
    }

    /// <summary>Pays a task whose goal is reached.</summary>
    /// <exception cref="Refusal">It isn't reached, or has been paid.</exception>
    public void Claim(Call call, TaskRecord task)
    {
        if (task.Status != TaskState.Reached) throw new Refusal("This task has no reward waiting");
        task.Status = TaskState.Claimed;
        Send(call, task);
        if (Pay != null) Pay(call, task);
        else Awards.Give(call, PrizeOf(call, task));
        GoOn(call, task);
    }

    private void GoOn(Call call, TaskRecord claimed)
    {
        Claimed?.Invoke(call, claimed);
        if (claimed.End <= call.Now) ClaimedLate?.Invoke(call);
    }

    private List<object?> PrizeOf(Call call, TaskRecord task) => Prize?.Invoke(call, task) ?? task.Reward;
}
