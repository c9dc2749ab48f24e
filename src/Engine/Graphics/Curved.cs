using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>
/// A graphic along a curve through points. Its mesh is made once, in pieces, and only the pieces in sight are drawn.
/// </summary>
public abstract class Curved : Graphic
{
    const int PieceQuads = 48;

    /// <summary>How far the straight steps may stray from the curve, in pixels.</summary>
    const float Stray = 0.25f;

    Vertex[] _mesh = [];
    Area[] _pieces = [];
    Area _whole;
    Made? _made;

    protected Curved() => Touch = false;

    /// <summary>
    /// From the node's upper left corner, y down. A doubled point is a corner. To change one, set all anew.
    /// </summary>
    [Set] public Vector2[] Points { get; set; } = [];

    /// <summary>Off, the points are joined by straight lines.</summary>
    [Set] public bool Round { get; set; } = true;

    /// <summary>The width of the soft edge.</summary>
    [Set] public float Blur { get; set; }

    /// <summary>Draws it that much lower, as a shadow or a bank under the same outline.</summary>
    [Set] public float Drop { get; set; }

    readonly record struct Made(Vector2[] Points, bool Round, float Soft);

    /// <summary>From the space of the mesh, whose origin is the node's upper left corner, to the node's.</summary>
    protected Vector2 Origin => new(Area.Left, Area.Top - Drop);

    /// <summary>Multiplies the mesh's own colours.</summary>
    protected virtual Colour MeshTint => Colour;

    /// <summary>Has the mesh made anew if a value that it depends on differs from the one it was made with.</summary>
    protected void Depends<T>(ref T known, T now) where T : IEquatable<T>
    {
        if (!known.Equals(now)) (known, _made) = (now, null);
    }

    /// <summary>Calls <see cref="Depends"/> for the values of the derived class.</summary>
    protected abstract void Review();

    /// <summary>Adds the quads; edges fade over <paramref name="soft"/> pixels.</summary>
    protected abstract void Make(List<Vertex> mesh, float soft);

    protected internal sealed override void Draw(Painter painter)
    {
        Review();
        var wanted = new Made(Points, Round,
            MathF.Max(Blur, 1.1f / MathF.Max(0.5f, MathF.Round(painter.Density * 2) / 2)));
        if (_made != wanted) Remake(wanted, painter.Atlas.White);
        var own = painter.Transform;
        painter.Transform = Matrix3x2.CreateTranslation(Origin) * own;
        if (painter.Sees(_whole))
            for (var i = 0; i < _pieces.Length; i++)
                if (painter.Sees(_pieces[i])) painter.Mesh(painter.Page, Piece(i), MeshTint);
        painter.Transform = own;
    }

    ReadOnlySpan<Vertex> Piece(int index)
    {
        var first = index * PieceQuads * 4;
        return _mesh.AsSpan(first, Math.Min(PieceQuads * 4, _mesh.Length - first));
    }

    void Remake(Made wanted, Vector2 white)
    {
        var mesh = new List<Vertex>();
        Make(mesh, wanted.Soft);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(mesh)) vertex.Uv = white;
        (_mesh, _made) = ([.. mesh], wanted);
        _whole = Bounds(_mesh);
        _pieces = new Area[(_mesh.Length / 4 + PieceQuads - 1) / PieceQuads];
        for (var i = 0; i < _pieces.Length; i++) _pieces[i] = Bounds(Piece(i));
    }

    static Area Bounds(ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.IsEmpty) return default;
        Vector2 low = vertices[0].Position, high = low;
        foreach (var vertex in vertices)
            (low, high) = (Vector2.Min(low, vertex.Position), Vector2.Max(high, vertex.Position));
        return new(low, high - low);
    }

    /// <summary>The Catmull-Rom curve through the points as short straight steps, y up, no two of them alike.</summary>
    protected List<Vector2> Trace(bool closed)
    {
        var (way, count) = (new List<Vector2>(), Points.Length);
        if (count == 0) return way;
        for (var i = 0; i < (closed ? count : count - 1); i++)
        {
            Vector2 before = Point(i - 1), from = Point(i), to = Point(i + 1), after = Point(i + 2), chord = to - from;
            Add(from);
            if (!Round || from == to) continue;
            Vector2 leave = before == from ? chord : (to - before) / 2,
                arrive = to == after ? chord : (after - from) / 2;
            Vector2 square = 3 * chord - 2 * leave - arrive, cube = leave + arrive - 2 * chord;
            var bend = 2 * MathF.Max(square.Length(), (square + 3 * cube).Length());
            var steps = (int)MathF.Ceiling(MathF.Sqrt(bend / (8 * Stray)));
            for (var step = 1; step < steps; step++)
            {
                var t = (float)step / steps;
                Add(from + t * (leave + t * (square + t * cube)));
            }
        }
        if (!closed) Add(Point(count - 1));
        else if (way.Count > 1 && Near(way[0], way[^1])) way.RemoveAt(way.Count - 1);
        return way;

        Vector2 Point(int i) => Points[closed ? (i + count) % count : Math.Clamp(i, 0, count - 1)] * new Vector2(1, -1);

        void Add(Vector2 point)
        {
            if (way.Count == 0 || !Near(way[^1], point)) way.Add(point);
        }
    }

    protected static bool Near(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 0.04f;

    /// <summary>
    /// To the right of the way at one of its points; at a bend it is longer, so that edges stay parallel.
    /// </summary>
    protected static Vector2 Side(List<Vector2> way, int at, bool closed)
    {
        var sum = Across(at - 1) + Across(at);
        return sum * (2 / MathF.Max(0.8f, sum.LengthSquared()));

        Vector2 Across(int step)
        {
            step = closed ? (step + way.Count) % way.Count : Math.Clamp(step, 0, way.Count - 2);
            var along = way[(step + 1) % way.Count] - way[step];
            return new Vector2(along.Y, -along.X) / MathF.Max(along.Length(), 0.001f);
        }
    }

    protected static Vertex Corner(Vector2 at, uint colour = uint.MaxValue) => new() { Position = at, Colour = colour };
}
