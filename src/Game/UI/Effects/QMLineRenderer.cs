using System.Numerics;
using Engine.Graphics;

namespace Game.UI.Effects;

/// <summary>A line that is handed its points, and shows while it has any.</summary>
public class QMLineRenderer : Line
{
    public QMLineRenderer() => Width = 10;

    /// <summary>Points are parts of the node's size from its lower left corner, not pixels from its middle.</summary>
    public bool relativeSize;

    /// <summary>Points keep half of <see cref="Margin"/> from each edge.</summary>
    public bool UseMargins;

    public Vector2 Margin;

    public float LineThickness { get => Width; set => Width = value; }

    /// <inheritdoc cref="Line.Picture"/>
    public string texture { get => Picture; set => Picture = value; }

    /// <summary>Keeps the list itself.</summary>
    public virtual void SetPoints(List<Vector2>? points)
    {
        (Points, Reach) = (points ?? [], 1);
        if (points != null) Node.ActiveSelf = points.Count > 0;
    }

    protected override Vector2 Map(Vector2 point)
    {
        var margin = UseMargins ? Margin : default;
        return relativeSize ? Area.Corner + margin / 2 + (Area.Size - margin) * point : base.Map(point) + margin / 2;
    }
}
