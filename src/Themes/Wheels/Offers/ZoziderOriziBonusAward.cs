namespace Themes.Wheels.Offers;

/// <summary>By offer: its cash in bets, and its multipliers.</summary>
public class ZoziderOriziBonusAward : GameAward
{
    public List<List<int>> vs { get; set; } = [];
    public List<List<int>> ms { get; set; } = [];

    /// <summary>Makes this offer the award.</summary>
    public double CreateAwardValue(int offer) => v = ms[offer].Aggregate(vs[offer].Sum(), static (sum, m) => sum * m);
}
