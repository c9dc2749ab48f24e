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

    /// <summary>How far groups and clips have faded a node, with all above it: 1 is wholly there.</summary>
    public static float AlphaOf(Node node)
    {
        var alpha = 1f;
        for (Node? at = node; at != null; at = at.Parent)
        {
            for (var pose = at.Pose; pose != null; pose = pose.Next) alpha *= pose.Tint.W;
            if (at.Get<Group>() is { Running: true } group) alpha *= group.Alpha * group.Colour.A;
        }
        return alpha;
    }
}
