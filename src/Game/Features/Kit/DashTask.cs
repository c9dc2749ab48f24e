using Game.Tasks;
using TaskFactory = Game.Tasks.TaskFactory;

namespace Game.Features.Kit;

/// <summary>
/// The one task of the day that an event sets, as replies have it under "task" and the event's key with "Task".
/// </summary>
public sealed class DashTask(LiveFeature owner)
{
    /// <summary>Sent when any event's task has changed.</summary>
    public const string DashChangedMsg = "DashChangedMsg";

    EProcessStatus _seen;

    public BaseTask? Task { get; private set; }

    /// <summary>Refreshes the task; when the reply has another in its place, takes that.</summary>
    /// <param name="holder">The reply, or the section that has "task".</param>
    public void Read(Dict? holder)
    {
        if (DictionaryUtil.GetDictionaryValue(holder, "task", owner.GetIndieGame_Key() + "Task") is not { } tasks)
            return;
        var known = Task?.token ?? "";
        if (tasks.GetValueOrDefault(known) is Dict record) Task!.RefershSpecialValue(record);
        // Yesterday's, when it is paid after midnight, brings today's along.
        if ((!tasks.ContainsKey(known) || Task!.IsTaskDone()) && tasks.Where(t => t.Key != known)
            .Select(static t => TaskFactory.CreateTask(t.Value as Dict, t.Key))
            .FirstOrDefault(static t => t?.IsNodeTask() == false) is { } made)
            (Task, _seen) = (made, made.status);
        Stage.Current.Bus.Send(DashChangedMsg);
    }

    /// <summary>True once, when its goal has been reached since the last look.</summary>
    public bool JustReached()
    {
        if (Task == null) return false;
        var before = _seen;
        _seen = Task.status;
        return before == EProcessStatus.doing && Task.IsTaskCollect();
    }

    /// <summary>The goal in words, with its number in a colour of its own.</summary>
    public string Describe(string colour)
    {
        if (Task == null) return "";
        string Sub(int at) => Task.subType?.ElementAtOrDefault(at) as string ?? "";
        return Task.desc.Replace("#", Sub(0)).Replace("&", Sub(1))
            .Replace("{0}", $"<color=#{colour}>{Utilities.AbbreviateNumber(Task.targetNum)}</color>");
    }
}
