/*
 * Redraws the badge once on creation and again on each Addition message, reading the sum from the
 * manager.
 */
namespace Events.Bingo;

/// <summary>By how much chests have raised the level's coins.</summary>
public sealed class BingoGameAdditionPanel : PlayAnimatorMono
{
    [Child("Text")] Label myText = null!;

    protected override void Created()
    {
        base.Created();
        Listen(BingoMsg.Addition, Show);
        Show();
    }

    void Show()
    {
        var addition = BingoGameManager.Instance.addition;
        PlayAnimation(Utilities.IsEqualsFloat(addition, 0) ? "hide" : "normal");
        // Only the text is capped: a sum of 1.2 is written as 1 would be.
        myText.Text = Utilities.TestPercentString(Math.Clamp(addition, 0, 1));
    }
}
