using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>
/// A glowing polyline with a dark rim and a white core, such as a pay line. Without points there is nothing to see.
/// </summary>
public partial class Line : Graphic
{
    const int CapParts = 8;

    readonly List<Vector2> _way = [];

    public Line() => Touch = false;

    /// <summary>Points from the middle of the node.</summary>
    [Set] public List<Vector2> Points { get; set; } = [];

    [Set] public float Width { get; set; } = 13;

    /// <summary>The part that is drawn, from the first point on.</summary>
    [Set] public float Reach { get; set; } = 1;

    protected internal override void Draw(Painter painter)
    {
        if (!Trace()) return;
        var picture = Pictures.Find(Picture);
        if (picture == null || Scroll > 0) DrawPlain(painter);
        if (picture != null) DrawPicture(painter, picture);
    }

    /// <summary>Where a point lies in the node's space.</summary>
    protected virtual Vector2 Map(Vector2 point) => point + Area.Centre;

    void DrawPlain(Painter painter)
    {
        var slot = painter.Stroke(Colour, Width, out var half);
        // Across the line the profile runs from edge to edge; along it everything is alike.
        float u = slot.Uv.X + slot.UvSize.X / 2, top = slot.Uv.Y, middle = top + slot.UvSize.Y / 2,
            bottom = top + slot.UvSize.Y;
        var colour = Colour.White.WithAlpha(Colour.A).Packed;
        for (var i = 0; i + 1 < _way.Count; i++)
        {
            Vector2 from = Side(i) * half, to = Side(i + 1) * half;
            var quad = painter.Take(slot.Page, 1);
            quad[0] = Corner(_way[i] + from, top);
            quad[1] = Corner(_way[i + 1] + to, top);
            quad[2] = Corner(_way[i + 1] - to, bottom);
            quad[3] = Corner(_way[i] - from, bottom);
            painter.Finish(4);
        }
        Cap(_way[0], _way[0] - _way[1]);
        Cap(_way[^1], _way[^1] - _way[^2]);

        Vertex Corner(Vector2 at, float v) => new() { Position = at, Uv = new(u, v), Colour = colour };

        void Cap(Vector2 at, Vector2 way)
        {
            var start = MathF.Atan2(way.Y, way.X) - MathF.PI / 2;
            var fan = painter.Take(slot.Page, CapParts);
            for (var i = 0; i < CapParts; i++)
            {
                float a = start + i * MathF.PI / CapParts, b = a + MathF.PI / CapParts;
                fan[i * 4] = Corner(at, middle);
                fan[i * 4 + 1] = Corner(at + new Vector2(MathF.Cos(a), MathF.Sin(a)) * half, top);
                fan[i * 4 + 2] = fan[i * 4 + 3] = Corner(at + new Vector2(MathF.Cos(b), MathF.Sin(b)) * half, top);
            }
            painter.Finish(CapParts * 4);
        }
    }

    /// <summary>The points up to <see cref="Reach"/>, without repeated ones.</summary>
    bool Trace()
    {
        _way.Clear();
        var whole = 0f;
        for (var i = 1; i < Points.Count; i++) whole += Vector2.Distance(Map(Points[i - 1]), Map(Points[i]));
        var left = whole * Math.Clamp(Reach, 0, 1);
        if (left <= 0) return false;
        _way.Add(Map(Points[0]));
        for (var i = 1; i < Points.Count && left > 0; i++)
        {
            Vector2 from = Map(Points[i - 1]), to = Map(Points[i]);
            var length = Vector2.Distance(from, to);
            if (length < 0.01f) continue;
            _way.Add(Vector2.Lerp(from, to, MathF.Min(1, left / length)));
            left -= length;
        }
        return _way.Count > 1;
    }

    /// <summary>Across the line at a point; at a bend it points into the corner and is longer.</summary>
    Vector2 Side(int at)
    {
        var before = Across(Math.Max(0, at - 1));
        var after = Across(Math.Min(_way.Count - 2, at));
        var sum = before + after;
        var square = sum.LengthSquared();
        return square < 0.5f ? before : sum * (2 / square);
    }

    Vector2 Across(int segment)
    {
        var way = Vector2.Normalize(_way[segment + 1] - _way[segment]);
        return new(-way.Y, way.X);
    }
}
