namespace Themes.Wheels.ZodozeZavizi;

/// <summary>By turn of the wheel: its prize, its wedge, and the turns that it adds.</summary>
public class ZodozeZaviziBonusAward : GameAward
{
    public List<int> vs { get; set; } = [];
    public List<int> i { get; set; } = [];
    public List<int> fs { get; set; } = [];
}
