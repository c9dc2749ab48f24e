namespace Themes.Wheels.ZivizIzidava;

public class ZivizIzidavaBonusAward : GameAward
{
    /// <summary>The coin prize's value for one line.</summary>
    public int sv { get; set; }

    /// <summary>The lines that won the bonus.</summary>
    public int bc { get; set; }

    /// <summary>The coin prize before its multiplier.</summary>
    public int bv { get; set; }

    /// <summary>By choice: the free spins' multiplier; for the coin prize, the most that it can be.</summary>
    public List<int> fm { get; set; } = [];

    /// <summary>By choice: the free spins; for the coin prize, the least that it can be.</summary>
    public List<int> fc { get; set; } = [];
}
