namespace Events.MachineQuest;

/// <summary>The quest in the lobby's strip and beside the reels. It goes when the quest is done.</summary>
public sealed class BrixaQuestButton : LobbyIndieGameButton
{
    static BrixaQuestManager Quest => BrixaQuestManager.Instance;

    protected override void Created()
    {
        base.Created();
        CountdownText.Start(Node, "Text", Quest.GetExpireDateTime(), form: TimeForm.DaysUpper);
    }

    protected override void Update()
    {
        base.Update();
        if (Quest.IsUnlock && Quest.GetNowTask() == null) DestroyButton();
    }

    public override void OnAfterSetPendant()
    {
        if (Node.Find("ExpireTIme") != null) base.OnAfterSetPendant();
    }

    public override void OnButtonClick()
    {
        if (Quest.IsDoingBrixaQuestTask) Stage.Bus.Send(SlotBrixaQuestPanel.SetSlotBrixaQuestPanelMsg, "in");
        else base.OnButtonClick();
    }
}
