using System.Numerics;

namespace Engine.Layout;

/// <summary>The shapes that screens are corrected for, width by height.</summary>
public enum ScreenShape { Wide16x9, Tablet4x3, Long2436x1125, Long18x9, Wide16x10 }

/// <summary>How the stage lies in a window: 1280 × 720 is always whole, and more is seen where the window's shape leaves room.</summary>
public readonly record struct ScreenFit(Vector2 Window, Vector2 Stage, float Scale)
{
    public static readonly Vector2 Reference = new(1280, 720);

    /// <param name="window">In device pixels.</param>
    public static ScreenFit For(Vector2 window)
    {
        window = Vector2.Max(window, Vector2.One);
        var scale = MathF.Min(window.X / Reference.X, window.Y / Reference.Y);
        return new(window, window / scale, scale);
    }

    /// <summary>From device pixels, y down, to the stage.</summary>
    public Vector2 ToStage(Vector2 pixel) => new((pixel.X - Window.X / 2) / Scale, (Window.Y / 2 - pixel.Y) / Scale);

    public Vector2 ToWindow(Vector2 stage) => new(stage.X * Scale + Window.X / 2, Window.Y / 2 - stage.Y * Scale);

    /// <summary>The nearest shape by ratio; the first of two equally near ones.</summary>
    public static ScreenShape ShapeOf(Vector2 size)
    {
        var (best, nearest) = (ScreenShape.Wide16x9, 0f);
        foreach (var (shape, width, height) in Shapes)
        {
            var ratio = width / height / (size.X / size.Y);
            var near = ratio <= 1 ? ratio : 1 / ratio;
            if (near > nearest) (best, nearest) = (shape, near);
        }
        return best;
    }

    static readonly (ScreenShape, float, float)[] Shapes =
    [
        (ScreenShape.Wide16x9, 16, 9), (ScreenShape.Tablet4x3, 4, 3), (ScreenShape.Long2436x1125, 2436, 1125),
        (ScreenShape.Wide16x10, 16, 10), (ScreenShape.Long18x9, 18, 9),
    ];
}
