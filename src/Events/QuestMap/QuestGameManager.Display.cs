/*
 * Turns the quest's task tree into the trigger names and scroll positions that the map reads.
 * RefreshQuestUIData rebuilds them from the tasks of the previous level, the present level and the
 * present node; single node triggers can then be overridden for a transition. While there is a
 * previous level task, the level behind it counts as the open one, whatever the present level
 * says.
 */
namespace Events.QuestMap;

/// <summary>What the map shows: a trigger for each level, chest and node, and where it scrolls to.</summary>
public sealed partial class QuestGameManager
{
    readonly List<string> mLevelTaskAnimationList = [], mLevelTreasureChestAnimationList = [];
    readonly List<List<string>> mNodeTaskAnimationList = [];

    /// <summary>The level up to which the map shows, and which the next choice is for.</summary>
    public int VisibleLevelWidthIndex { get; private set; }
    public int OffsetLevelIndex { get; private set; }
    public int OffsetNodeIndex { get; private set; }

    /// <summary>
    /// An index out of range, or a list that hasn't been filled yet, gives null.
    /// </summary>
    public string? GetLevelTaskAnimation(int level) => mLevelTaskAnimationList.ElementAtOrDefault(level);
    public string? GetLevelTreasureChestAnimation(int level) =>
        mLevelTreasureChestAnimationList.ElementAtOrDefault(level);

    public string? GetNodeTaskAnimation(int level, int node) =>
        mNodeTaskAnimationList.ElementAtOrDefault(level)?.ElementAtOrDefault(node);

    /// <summary>Holds until the next <see cref="RefreshQuestUIData"/>.</summary>
    public void SetNodeTaskAnimation(int level, int node, string trigger)
    {
        if (GetNodeTaskAnimation(level, node) != null) mNodeTaskAnimationList[level][node] = trigger;
    }

    /// <summary>
    /// Call it after the task tree has changed and before setting single triggers, since the lists
    /// are emptied first.
    /// </summary>
    public void RefreshQuestUIData()
    {
        RefreshQuestUIAnimationTrigger();
        RefreshQuestLevelPosXOffsetData();
        RefreshVisibleLevelWidthIndex();
    }

    void RefreshQuestUIAnimationTrigger()
    {
        mLevelTaskAnimationList.Clear();
        mLevelTreasureChestAnimationList.Clear();
        mNodeTaskAnimationList.Clear();
        var played = GetPreLevelTask() == null ? GetNowLevelTask() : null;
        // With a previous level of index 1 the open level is 2 and nothing is in play, so level 2
        // gets "none", its first node "none" and its other nodes "lock".
        var open = GetPreLevelTask()?.index + 1 ?? played?.index ?? 0;
        var waits = played?.IsTaskCollect() == true;
        foreach (var (i, machines) in mNodeTaskMachineList.Index())
        {
            mLevelTaskAnimationList.Add(i < open ? "done" : i > open ? "lock"
                : waits || played != null && GetNowNodeTask() != null ? "doing" : "none");
            mLevelTreasureChestAnimationList.Add(i < open ? "done" : i == open && waits ? "collect" : "idle");
            mNodeTaskAnimationList.Add([.. machines.Select((machine, j) => i < open ? "done" : i > open ? "lock"
                : played == null ? j == 0 ? "none" : "lock"
                : waits ? "done" : NodeInPlay(j, machine))]);
        }
    }

    /// <summary>
    /// With node 2 in play, position 1 gives -1 and "done", position 3 gives 1 and "lock". A
    /// missing task on either side gives null, which also counts as "done".
    /// </summary>
    string NodeInPlay(int position, string machine) =>
        (GetNodeTaskByIndex(position)?.index - GetNowNodeTask()?.index) switch
        {
            null or < 0 => "done",
            > 0 => "lock",
            _ => HasEnteredCurrentMachine(machine) ? "doing" : "unlock",
        };

    /// <summary>
    /// A level of index 2 with five tasks and no present node scrolls to node 4, its last.
    /// Combinations not listed keep the offsets they had.
    /// </summary>
    void RefreshQuestLevelPosXOffsetData() =>
        (OffsetLevelIndex, OffsetNodeIndex) = (GetPreLevelTask(), GetNowLevelTask(), GetNowNodeTask()) switch
        {
            (null, null, null) => (0, 0),
            (null, { } level, var node) => (level.index, node?.index ?? level.cTaskCount - 1),
            ({ } finished, null, null) => (finished.index + 1, 0),
            _ => (OffsetLevelIndex, OffsetNodeIndex),
        };

    void RefreshVisibleLevelWidthIndex()
    {
        var index = GetPreLevelTask()?.index + 1 ?? GetNowLevelTask()?.index ?? 0;
        // The index may equal the count, just behind the last level, so readers must check it
        // before they index a list.
        VisibleLevelWidthIndex = index >= 0 && index <= mNodeTaskMachineList.Count ? index : 0;
    }
}
