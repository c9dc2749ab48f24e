using Events.Quests;
using Game.Slots.Runtime;

namespace Events.MachineQuest;

/// <summary>
/// The goals beside the reels of a machine that was entered from the quest. It notices when all are met.
/// </summary>
public sealed class SlotBrixaQuestPanel : QuestPanel
{
    public const string SetSlotBrixaQuestPanelMsg = "SetSlotBrixaQuestPanelMsg", OnTaskDoneMsg = "OnTaskDoneMsg";

    static BrixaQuestManager Trail => BrixaQuestManager.Instance;
    protected override IndieGameBase Quest => Trail;

    protected override void Created()
    {
        base.Created();
        Listen(BrixaQuestManager.OnEnterMachineMsg, OnEnterMachine);
        Listen(BrixaQuestManager.OnBrixaQuestTaskEndMsg, Leave);
        Listen<string>(SetSlotBrixaQuestPanelMsg, OnCalled);
        Listen<string>(OnTaskDoneMsg, OnAsked);
        CountdownText.Start(Node, "Animation/ContentPanel/Time/Text", Trail.GetExpireDateTime(),
            form: TimeForm.DaysUpper);
    }

    void OnEnterMachine()
    {
        if (Trail.CheckDoingTaskMachine()) Enter();
    }

    protected override void OnSettled()
    {
        if (Trail.GetNowTask()?.IsTaskDone() == true) BetweenSpins.Announce(Trail.TellBox);
    }
}
