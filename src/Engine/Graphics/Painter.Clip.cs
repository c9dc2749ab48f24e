using System.Numerics;

namespace Engine.Graphics;

/// <remarks>Clipping cuts the quads themselves, so a clipped list costs no drawing calls of its own.</remarks>
public sealed partial class Painter
{
    const int Bends = 6;

    readonly Vertex[] _cutFrom = new Vertex[48], _cutTo = new Vertex[48];

    /// <summary>What may be drawn on: a box, and the rounded one that it is or lies in.</summary>
    readonly record struct Limit(Area Box, Area Round, float Radius)
    {
        /// <summary>Whether a rectangle reaches into one of the rounded corners.</summary>
        public bool Bends(Vector2 low, Vector2 high) => Radius > 0 &&
            (low.X < Round.Left + Radius || high.X > Round.Right - Radius)
                && (low.Y < Round.Bottom + Radius || high.Y > Round.Top - Radius);
    }

    void Clip(in Limit limit, int vertices)
    {
        var clip = limit.Box;
        // What lies whole inside stays in place; the first quad that must be cut moves the rest aside.
        int read = _count, end = _count + vertices;
        Vertex[]? rest = null;
        var offset = 0;
        while (read < end)
        {
            var quad = (rest ?? _vertices).AsSpan(read - offset, 4);
            Vector2 low = Vector2.Min(Vector2.Min(quad[0].Position, quad[1].Position),
                Vector2.Min(quad[2].Position, quad[3].Position)),
                high = Vector2.Max(Vector2.Max(quad[0].Position, quad[1].Position),
                    Vector2.Max(quad[2].Position, quad[3].Position));
            read += 4;
            if (low.X >= clip.Right || high.X <= clip.Left || low.Y >= clip.Top || high.Y <= clip.Bottom) continue;
            if (low.X >= clip.Left && high.X <= clip.Right && low.Y >= clip.Bottom && high.Y <= clip.Top &&
                !limit.Bends(low, high))
            {
                if (_count + 4 > _vertices.Length) Array.Resize(ref _vertices, _vertices.Length * 2);
                quad.CopyTo(_vertices.AsSpan(_count, 4));
                _count += 4;
                continue;
            }
            quad.CopyTo(_cutFrom);
            if (rest == null)
            {
                // Cutting can make more vertices than it takes: the unread ones must be safe.
                var left = end - read;
                if (_spare.Length < left) _spare = new Vertex[Math.Max(left, _spare.Length * 2)];
                Array.Copy(_vertices, read, _spare, 0, left);
                (rest, offset) = (_spare, read);
            }
            var count = Cut(4, [new(1, 0, -clip.Left), new(-1, 0, clip.Right), new(0, 1, -clip.Bottom),
                new(0, -1, clip.Top)]);
            if (limit.Bends(low, high)) count = CutCorners(count, limit);
            Emit(count);
        }
    }

    Vertex[] _spare = new Vertex[256];

    /// <summary>
    /// Keeps of all quads since <paramref name="first"/> the part of a disc that a hand sweeps from the top, 0 to 1 of
    /// a turn.
    /// </summary>
    internal void Sweep(int first, Vector2 centre, float part, bool back)
    {
        if (part >= 1) return;
        centre = Vector2.Transform(centre, Transform);
        var count = _count - first;
        if (_spare.Length < count) _spare = new Vertex[Math.Max(count, _spare.Length * 2)];
        Array.Copy(_vertices, first, _spare, 0, count);
        _count = first;
        // A wedge of more than half a turn has a hollow corner: it is cut as two.
        for (var from = 0f; from < part; from += 0.5f)
        {
            Vector3 a = Side(from, 1), b = Side(MathF.Min(part, from + 0.5f), -1);
            for (var i = 0; i < count; i += 4)
            {
                _spare.AsSpan(i, 4).CopyTo(_cutFrom);
                Emit(Cut(4, [a, b]));
            }
        }

        Vector3 Side(float turn, float sign)
        {
            var (sin, cos) = MathF.SinCos((back ? -turn : turn) * MathF.Tau);
            var way = Vector2.TransformNormal(new(sin, cos), Transform);
            var across = new Vector2(way.Y, -way.X) * (back ? -sign : sign);
            return new(across, -Vector2.Dot(across, centre));
        }
    }

    internal int Written => _count;

    /// <summary>Cuts the polygon at hand by lines; of each, the side where x·nx + y·ny + d is positive stays.</summary>
    int Cut(int count, ReadOnlySpan<Vector3> lines)
    {
        foreach (var line in lines)
        {
            var made = 0;
            for (var i = 0; i < count; i++)
            {
                ref var a = ref _cutFrom[i];
                ref var b = ref _cutFrom[(i + 1) % count];
                float da = a.Position.X * line.X + a.Position.Y * line.Y + line.Z,
                    db = b.Position.X * line.X + b.Position.Y * line.Y + line.Z;
                if (da >= 0) _cutTo[made++] = a;
                if (da >= 0 != db >= 0) _cutTo[made++] = Between(a, b, da / (da - db));
            }
            Array.Copy(_cutTo, _cutFrom, made);
            count = made;
            if (count == 0) break;
        }
        return count;
    }

    /// <summary>Rounds the corners off, by a few lines along each.</summary>
    int CutCorners(int count, in Limit limit)
    {
        Span<Vector3> lines = stackalloc Vector3[Bends * 4];
        var (box, radius) = (limit.Round, limit.Radius);
        for (var i = 0; i < lines.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / lines.Length);
            var centre = new Vector2(cos > 0 ? box.Right - radius : box.Left + radius,
                sin > 0 ? box.Top - radius : box.Bottom + radius);
            lines[i] = new(-cos, -sin, centre.X * cos + centre.Y * sin + radius);
        }
        return count == 0 ? 0 : Cut(count, lines);
    }

    internal static Vertex Between(in Vertex a, in Vertex b, float t)
    {
        var colour = 0u;
        for (var shift = 0; shift < 32; shift += 8)
        {
            float from = a.Colour >> shift & 255, to = b.Colour >> shift & 255;
            colour |= (uint)(from + (to - from) * t + 0.5f) << shift;
        }
        return a with { Position = Vector2.Lerp(a.Position, b.Position, t), Uv = Vector2.Lerp(a.Uv, b.Uv, t),
            Colour = colour };
    }

    void Emit(int corners)
    {
        if (_count + 64 > _vertices.Length) Array.Resize(ref _vertices, _vertices.Length * 2);
        for (var i = 1; i + 1 < corners; i += 2)
        {
            _vertices[_count++] = _cutFrom[0];
            _vertices[_count++] = _cutFrom[i];
            _vertices[_count++] = _cutFrom[i + 1];
            _vertices[_count++] = _cutFrom[Math.Min(i + 2, corners - 1)];
        }
    }
}
