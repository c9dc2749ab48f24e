namespace Events.MachineQuest;

/// <summary>The quest in the lobby's strip. It goes when the quest is done.</summary>
public class LobbyBrixaQuestBtn : LobbyIndieGameButton
{
    protected static BrixaQuestManager Quest => BrixaQuestManager.Instance;

    protected override void Update()
    {
        base.Update();
        if (Quest.IsUnlock && Quest.GetNowTask() == null) DestroyButton();
    }
}
