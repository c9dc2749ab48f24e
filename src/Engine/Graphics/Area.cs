using System.Numerics;

namespace Engine.Graphics;

/// <summary>An upright rectangle, y up: its lower left corner and its size.</summary>
public readonly record struct Area(float Left, float Bottom, float Width, float Height)
{
    public Area(Vector2 corner, Vector2 size) : this(corner.X, corner.Y, size.X, size.Y) { }

    public float Right => Left + Width;
    public float Top => Bottom + Height;
    public Vector2 Corner => new(Left, Bottom);
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new(Left + Width / 2, Bottom + Height / 2);

    public bool Contains(Vector2 at) => at.X >= Left && at.X <= Right && at.Y >= Bottom && at.Y <= Top;

    /// <summary>Grown on every side, or shrunk by a negative margin.</summary>
    public Area Grow(float margin) => new(Left - margin, Bottom - margin, Width + 2 * margin, Height + 2 * margin);

    public Area Meet(Area other)
    {
        float left = MathF.Max(Left, other.Left), bottom = MathF.Max(Bottom, other.Bottom);
        return new(left, bottom, MathF.Max(0, MathF.Min(Right, other.Right) - left),
            MathF.Max(0, MathF.Min(Top, other.Top) - bottom));
    }
}
