using Game.Slots.Data;

namespace Events.Medals;

/// <summary>A machine's way through its medals, as the server last sent it.</summary>
public sealed class MachineMedalTask : IMachineMedalTask
{
    public readonly Dict? completeRecord, targetRecord;
    public readonly OrderedDictionary<int, MachineMedalSubTask> subTasks = [];

    /// <summary>Of the medals after that: what follows the spin that wins this one counts for the next.</summary>
    readonly List<MachineMedalSubTask> _later = [];

    public MachineMedalTask(Dict task)
    {
        completeRecord = DictionaryUtil.GetDictionaryValue(task, "completeRecord");
        targetRecord = DictionaryUtil.GetDictionaryValue(task, "targetRecord");
        foreach (var record in (DictionaryUtil.GetListValue(task, "tasks") ?? []).OfType<Dict>())
        {
            var sub = new MachineMedalSubTask(record);
            subTasks[sub.index] = sub;
        }
        foreach (var record in (DictionaryUtil.GetListValue(task, "later") ?? []).OfType<Dict>())
            _later.Add(new(record));
    }

    public IEnumerable<IMachineMedalSubTask> SubTasks => subTasks.Values.Concat(_later);

    public bool TaskComplete() => completeRecord?.Count == MedalManager.Instance.MedalCount;
    public MachineMedalSubTask? GetMachineMedalSubTask(int index) => subTasks.GetValueOrDefault(index);

    /// <summary>Whether this is the medal being worked on.</summary>
    public bool CheckTaskChoiceStatus(int index) => subTasks.IndexOf(index) == 0;

    public bool CheckTaskComplete(int index) => completeRecord?.ContainsKey($"{index}") == true;
    public long GetCompleteTime(int index) => DictionaryUtil.GetLongByKey(completeRecord, $"{index}");
    public long GetCompleteTarget(int index) => DictionaryUtil.GetLongByKey(targetRecord, $"{index}");
}
