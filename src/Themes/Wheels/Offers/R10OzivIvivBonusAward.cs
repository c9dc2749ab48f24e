namespace Themes.Wheels.Offers;

/// <summary>
/// By offer: its cash in bets; its wheel's multiplier and wedge; its card's prize and place. Those may be empty.
/// </summary>
public class R10OzivIvivBonusAward : GameAward
{
    public List<List<int>> vs { get; set; } = [];
    public List<List<int>> ws { get; set; } = [];
    public List<List<int>> cs { get; set; } = [];

    /// <summary>Makes this offer the award.</summary>
    public double CreateAwardValue(int offer) =>
        v = (vs[offer].Sum() + cs[offer].FirstOrDefault()) * ws[offer].FirstOrDefault(1);
}
