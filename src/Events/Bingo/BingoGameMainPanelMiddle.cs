/*
 * Builds the 25 cells from a template when created, and on CardFinished shows the banner a second
 * later, followed by its sound. Both start within the 2.5 seconds that the manager waits before it
 * sends NextCard.
 */
namespace Events.Bingo;

/// <summary>The card: lays out its cells, and cheers when a line is full.</summary>
public sealed class BingoGameMainPanelMiddle : Component
{
    const int Cells = 25;

    [Child("Cells")] Node cells = null!;

    /// <summary>The banner.</summary>
    public PlayAnimationMono? mPlayAnimationMono;

    protected override void Created()
    {
        for (var i = 0; i < Cells; i++)
        {
            // Name and index, 0 to 24, are set before the cell joins the tree, so that code run on
            // joining finds them.
            var cell = Templates.Load("BingoCell")!;
            (cell.Name, cell.Get<BingoGameSelectNumUI>()!.myIndex) = ($"Cell_{i}", i);
            cells.Add(cell);
        }
        Listen(BingoMsg.CardFinished, () => this.After(1, () =>
        {
            mPlayAnimationMono?.PlayAnimation("in");
            this.After(0.1f, static () => BingoGameManager.Instance.PlaySound("BingoGame"));
        }));
    }
}
