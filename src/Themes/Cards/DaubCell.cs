namespace Themes.Cards;

/// <summary>
/// One cell of a bingo card: what is printed on it, the ball that lies on it, and whether a line waits for it.
/// </summary>
public class DaubCell : PlayAnimatorMono
{
    [Child("Ball")] Image ball = null!;
    [Child("Ball/Text")] Label text = null!;
    [Child("Flag")] Image flag = null!;
    [Child("Number")] Label number = null!;
    [Child("Wanted")] Image wanted = null!;

    public int mIndex { get; set; }

    /// <param name="picture">Empty for no ball.</param>
    public void ShowBall(string picture, string words = "")
    {
        (ball.Node.ActiveSelf, text.Text) = (picture != "", words);
        if (picture != "") ball.Picture = picture;
    }

    /// <summary>What an open cell shows.</summary>
    public void Print(string picture = "", string words = "")
    {
        (flag.Node.ActiveSelf, number.Text) = (picture != "", words);
        if (picture != "") flag.Picture = picture;
    }

    /// <param name="rich">Much waits there.</param>
    public void ShowOneToGo(bool shown, bool rich = true) =>
        (wanted.Node.ActiveSelf, wanted.Style) = (shown, rich ? "cardWanted" : "cardAwaited");
}
