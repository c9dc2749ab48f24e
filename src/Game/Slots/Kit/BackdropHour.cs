using Engine.Graphics;

namespace Game.Slots.Kit;

/// <summary>A time of day, called like its node. Its first child is its sky, the others what stands in that.</summary>
public sealed class BackdropHour : Component
{
    /// <summary>The light on the land, and the mist between far and near.</summary>
    public Colour land = Colour.White, haze = Colour.Clear;

    /// <summary>How brightly the backdrop's lights burn, from 0 to 1.</summary>
    public float lamps;
}
