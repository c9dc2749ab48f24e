namespace Events.Bingo;

/// <summary>Opens the list of levels with the one before the present at its top.</summary>
public sealed class BingoGameLevelAwardContentOffset : Component
{
    public float ItemHeight = 187, MaxHeightOffset = 834.2356f;

    protected override void Started() => Node.AnchoredPosition = Node.AnchoredPosition with
    {
        Y = Math.Min(ItemHeight * Math.Max(BingoGameManager.Instance.LevelIndex - 2, 0), MaxHeightOffset),
    };
}
