using Engine.Objects;

namespace Engine.Graphics;

/// <summary>Fades its node and all below together, and can make them deaf to touches.</summary>
public sealed class Group : Visual
{
    [Set] public float Alpha { get; set; } = 1;

    /// <summary>Off, controls below take no clicks.</summary>
    [Set] public bool Interactable { get; set; } = true;

    /// <summary>Off, touches pass through to what lies behind.</summary>
    [Set] public bool Touch { get; set; } = true;

    /// <summary>Multiplies all colours below, as when symbols are dimmed.</summary>
    [Set] public Colour Colour { get; set; } = Colour.White;
}
