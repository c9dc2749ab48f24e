namespace Themes.Wheels.VidudurAridiZavor;

/// <summary>
/// By turn: value and wedge of the Mini, Minor and Major wheel. The Major's list begins with a pair for each "up".
/// Values below 0 are jackpots, −1 the first.
/// </summary>
public class VidudurAridiZavorBonusAward : GameAward
{
    public List<List<int>> vs1 { get; set; } = [];
    public List<List<int>> vs2 { get; set; } = [];
    public List<List<int>> vs3 { get; set; } = [];

    /// <summary>Where the three wheels end.</summary>
    public int[] Values(int turn) => [vs1[turn][0], vs2[turn][0], vs3[turn][^2]];

    public int GetUpValue(int turn) => vs3[turn].Count / 2 - 1;

    /// <summary>The turn's cash, without its jackpots, becomes the award.</summary>
    public double CreateAwardValue(int turn, float up) =>
        v = (GetUpValue(turn) * up + 1) * Values(turn).Sum(static value => Math.Max(0, value));
}
