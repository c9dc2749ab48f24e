using System.Numerics;

namespace Engine.Layout;

/// <summary>
/// How the stage lies in a window: 1280 × 720 is always whole, and more is seen where the window's shape leaves room.
/// In windows higher than 4:3 or much wider than 2:1 the rest stays black.
/// </summary>
/// <param name="Corner">Upper left corner of the visible part, in device pixels of the window, as
/// <paramref name="View"/> is.</param>
/// <param name="Stage">How much of the stage is seen, around its middle.</param>
public readonly record struct ScreenFit(Vector2 Corner, Vector2 View, Vector2 Stage)
{
    public static readonly Vector2 Reference = new(1280, 720);

    static readonly Vector2 Most = new(1560, 960);

    /// <param name="window">In device pixels.</param>
    public static ScreenFit For(Vector2 window)
    {
        window = Vector2.Max(window, Vector2.One);
        var scale = MathF.Min(window.X / Reference.X, window.Y / Reference.Y);
        var most = Most * scale;
        var view = Vector2.Min(window, new(MathF.Round(most.X), MathF.Round(most.Y)));
        var corner = (window - view) / 2;
        return new(new(MathF.Floor(corner.X), MathF.Floor(corner.Y)), view, view / scale);
    }

    /// <summary>The size of a new window: it leaves room for the screen's bars and its own frame.</summary>
    /// <param name="scale">How much larger than its pixels the screen's user wants things.</param>
    public static Vector2 WindowOn(Vector2 screen, float scale)
    {
        var most = new Vector2(0.9f, 0.86f) * screen / Reference;
        var size = Reference * MathF.Min(MathF.Max(scale, 1), MathF.Min(most.X, most.Y));
        return new(MathF.Floor(size.X), MathF.Floor(size.Y));
    }

    /// <summary>Device pixels for one of the stage.</summary>
    public float Scale => View.X / Stage.X;

    /// <summary>From device pixels, y down, to the stage.</summary>
    public Vector2 ToStage(Vector2 pixel) => ((pixel - Corner) / View - new Vector2(0.5f)) * Stage * new Vector2(1, -1);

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
