/*
 * Collects a frame's quads in drawing order and groups neighbours on the same page into batches.
 * The plain Add appends four corners; the one with a box first cuts the quad to it through Cut,
 * which hands the pieces back to the plain Add. Clear starts anew but keeps the memory.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>Quads and their runs, as <see cref="IDrawTarget.Draw"/> takes them.</summary>
public sealed class QuadList
{
    readonly List<Batch> _batches = [];
    /// <summary>
    /// Room for cutting: a convex shape gains at most one corner from each side of the box, so four
    /// become eight at most.
    /// </summary>
    readonly Vertex[] _from = new Vertex[12], _to = new Vertex[12];
    Vertex[] _vertices = new Vertex[1024];
    int _count;

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _count);
    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(_batches);

    public void Clear()
    {
        _count = 0;
        _batches.Clear();
    }

    public void Add(int page, ReadOnlySpan<Vertex> quad)
    {
        if (_count + 4 > _vertices.Length) Array.Resize(ref _vertices, _vertices.Length * 2);
        quad.CopyTo(_vertices.AsSpan(_count));
        // Only the last batch may grow; joining an earlier one of the same page would change what
        // is drawn on top. Batches count in quads, not vertices.
        if (_batches.Count > 0 && _batches[^1] is var last && last.Page == page)
            _batches[^1] = last with { Count = last.Count + 1 };
        else _batches.Add(new(page, _count / 4, 1));
        _count += 4;
    }

    /// <summary>The part of a quad that lies in a box.</summary>
    public void Add(int page, ReadOnlySpan<Vertex> quad, in Area box)
    {
        // Where colours or pictures aren't spread evenly, the quad's two triangles are drawn differently.
        if (IsEven(quad)) Cut(page, quad, box);
        else
        {
            Cut(page, quad[..3], box);
            Cut(page, [quad[0], quad[2], quad[3]], box);
        }
    }

    /// <summary>
    /// True for a parallelogram, on screen and on the page, whose colours change in one direction
    /// at most. Both triangles then share one linear spread, so it can be cut whole.
    /// </summary>
    static bool IsEven(ReadOnlySpan<Vertex> quad) =>
        Vector2.DistanceSquared(quad[0].Position + quad[2].Position, quad[1].Position + quad[3].Position) < 1e-4f
        && Vector2.DistanceSquared(quad[0].Uv + quad[2].Uv, quad[1].Uv + quad[3].Uv) < 1e-12f
        && (quad[0].Colour == quad[1].Colour && quad[2].Colour == quad[3].Colour
            || quad[0].Colour == quad[3].Colour && quad[1].Colour == quad[2].Colour);

    void Cut(int page, ReadOnlySpan<Vertex> corners, in Area box)
    {
        corners.CopyTo(_from);
        var count = corners.Length;
        // Each side is x, y and an offset whose sum with a position is its distance inwards,
        // negative outside.
        ReadOnlySpan<Vector3> sides = [new(1, 0, -box.Left), new(-1, 0, box.Right), new(0, 1, -box.Bottom),
            new(0, -1, box.Top)];
        foreach (var side in sides)
        {
            var made = 0;
            for (var i = 0; i < count; i++)
            {
                ref var a = ref _from[i];
                ref var b = ref _from[i + 1 < count ? i + 1 : 0];
                float da = a.Position.X * side.X + a.Position.Y * side.Y + side.Z,
                    db = b.Position.X * side.X + b.Position.Y * side.Y + side.Z;
                if (da >= 0) _to[made++] = a;
                // An edge that crosses the side gets a corner there: distances of 3 and -1 put it
                // at 3 / 4 of the way from a to b.
                if (da >= 0 != db >= 0) _to[made++] = Painter.Between(a, b, da / (da - db));
            }
            _to.AsSpan(0, made).CopyTo(_from);
            count = made;
        }
        // A fan of quads from corner 0. Five corners give 0, 1, 2, 3 and 0, 3, 4, 4, the repeated
        // corner making an empty triangle; fewer than three give nothing.
        for (var i = 1; i + 1 < count; i += 2)
            Add(page, [_from[0], _from[i], _from[i + 1], _from[Math.Min(i + 2, count - 1)]]);
    }
}
