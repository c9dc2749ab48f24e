namespace Events.Bingo;

/// <summary>The level's further cards, which lie behind the one in play.</summary>
public sealed class BingoGameMainPanelMiddleBGPanel : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        Listen(BingoMsg.NextCard, Show);
        Show();
    }

    void Show() => PlayAnimation($"bg_{BingoGameManager.Instance.GetLeftGameCardCount()}");
}
