namespace Themes.Wheels.V50Azoradi;

/// <summary>By turn: the wedge's value and its place. Above 0 a jackpot, below 0 free spins; 0 is the last.</summary>
public class V50AzoradiBonusAward : GameAward
{
    public List<int> vs { get; set; } = [];
    public List<int> i { get; set; } = [];
}
