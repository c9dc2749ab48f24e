using Engine.Objects;

namespace Engine.Graphics;

/// <summary>Scenery that looks like chance, and is always the same for one seed.</summary>
public abstract class Scattered : Graphic
{
    protected Scattered() => Touch = false;

    [Set] public int Seed { get; set; }
}
