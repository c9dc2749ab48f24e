namespace Themes.Locks.VodOrevozAzazov;

/// <summary>For each offer its items, their values and their multipliers.</summary>
public sealed class VodOrevozAzazovBonusAward : GameAward
{
    public List<List<int>> bs { get; set; } = [];
    public List<List<int>> vs { get; set; } = [];
    public List<List<int>> ms { get; set; } = [];

    public List<int> GetOneValue(int index) => vs.ElementAtOrDefault(index) ?? [];
    public List<int> GetOneMutipler(int index) => ms.ElementAtOrDefault(index) ?? [];

    /// <summary>Makes an offer the award.</summary>
    public double CreateAwardValue(int index) =>
        v = GetOneMutipler(index).Aggregate(Math.Max(1, GetOneValue(index).Sum()), (value, times) => value * times);
}
