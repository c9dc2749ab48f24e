using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>A line of even width along a curve, whole or dashed: a road, a rope, a seam, a vine.</summary>
public sealed class Road : Curved
{
    (float Thick, float Dash, float Gap, bool Closed, bool Caps) _known;

    [Set] public float Thick { get; set; } = 40;

    /// <summary>The length of its dashes, with <see cref="Gap"/> between them; 0 draws it whole.</summary>
    [Set] public float Dash { get; set; }

    [Set] public float Gap { get; set; }

    /// <summary>Leads from the last point back to the first.</summary>
    [Set] public bool Closed { get; set; }

    /// <summary>Round ends; off, they are square.</summary>
    [Set] public bool Caps { get; set; } = true;

    /// <summary>
    /// Places evenly spread along it, in the node's own space, for the stones of a board. The first lies at its start,
    /// the last at its end unless it is closed.
    /// </summary>
    public Vector2[] Spread(int count)
    {
        var way = Trace(Closed);
        if (way.Count == 0) return new Vector2[count];
        if (Closed) way.Add(way[0]);
        var step = way.Zip(way.Skip(1), Vector2.Distance).Sum() / Math.Max(1, Closed ? count : count - 1);
        var places = new Vector2[count];
        var (next, at) = (1, way[0]);
        for (var i = 0; i < count; i++)
        {
            places[i] = Origin + at;
            at = Walk(way, ref next, at, step, null);
        }
        return places;
    }

    protected override void Review() => Depends(ref _known, (Thick, Dash, Gap, Closed, Caps));

    protected override void Make(List<Vertex> mesh, float soft)
    {
        var way = Trace(Closed);
        if (way.Count < 2) return;
        if (Dash < 0.5f || Gap <= 0)
        {
            Stroke(mesh, way, Closed, soft);
            return;
        }
        if (Closed) way.Add(way[0]);
        for (var (next, at) = (1, way[0]); next < way.Count;)
        {
            List<Vector2> dash = [at];
            at = Walk(way, ref next, at, Dash, dash);
            if (dash.Count > 1) Stroke(mesh, dash, false, soft);
            at = Walk(way, ref next, at, Gap, null);
        }
    }

    /// <summary>
    /// Goes on by a distance from a place before the point <paramref name="next"/>, at most to the way's end.
    /// </summary>
    static Vector2 Walk(List<Vector2> way, ref int next, Vector2 at, float distance, List<Vector2>? passed)
    {
        while (next < way.Count && distance > 0)
        {
            var left = Vector2.Distance(at, way[next]);
            at = left > distance ? Vector2.Lerp(at, way[next], distance / left) : way[next++];
            distance -= left;
            if (passed != null && !Near(passed[^1], at)) passed.Add(at);
        }
        return at;
    }

    void Stroke(List<Vertex> mesh, List<Vector2> way, bool closed, float soft)
    {
        float half = Thick / 2, rim = half + soft;
        for (var i = 0; i < (closed ? way.Count : way.Count - 1); i++)
        {
            var next = (i + 1) % way.Count;
            Vector2 a = way[i], b = way[next], s = Side(way, i, closed), t = Side(way, next, closed);
            mesh.AddRange(Corner(a + s * half), Corner(b + t * half), Corner(b - t * half), Corner(a - s * half));
            Fade(a, s, b, t);
            Fade(a, -s, b, -t);
        }
        if (closed) return;
        End(way[0], Vector2.Normalize(way[0] - way[1]));
        End(way[^1], Vector2.Normalize(way[^1] - way[^2]));

        void Fade(Vector2 a, Vector2 s, Vector2 b, Vector2 t) =>
            mesh.AddRange(Corner(a + s * half), Corner(b + t * half), Corner(b + t * rim, 0), Corner(a + s * rim, 0));

        void End(Vector2 at, Vector2 ahead)
        {
            var side = new Vector2(ahead.Y, -ahead.X);
            if (!Caps)
            {
                Vector2 a = at + side * half, b = at - side * half;
                mesh.AddRange(Corner(a), Corner(b), Corner(b + ahead * soft, 0), Corner(a + ahead * soft, 0));
                return;
            }
            var parts = Math.Clamp((int)(MathF.Sqrt(rim) * 2), 2, 16);
            for (var i = 0; i < parts; i++)
            {
                Vector2 a = Turned(i), b = Turned(i + 1);
                mesh.AddRange(Corner(at), Corner(at + a * half), Corner(at + b * half), Corner(at));
                Fade(at, a, at, b);
            }

            Vector2 Turned(int part) =>
                side * MathF.Cos(part * MathF.PI / parts) + ahead * MathF.Sin(part * MathF.PI / parts);
        }
    }
}
