namespace Events.Bingo;

/// <summary>The door to the boosters that counts the super calls held.</summary>
public sealed class BingoSuperBallCallBuffPanel : EventDoor
{
    [Child("Badge")] RedPointUI count = null!;

    protected override void Created()
    {
        base.Created();
        Listen(BingoMsg.SuperCalls, Show);
        Show();
    }

    void Show() => count.RefreshUI(BingoGameManager.Instance.mSuperBallCall);
}
