using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// A picture's place on a page. It dies when the page is cleared; its owner then makes the picture anew.
/// </summary>
public sealed class Slot
{
    internal Slot(int page, int x, int y, int width, int height, float unit)
    {
        (Page, X, Y, Width, Height) = (page, x, y, width, height);
        Uv = new(x * unit, y * unit);
        UvSize = new(width * unit, height * unit);
    }

    public int Page { get; }
    public int X { get; }
    public int Y { get; }
    public int Width { get; }
    public int Height { get; }
    public Vector2 Uv { get; }
    public Vector2 UvSize { get; }
    public bool Alive { get; internal set; } = true;

    /// <summary>Its page will soon be given up; until then it can be drawn.</summary>
    public bool Leaving { get; internal set; }
}
