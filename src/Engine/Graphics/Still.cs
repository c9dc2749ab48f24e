using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// Promises that nothing below its node changes: that is drawn once, and its quads are repeated for as long as the node
/// keeps its place, size and tint. Whoever changes something below all the same calls <see cref="Refresh"/>.
/// </summary>
public sealed class Still : Visual
{
    readonly List<Batch> _runs = [];
    Vertex[] _vertices = [];
    Sight _sight;

    /// <summary>All from outside that decides what the quads are.</summary>
    internal readonly record struct Sight(Matrix3x2 World, Vector2 Size, Colour Tint, bool Gray, int Atlas,
        float Density);

    public void Refresh() => _sight = default;

    internal bool Repeat(Painter painter, in Sight sight)
    {
        if (sight != _sight) return false;
        foreach (var run in _runs) painter.Repeat(run.Page, _vertices.AsSpan(run.First * 4, run.Count * 4));
        return true;
    }

    /// <summary>Keeps what was drawn since the vertex <paramref name="first"/>.</summary>
    internal void Keep(Painter painter, in Sight sight, int first)
    {
        painter.CopySince(first, ref _vertices, _runs);
        _sight = sight;
    }
}
