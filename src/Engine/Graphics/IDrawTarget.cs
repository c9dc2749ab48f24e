using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>
/// Where a finished frame goes. Everything is a quad of four vertices (in turn around its edge) on one of the atlas pages.
/// </summary>
public interface IDrawTarget
{
    /// <summary>Makes an empty square page, or clears one that exists.</summary>
    void MakePage(int page, int size);

    /// <summary>Fills a part of a page, rows from the top, pixels R, G, B, A with the alpha multiplied in.</summary>
    void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels);

    /// <param name="vertices">Positions on the stage: y up, 0, 0 in the middle.</param>
    /// <param name="batches">Runs of quads that share a page, in drawing order.</param>
    /// <param name="size">The part of the stage that fills the view.</param>
    void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size);
}

/// <summary>Quads <paramref name="First"/> to <paramref name="First"/> + <paramref name="Count"/> lie on one page.</summary>
public readonly record struct Batch(int Page, int First, int Count);

/// <summary>The one vertex format: pictures, shapes and text differ only in their last fields.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public const int Bytes = 32;

    public Vector2 Position;
    public Vector2 Uv;

    /// <summary>R, G, B, A with the alpha multiplied in. An alpha of 0 with colour left adds light.</summary>
    public uint Colour;

    /// <summary>See <see cref="Effects"/>.</summary>
    public uint Effect;

    /// <summary>For distance fields: the value that counts as the edge, and how steeply cover rises there.</summary>
    public float Edge, Sharp;
}

/// <summary>Four bytes, each from 0 (off) to 255.</summary>
public static class Effects
{
    /// <summary>The page holds distances in its alpha, not a picture.</summary>
    public const uint Field = 0x000000FF;

    /// <summary>Colours turn to grays.</summary>
    public const uint Gray = 0x0000FF00;

    /// <summary>Only the picture's shape counts; the colour is the vertex's own.</summary>
    public const uint Flat = 0x00FF0000;
}

/// <summary>Draws nothing: for a game that runs without a window.</summary>
public sealed class NoTarget : IDrawTarget
{
    public void MakePage(int page, int size) { }
    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) { }
    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size) { }
}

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
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (var i = quad * 4; i < quad * 4 + 4; i++)
        {
            low = Vector2.Min(low, Vertices[i].Position);
            high = Vector2.Max(high, Vertices[i].Position);
        }
        return new(low, high - low);
    }

    public void MakePage(int page, int size) => Pages = Math.Max(Pages, page + 1);
    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) { }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size) =>
        (Vertices, Batches) = (vertices.ToArray(), batches.ToArray());
}
