/*
 * Reads the count from the manager afresh, both when shown and at each WildBalls message.
 */
namespace Events.Bingo;

/// <summary>The wild balls held.</summary>
public sealed class BingoGameWildBallsCountText : Component
{
    protected override void Created() => Listen(BingoMsg.WildBalls, Shown);

    protected override void Shown() => Get<Label>()!.Text = $"{BingoGameManager.Instance.GetWildBall()}";
}
