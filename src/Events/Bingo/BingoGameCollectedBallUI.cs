/*
 * Shows one called number in its column's colour with the animation that the caller names, and
 * hides itself when the next card comes.
 */
namespace Events.Bingo;

/// <summary>One of the balls called last.</summary>
public sealed class BingoGameCollectedBallUI : PlayAnimatorMono
{
    /// <summary>
    /// PaletteOf picks by (number - 1) / 15 in whole numbers: 15 gives 0, 16 gives 1 and 75 gives
    /// 4.
    /// </summary>
    static readonly string[] Palettes = ["bingoB", "bingoI", "bingoN", "bingoG", "bingoO"];

    [Child("Animation/RawImage")] Image myImage = null!;
    [Child("Animation/Text")] Label text = null!;

    /// <summary>Each fifteen numbers have the colour of their column.</summary>
    public static string PaletteOf(int number) => Palettes[Math.Clamp((number - 1) / 15, 0, Palettes.Length - 1)];

    protected override void Created()
    {
        base.Created();
        Listen(BingoMsg.NextCard, () => PlayAnimation("hide"));
    }

    public void Refresh(int number, string trigger)
    {
        (myImage.Palette, text.Text) = (PaletteOf(number), $"{number}");
        PlayAnimation(trigger);
    }
}
