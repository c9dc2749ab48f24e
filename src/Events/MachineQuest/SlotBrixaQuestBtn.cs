namespace Events.MachineQuest;

/// <summary>The quest beside the reels: it opens the trail, or brings in the goals of the machine in play.</summary>
public sealed class SlotBrixaQuestBtn : LobbyBrixaQuestBtn
{
    protected override string RestingClip => Normal;

    protected override void Created()
    {
        base.Created();
        CountdownText.Start(Node, "Text", Quest.GetExpireDateTime(), form: TimeForm.DaysUpper);
    }

    /// <summary>Its lock tip stands beside it, wherever it hangs.</summary>
    public override void OnAfterSetPendant() { }

    public override void OnButtonClick()
    {
        if (Quest.IsDoingBrixaQuestTask) Stage.Bus.Send(SlotBrixaQuestPanel.SetSlotBrixaQuestPanelMsg, "in");
        else Quest.OpenIndieGameMainPanelDialog();
    }
}
