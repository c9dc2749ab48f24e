using System.Numerics;
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Layout;

/// <summary>What a node wants from the layout that it lies in.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>Below 0, the node's content or its own size counts.</summary>
    [Set] public float PreferredWidth { get; set; } = -1;

    /// <inheritdoc cref="PreferredWidth"/>
    [Set] public float PreferredHeight { get; set; } = -1;

    /// <summary>
    /// What the node never falls below, however little is on it: so a short text stands in the middle of its view.
    /// </summary>
    [Set] public float LeastHeight { get; set; }

    /// <summary>Above 0, the widest that its content may make it: a longer text then shrinks.</summary>
    [Set] public float MostWidth { get; set; }

    /// <summary>Its share of the room that is left over in a row or column.</summary>
    [Set] public float Stretch { get; set; }

    /// <summary>The layout passes over it, as if it were hidden.</summary>
    [Set] public bool Ignored { get; set; }

    /// <summary>
    /// Set when a size came from more than a node's own box: then it can change without the node being moved.
    /// </summary>
    [ThreadStatic] internal static bool LookedInside;

    /// <summary>
    /// The size that a node's content asks for: texts, pictures and layouts on it; without any, the size it has.
    /// </summary>
    internal static float Preferred(Node node, Axis axis)
    {
        LookedInside = true;
        Graphic? graphic = null;
        var (least, most) = (0f, float.MaxValue);
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            switch (components[i])
            {
                case LayoutItem { Running: true } item:
                    if ((axis == Axis.X ? item.PreferredWidth : item.PreferredHeight) is >= 0 and var size) return size;
                    if (axis == Axis.Y) least = item.LeastHeight;
                    else if (item.MostWidth > 0) most = item.MostWidth;
                    break;
                case Arranger { Running: true } arranger:
                    return MathF.Max(arranger.Wanted(axis), least);
                case Graphic { Running: true } found:
                    graphic ??= found;
                    break;
            }
        var own = Along(graphic?.PreferredSize ?? default, axis);
        return Math.Clamp(own > 0 ? own : Along(node.Size, axis), least, most);
    }

    /// <summary>How large a child is, or will be once its own fitting has run.</summary>
    internal static float SizeIn(Node child, Axis axis, bool set)
    {
        if (set || child.Get<Fitter>() is { Running: true } fitter && fitter.Fits(axis)) return Preferred(child, axis);
        if (child.Get<LayoutItem>() is not { Running: true } item) return Along(child.Size, axis);
        LookedInside = true;
        return (axis == Axis.X ? item.PreferredWidth : item.PreferredHeight) is >= 0 and var size
            ? size : Along(child.Size, axis);
    }

    internal static float Along(Vector2 size, Axis axis) => axis == Axis.X ? size.X : size.Y;

    internal static void SetSize(Node node, Axis axis, float size)
    {
        var now = node.Size;
        if (MathF.Abs(Along(now, axis) - size) < 0.01f) return;
        node.Size = axis == Axis.X ? new(size, now.Y) : new(now.X, size);
    }
}
