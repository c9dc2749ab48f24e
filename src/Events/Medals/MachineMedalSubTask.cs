/*
 * Reads one task record into read-only values at construction, and gives the progress from them as
 * a fraction and as a short text.
 */
using Game.Slots.Data;

namespace Events.Medals;

/// <summary>The task of the medal with the same index.</summary>
public sealed class MachineMedalSubTask(Dict record) : IMachineMedalSubTask
{
    public int index { get; } = DictionaryUtil.GetIntByKey(record, "index");
    public string taskType { get; } = DictionaryUtil.GetDictStringByKey(record, "taskType");
    public string subType { get; } = DictionaryUtil.GetDictStringByKey(record, "subType");
    public int count { get; } = DictionaryUtil.GetIntByKey(record, "count");
    public long current { get; } = DictionaryUtil.GetLongByKey(record, "current");
    public long target { get; } = DictionaryUtil.GetLongByKey(record, "target");

    /// <summary>
    /// Max keeps a target of 0 from giving infinity or NaN. The result isn't capped: 150 of 100
    /// gives 1.5.
    /// </summary>
    public float GetMedalProgress() => (float)current / Math.Max(1, target);

    public string GetMedalProgressText() =>
        $"{Utilities.AbbreviateNumber(current)}/{Utilities.AbbreviateNumber(target)}";
}
