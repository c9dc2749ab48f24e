namespace Spare.Lists;

/// <summary>An arch over the middle of its node, on which every <see cref="ParabolicItem"/> below it stands.</summary>
public sealed class ParabolicManager : Component
{
    /// <summary>At x pixels from the middle the arch has fallen by x² / this.</summary>
    public float testF = 3600;

    /// <summary>Pixels by which its top lies below the middle.</summary>
    public float testOff = 50;

    /// <summary>Degrees of tilt for each hundred pixels.</summary>
    public float Angle = 2;
}
