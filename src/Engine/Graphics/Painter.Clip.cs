using System.Numerics;

namespace Engine.Graphics;

/// <remarks>Clipping cuts the quads themselves, so a clipped list costs no drawing calls of its own.</remarks>
public sealed partial class Painter
{
    readonly Vertex[] _cutFrom = new Vertex[12], _cutTo = new Vertex[12];

    void Clip(Area clip, int vertices)
    {
        // What lies whole inside stays in place; the first quad that must be cut moves the rest aside.
        int read = _count, end = _count + vertices;
        Vertex[]? rest = null;
        var offset = 0;
        while (read < end)
        {
            var quad = (rest ?? _vertices).AsSpan(read - offset, 4);
            Vector2 low = Vector2.Min(Vector2.Min(quad[0].Position, quad[1].Position), Vector2.Min(quad[2].Position, quad[3].Position)),
                high = Vector2.Max(Vector2.Max(quad[0].Position, quad[1].Position), Vector2.Max(quad[2].Position, quad[3].Position));
            read += 4;
            if (low.X >= clip.Right || high.X <= clip.Left || low.Y >= clip.Top || high.Y <= clip.Bottom) continue;
            if (low.X >= clip.Left && high.X <= clip.Right && low.Y >= clip.Bottom && high.Y <= clip.Top)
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
            Emit(Cut(clip));
        }
    }

    Vertex[] _spare = new Vertex[256];

    int Cut(Area clip)
    {
        var count = 4;
        for (var side = 0; side < 4 && count > 0; side++)
        {
            var made = 0;
            for (var i = 0; i < count; i++)
            {
                ref var a = ref _cutFrom[i];
                ref var b = ref _cutFrom[(i + 1) % count];
                float da = Inside(a.Position, clip, side), db = Inside(b.Position, clip, side);
                if (da >= 0) _cutTo[made++] = a;
                if (da >= 0 != db >= 0) _cutTo[made++] = Between(a, b, da / (da - db));
            }
            Array.Copy(_cutTo, _cutFrom, made);
            count = made;
        }
        return count;
    }

    static float Inside(Vector2 at, Area clip, int side) => side switch
    {
        0 => at.X - clip.Left,
        1 => clip.Right - at.X,
        2 => at.Y - clip.Bottom,
        _ => clip.Top - at.Y,
    };

    static Vertex Between(in Vertex a, in Vertex b, float t)
    {
        var colour = 0u;
        for (var shift = 0; shift < 32; shift += 8)
        {
            float from = a.Colour >> shift & 255, to = b.Colour >> shift & 255;
            colour |= (uint)(from + (to - from) * t + 0.5f) << shift;
        }
        return a with { Position = Vector2.Lerp(a.Position, b.Position, t), Uv = Vector2.Lerp(a.Uv, b.Uv, t), Colour = colour };
    }

    void Emit(int corners)
    {
        if (_count + 16 > _vertices.Length) Array.Resize(ref _vertices, _vertices.Length * 2);
        for (var i = 1; i + 1 < corners; i += 2)
        {
            _vertices[_count++] = _cutFrom[0];
            _vertices[_count++] = _cutFrom[i];
            _vertices[_count++] = _cutFrom[i + 1];
            _vertices[_count++] = _cutFrom[Math.Min(i + 2, corners - 1)];
        }
    }
}
