/*
 * Keeps the tasks of the level in play as a tree of level, nodes and single tasks, linked by
 * parentID to a token. ParseCurrentLevelTaskData builds it from the server's dictionary;
 * UpdateNowNodeTask then changes values in place, SwitchNodeTask moves on to another node, and
 * OnLevelSwitch ends the level. CheckQuestLevelNodeTask tells which kind of change a dictionary
 * holds. It compares against the stored tokens, so it has to be asked before the new tasks are
 * stored.
 */
namespace Events.QuestMap;

/// <summary>The tasks of the level in play: the level, its nodes, and the single tasks of the present node.</summary>
public sealed class QuestGameLevelInfo : IndieGameLevelInfo
{
    /// <summary>
    /// By token. SwitchNodeTask adds to it without clearing, so the tasks of earlier nodes stay
    /// known until the next full parse.
    /// </summary>
    readonly Dictionary<string, BaseTask> mTaskIdTaskDict = [];

    /// <summary>The level just finished, while the next one is still to be chosen.</summary>
    public BaseTask? mPreLevelTask;
    public BaseTask? mNowLevelTask, mNowNodeTask;
    public List<BaseTask> mNodeTaskList = [], mSingleTaskList = [];

    public bool CheckNowNodeTaskValid() => mNowNodeTask != null && mSingleTaskList.Count > 0;

    public void ParseCurrentLevelTaskData(Dict? tasks, int levelCount)
    {
        // An empty answer leaves the present tasks untouched.
        if (tasks is not { Count: > 0 }) return;
        mPreLevelTask = mNowLevelTask = null;
        mTaskIdTaskDict.Clear();
        mSingleTaskList.Clear();
        // A lone entry is the level without nodes: a finished one becomes the previous level and
        // waits for a choice, an unfinished one becomes the present level.
        if (tasks.Count == 1)
        {
            var level = Made(tasks).FirstOrDefault();
            if (level?.IsTaskDone() == true) mPreLevelTask = UnlessLast(level, levelCount);
            else mNowLevelTask = level;
            return;
        }
        Store(tasks);
        foreach (var single in mSingleTaskList)
        {
            // Climbs from a single task to its node and on to its level, and stops at the first
            // chain that is complete.
            if (Parent(single, tasks) is not { } node) continue;
            mNowNodeTask = node;
            if ((mNowLevelTask = Parent(node, tasks)) != null) break;
        }
        mNodeTaskList =
            [.. mTaskIdTaskDict.Values.Where(task => task.parentID == mNowLevelTask?.token)
                .OrderBy(static task => task.index)];
        // Nodes after the present one are locked. Without a present node the comparison with null
        // is false and none is.
        foreach (var node in mNodeTaskList.Where(node => node.index > mNowNodeTask?.index))
            node.SetTaskStatue(EProcessStatus.locking);
    }

    /// <summary>
    /// The first key tells what changed tasks mean. True when the node is finished, false for progress.
    /// </summary>
    public bool CheckQuestLevelNodeTask(Dict tasks)
    {
        if (tasks.Keys.FirstOrDefault(static id => id != "") is not { } first) return true;
        // A token not yet known belongs to a new node, so the present one is finished; a known
        // token means mere progress.
        if (first != mNowLevelTask?.token) return !mTaskIdTaskDict.ContainsKey(first);
        mNowLevelTask.SetTaskStatue(EProcessStatus.collect);
        return true;
    }

    public void UpdateNowNodeTask(Dict tasks)
    {
        foreach (var (id, entry) in tasks)
            if (entry is Dict record) mTaskIdTaskDict.GetValueOrDefault(id)?.RefershSpecialValue(record);
    }

    public void SwitchNodeTask(Dict tasks)
    {
        // The old node and its single tasks are marked done while they are still referenced; Store
        // then fills the emptied list with the new ones.
        mNowNodeTask?.SetTaskStatue(EProcessStatus.done);
        mSingleTaskList.ForEach(static task => task.SetTaskStatue(EProcessStatus.done));
        mSingleTaskList.Clear();
        Store(tasks);
        mNowNodeTask = mSingleTaskList.Select(single => Parent(single, tasks))
            .FirstOrDefault(static node => node != null);
        mNowNodeTask?.SetTaskStatue(EProcessStatus.doing);
    }

    public void OnLevelSwitch(int levelCount)
    {
        // A second call finds no level and returns, which keeps the previous level from being
        // overwritten.
        if (mNowLevelTask is not { } level) return;
        level.SetTaskStatue(EProcessStatus.done);
        (mPreLevelTask, mNowLevelTask, mNowNodeTask) = (UnlessLast(level, levelCount), null, null);
        mNodeTaskList.Clear();
        mSingleTaskList.Clear();
    }

    /// <summary>
    /// Indexes start at 0: of 5 levels, index 3 is returned because 4 &lt; 5, and index 4 gives
    /// null because no choice follows it.
    /// </summary>
    static BaseTask? UnlessLast(BaseTask level, int levelCount) => level.index + 1 < levelCount ? level : null;

    static IEnumerable<BaseTask> Made(Dict tasks) =>
        tasks.Select(static entry => TaskFactory.CreateTask(entry.Value as Dict, entry.Key)).OfType<BaseTask>();

    void Store(Dict tasks)
    {
        foreach (var task in Made(tasks))
        {
            mTaskIdTaskDict[task.token] = task;
            if (task.IsSingleTask()) mSingleTaskList.Add(task);
        }
    }

    /// <summary>
    /// The parent must be in the same dictionary; one remembered only from an earlier answer
    /// doesn't count.
    /// </summary>
    BaseTask? Parent(BaseTask task, Dict tasks) =>
        tasks.ContainsKey(task.parentID) ? mTaskIdTaskDict.GetValueOrDefault(task.parentID) : null;
}
