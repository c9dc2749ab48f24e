using System.Numerics;
using Engine.Graphics;

namespace Game.UI.Effects;

/// <summary>A gleam that runs over a picture within its outline. It lies on a child of the image.</summary>
public sealed class ImageShineController : Cloth
{
    public ImageShineController() => (Flat, Look, Colour) = (true, Look.Add, new Colour(1, 1, 1, 0.7f));

    /// <summary>Seconds between two runs, and those that a run takes. Without a time, a clip moves <see cref="Percent"/>.</summary>
    public float delayTime = 3, time = 0.9f;

    /// <summary>How far it has come, 0 to 1.</summary>
    public float Percent;

    /// <summary>Degrees between the gleam and the lower edge.</summary>
    public float Angel = 75;

    /// <summary>As a part of the picture.</summary>
    public float Width = 0.4f;

    Image? Below => Node.Parent?.Get<Image>();

    protected override bool Even => false;

    protected override Area Spread
    {
        get
        {
            if (Below is not { KeepAspect: true, PreferredSize: { X: > 0 } size }) return Area;
            size *= MathF.Min(Area.Width / size.X, Area.Height / size.Y);
            return new(Area.Centre - size / 2, size);
        }
    }

    protected override Colour ColourAt(Vector2 part)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Angel));
        var middle = (Percent - 0.5f) * (Math.Abs(sin) + Math.Abs(cos) + Width);
        var away = Math.Abs((part.X - 0.5f) * sin + (part.Y - 0.5f) * cos - middle);
        return Colour.WithAlpha(Colour.A * Math.Max(0, 1 - 2 * away / Width));
    }

    protected override void Draw(Painter painter)
    {
        if (time > 0) Percent = (float)(Stage.Clock.Time % (delayTime + time)) / time;
        if (Percent is <= 0 or >= 1 || Below is not { } image) return;
        Picture = image.Picture;
        base.Draw(painter);
    }
}
