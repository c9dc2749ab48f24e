namespace Events.Bingo;

/// <summary>Lies over the play button while that is off, and offers the boosters to a player who has no ball.</summary>
public sealed class BingoGameBuffButton : Component
{
    protected override void Created() => Node.OnTap("", static () =>
    {
        if (!BingoGameManager.Instance.IsRequesting) BingoGameManager.Instance.CheckNoBingoBall();
    });

    /// <summary>While a wild ball waits for its number, the board is what to tap.</summary>
    protected override void Shown() =>
        Get<Button>()!.Enabled = Node.Parent!.Get<BingoGamePlayButtonStart>() is not { IsWilding: true };
}
