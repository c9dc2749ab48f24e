namespace Game.Slots.Data;

/// <summary>A named value. Machines' own awards derive from it and travel as JSON of their public fields.</summary>
public class GameAward
{
    public string? n { get; set; }
    public double v { get; set; }

    public virtual bool isAwarded() => v > 0;
}
