/*
 * Ties one goal row to the quest manager's goal at the row's index, looked up again on each read,
 * and refreshes its slider when the machine's settlement message arrives.
 */
using Events.Quests;
using Game.Slots.Runtime;

namespace Events.MachineQuest;

/// <summary>A goal of the present machine, beside the reels.</summary>
public sealed class BrixaQuestTaskItem : QuestTaskRow
{
    protected override BaseTask? Goal => BrixaQuestManager.Instance.GetNowTaskNodeByIndex(mIndex);
    protected override string DoneMessage => SlotBrixaQuestPanel.OnTaskDoneMsg;

    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, RefreshSlider);
    }
}
