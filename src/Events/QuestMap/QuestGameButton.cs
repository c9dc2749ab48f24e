namespace Events.QuestMap;

/// <summary>The quest in the lobby's strip. It tells of the event's end when it sees it come.</summary>
public class QuestGameButton : LobbyIndieGameButton
{
    bool _ran;

    protected override void Update()
    {
        var runs = QuestGameManager.Instance.GetExpireDateTime() > ServerTime.Now;
        if (_ran && !runs) QuestGameManager.Instance.OpenExpireDialog();
        _ran = runs;
        base.Update();
    }
}
