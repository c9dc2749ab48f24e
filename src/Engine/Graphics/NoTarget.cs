using System.Numerics;

namespace Engine.Graphics;

/// <summary>Draws nothing: for a game that runs without a window.</summary>
public sealed class NoTarget : IDrawTarget
{
    public void MakePage(int page, int size) { }
    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) { }
    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size) { }
}
