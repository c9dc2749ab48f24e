using Events.Quests;

namespace Events.MachineQuest;

/// <summary>All goals of the machine are met; the trail follows, however it is closed.</summary>
public sealed class BrixaQuestCompleteDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.ShowMachine("ContentPanel/Machine", BrixaQuestManager.Instance.GetNowMachine());
        Node.OnTap("ContentPanel/BtnAccept", Close);
    }
}
