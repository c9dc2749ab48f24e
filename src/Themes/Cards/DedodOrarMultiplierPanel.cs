namespace Themes.Cards;

/// <summary>Under the card during free spins: the spin's win, and the multiplier that flies into it.</summary>
public sealed class DedodOrarMultiplierPanel : PlayAnimatorMono
{
    [Child("Ball")] Image ball = null!;
    [Child("Ball/Text")] Label text = null!;
    [Child("Win")] IncreaseText mSingleWinText = null!;

    public static string PaletteOf(int multiplier) =>
        multiplier switch { <= 3 => "jade", <= 10 => "topaz", _ => "rose" };

    public void OnFreespinSpin(int multiplier)
    {
        Node.ActiveSelf = true;
        (ball.Picture, text.Text) = ("DaubBall:" + PaletteOf(multiplier), $"X{multiplier}");
        mSingleWinText.SetTo(0, 0);
        PlayAnimation("in");
    }

    public void OnFreespinClose() => Node.ActiveSelf = false;

    /// <summary>Counts up to the win of the lines; then the multiplier hits it.</summary>
    public void DoMove(long win, int multiplier, Action callBack)
    {
        mSingleWinText.SetTo(win / multiplier, 1);
        this.After(1, () => PlayAnimation("move"));
        this.After(1.8, () =>
        {
            mSingleWinText.SetTo(win, 0);
            callBack();
        });
    }
}
