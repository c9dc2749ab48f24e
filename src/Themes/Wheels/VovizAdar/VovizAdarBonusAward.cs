namespace Themes.Wheels.VovizAdar;

public class VovizAdarBonusAward : GameAward
{
    /// <summary>By wheel: the wedge on which it stops; −1 where it stands still.</summary>
    public List<int> i { get; set; } = [];

    public int winFreespinTime { get; set; }
}
