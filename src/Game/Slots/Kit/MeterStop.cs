namespace Game.Slots.Kit;

/// <summary>A prize on a <see cref="PrizeMeter"/>; lit once it is reached.</summary>
public sealed class MeterStop : Lamp
{
    /// <summary>How many must be collected.</summary>
    public int needs;
}
