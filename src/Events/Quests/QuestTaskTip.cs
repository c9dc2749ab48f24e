namespace Events.Quests;

/// <summary>The words of a goal, beside its row.</summary>
public sealed class QuestTaskTip : SingleTipPanel
{
    public void OnTipPanelClose1()
    {
        if (IsShowing) CloseTipPanel();
    }
}
