namespace Events.QuestMap;

/// <summary>The quest beside the reels: it opens the map, or brings in the goals of the node in play.</summary>
public sealed class SlotQuestGameButton : QuestGameButton
{
    protected override string RestingClip => Normal;

    protected override void Created()
    {
        base.Created();
        CountdownText.Start(Node, "Text", QuestGameManager.Instance.GetExpireDateTime());
    }

    /// <summary>Its lock tip stands beside it, wherever it hangs.</summary>
    public override void OnAfterSetPendant() { }

    public override void OnButtonClick()
    {
        if (QuestGameManager.Instance.IsDoingQuestGameTask) Stage.Bus.Send(QuestMsg.Panel, "in");
        else QuestGameManager.Instance.OpenQuestGameMainPanelDialog();
    }
}
