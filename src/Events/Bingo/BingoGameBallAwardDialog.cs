/*
 * Writes the number of balls won over the inherited display, and on collecting sends Balls before
 * ChestClosed, so that listeners have been told of the new count when the chest is reported
 * closed.
 */
using Game.Features.Pieces;

namespace Events.Bingo;

/// <summary>Balls from a chest.</summary>
public sealed class BingoGameBallAwardDialog : IndieGameLevelCardDialog
{
    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        base.Show(awards);
        if (awards.FirstOrDefault(static award => award.Type == "BingoBall") is { } balls)
            Node.Find("ContentPanel/AwardPanel")!.GetBelow<GoodsIconUI>()!
                .Node.Write("Text", $"+{balls.GetCountInLongType()}");
    }

    protected override void OnCollected()
    {
        Stage.Current.Bus.Send(BingoMsg.Balls);
        Stage.Current.Bus.Send(BingoMsg.ChestClosed, 1f);
    }
}
