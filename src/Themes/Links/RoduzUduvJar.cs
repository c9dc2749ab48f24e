using Engine.Animation;

namespace Themes.Links;

/// <summary>The jar over a reel: its coins, its jackpot, and a candy for each spin that it will keep.</summary>
public sealed class RoduzUduvJar : Component
{
    /// <summary>From jackpot 1 on.</summary>
    public List<string> CandySprites = [];

    [Child("Glass")] Animator glass = null!;
    [Child("Glass/Sweets")] Node sweets = null!;
    [Child("Glass/Jackpot")] Image jackpot = null!;
    [Child("Glass/Text")] Label text = null!;
    [Child("Candy")] TokenRack candies = null!;

    /// <summary>The picture of the best thing in it.</summary>
    public string Sweet => jackpot.Picture != "" ? jackpot.Picture : sweets.Get<Image>()!.Picture;

    public int Life
    {
        get => candies.Count;
        set => candies.Show(value);
    }

    public void Show(int type, long coins, int life)
    {
        jackpot.Picture = CandySprites.ElementAtOrDefault(type - 1) ?? "";
        (jackpot.Node.ActiveSelf, sweets.ActiveSelf) = (jackpot.Picture != "", coins > 0);
        text.Text = coins > 0 ? Utilities.AbbreviateNumberWithOneF(coins) : "";
        Life = life;
    }

    public void Shake() => glass.Trigger("hit");
}
