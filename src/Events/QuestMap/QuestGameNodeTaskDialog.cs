using Events.Quests;

namespace Events.QuestMap;

/// <summary>Names the goals when a node's machine is entered for the first time.</summary>
public sealed class QuestGameNodeTaskDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", Close);
        for (var i = 0; Node.Find($"ContentPanel/TaskPanel/Task{i}") is { } row; i++)
            row.ShowGoal(QuestGameManager.Instance.GetSingleTaskByIndex(i));
        if (PlayContext.Current.Machine is not { Length: > 0 } machineName) return;
        QuestGameManager.Instance.SetDoingMachineName(machineName);
        Node.ShowMachine("ContentPanel/Machine", machineName);
    }
}
