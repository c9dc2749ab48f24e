/*
 * Stands in for a drawing target without drawing: Draw replaces the stored vertices and batches
 * with copies of those it gets, and Bounds and Quads read them.
 */
using System.Numerics;

namespace Engine.Graphics;

/// <summary>Keeps the last frame for a test to look at.</summary>
public sealed class RecordingTarget : IDrawTarget
{
    public Vertex[] Vertices { get; private set; } = [];
    public Batch[] Batches { get; private set; } = [];
    public int Pages { get; private set; }

    public int Quads => Vertices.Length / 4;

    /// <summary>The rectangle around a quad.</summary>
    public Area Bounds(int quad)
    {
        // Starts inside out, so the first corner sets both ends. Positions are in the units given
        // to Draw.
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (var i = quad * 4; i < quad * 4 + 4; i++)
        {
            low = Vector2.Min(low, Vertices[i].Position);
            high = Vector2.Max(high, Vertices[i].Position);
        }
        return new(low, high - low);
    }

    /// <summary>
    /// The highest page number seen plus one; making a page again doesn't raise it.
    /// </summary>
    public void MakePage(int page, int size) => Pages = Math.Max(Pages, page + 1);
    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) { }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size) =>
        (Vertices, Batches) = (vertices.ToArray(), batches.ToArray());
}
