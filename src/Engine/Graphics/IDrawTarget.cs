using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>
/// Where a finished frame goes. Everything is a quad of four vertices (in turn around its edge) on one of the atlas
/// pages.
/// </summary>
public interface IDrawTarget
{
    /// <summary>Makes an empty square page, or clears one that exists.</summary>
    void MakePage(int page, int size);

    /// <summary>
    /// How high pages are to be filled. Low ones cost less memory, and the game halts less while one is made.
    /// </summary>
    int PageHeight(int size) => size;

    /// <summary>Nothing is drawn from this page until it is made again: its memory may go.</summary>
    void DropPage(int page)
    {
    }

    /// <summary>Fills a part of a page, rows from the top, pixels R, G, B, A with the alpha multiplied in.</summary>
    void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels);

    /// <param name="vertices">Positions on the stage: y up, 0, 0 in the middle.</param>
    /// <param name="batches">Runs of quads that share a page, in drawing order.</param>
    /// <param name="size">The part of the stage that fills the view.</param>
    void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size);
}

/// <summary>
/// Quads <paramref name="First"/> to <paramref name="First"/> + <paramref name="Count"/> lie on one page.
/// </summary>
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
