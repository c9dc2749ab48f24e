/*
 * Shows the quest's present machine and fills the goal rows; accepting only closes the dialog.
 */
using Events.Quests;

namespace Events.MachineQuest;

/// <summary>The machine just entered, and its goals.</summary>
public sealed class BrixaQuestStartDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var quest = BrixaQuestManager.Instance;
        Node.ShowMachine("ContentPanel/Machine", quest.GetNowMachine());
        Node.OnTap("ContentPanel/BtnAccept", Close);
        // Rows are looked up from Task0 upward and the first missing name ends the loop, so the
        // numbering must have no gaps.
        for (var i = 0; Node.Find($"ContentPanel/TaskPanel/Task{i}") is { } row; i++)
            row.ShowGoal(quest.GetNowTaskNodeByIndex(i));
    }
}
