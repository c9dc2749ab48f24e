using Events.Quests;

namespace Events.QuestMap;

/// <summary>A goal of the present node, beside the reels.</summary>
public sealed class QuestSingleTaskUI : QuestTaskRow
{
    protected override BaseTask? Goal => QuestGameManager.Instance.GetSingleTaskByIndex(mIndex);
    protected override string DoneMessage => QuestMsg.TaskDone;

    protected override void Created()
    {
        base.Created();
        Listen(QuestMsg.Progress, RefreshSlider);
    }
}
