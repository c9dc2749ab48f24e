using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>A filled outline, such as an island, a banner or a hill. It may be hollowed or cross itself.</summary>
public sealed class Patch : Curved
{
    (Colour Top, Colour Low, float Grow) _known;

    /// <summary>The colour at its foot; without one it has <see cref="Graphic.Colour"/> all over.</summary>
    [Set] public Colour? Low { get; set; }

    /// <summary>Widens it on every side; negative narrows it.</summary>
    [Set] public float Grow { get; set; }

    protected override Colour MeshTint => Low == null ? Colour : Colour.White;

    protected override void Review() =>
        Depends(ref _known, (Low == null ? Colour.White : Colour, Low ?? Colour.White, Grow));

    protected override void Make(List<Vertex> mesh, float soft)
    {
        var way = Outline();
        if (way.Count < 3) return;
        float[] heights = [.. way.Select(p => p.Y).Distinct().Order()];
        if (heights.Length < 2) return;
        for (var i = 0; i < way.Count; i++)
        {
            var next = (i + 1) % way.Count;
            Vector2 a = way[i], b = way[next];
            mesh.AddRange(Corner(a, At(a.Y)), Corner(b, At(b.Y)),
                Corner(b + Side(way, next, true) * soft, 0), Corner(a + Side(way, i, true) * soft, 0));
        }
        // Between two neighbouring heights no edge bends, so what is inside there is a row of trapezoids.
        var edges = new List<(float Below, float Above, int Turn)>();
        for (var k = 0; k + 1 < heights.Length; k++)
        {
            float below = heights[k], above = heights[k + 1];
            Cross(way, below, above, edges);
            uint low = At(below), high = At(above);
            for (int i = 0, turns = 0; i + 1 < edges.Count; i++)
                if ((turns += edges[i].Turn) != 0)
                    mesh.AddRange(Corner(new(edges[i].Below, below), low), Corner(new(edges[i + 1].Below, below), low),
                        Corner(new(edges[i + 1].Above, above), high), Corner(new(edges[i].Above, above), high));
        }

        uint At(float y) => Colour.Lerp(_known.Low, _known.Top, (y - heights[0]) / (heights[^1] - heights[0])).Packed;
    }

    /// <summary>Counter-clockwise, whichever way it was written, so that its right side is outside.</summary>
    List<Vector2> Outline()
    {
        var way = Trace(closed: true);
        if (way.Count < 3) return way;
        var area = 0f;
        for (var i = 0; i < way.Count; i++)
        {
            Vector2 a = way[i], b = way[(i + 1) % way.Count];
            area += a.X * b.Y - a.Y * b.X;
        }
        if (area < 0) way.Reverse();
        return Grow == 0 ? way : [.. way.Select((point, i) => point + Side(way, i, true) * Grow)];
    }

    /// <summary>The edges that run through a band, from left to right.</summary>
    static void Cross(List<Vector2> way, float below, float above, List<(float Below, float Above, int Turn)> edges)
    {
        edges.Clear();
        for (var i = 0; i < way.Count; i++)
        {
            Vector2 a = way[i], b = way[(i + 1) % way.Count];
            if (MathF.Min(a.Y, b.Y) > below || MathF.Max(a.Y, b.Y) < above) continue;
            var slope = (b.X - a.X) / (b.Y - a.Y);
            edges.Add((a.X + slope * (below - a.Y), a.X + slope * (above - a.Y), b.Y > a.Y ? 1 : -1));
        }
        edges.Sort(static (p, q) => (p.Below + p.Above).CompareTo(q.Below + q.Above));
    }
}
