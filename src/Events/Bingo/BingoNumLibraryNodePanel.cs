/*
 * Sets its text and palette once, then takes its animation from the manager's trigger for the
 * number, at the start, with each new card and after a matching call.
 */
namespace Events.Bingo;

/// <summary>One number of the board: it lights up when it has been called.</summary>
public sealed class BingoNumLibraryNodePanel : PlayAnimatorMono
{
    [Child("Lit")] Image lit = null!;
    [Child("Text")] Label text = null!;

    public int myNum;

    protected override void Created()
    {
        base.Created();
        (text.Text, lit.Palette) = ($"{myNum}", BingoGameCollectedBallUI.PaletteOf(myNum));
        Show();
        Listen(BingoMsg.NextCard, Show);
        Listen<int>(BingoMsg.Called, OnCalled);
        Listen<int>(BingoMsg.WildMarked, OnCalled);
    }

    void Show() => PlayAnimation(BingoGameManager.Instance.GetNumAniTrigger(myNum));

    void OnCalled(int number)
    {
        // The lamp follows the card's cell, which waits 1 second, by another 0.2.
        if (number == myNum) AddDelayAction(1.2f, Show);
    }
}
