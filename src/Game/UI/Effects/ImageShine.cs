using Engine.Graphics;

namespace Game.UI.Effects;

/// <summary>A gleam that runs across its node now and then, as over gold.</summary>
public sealed class ImageShine : Graphic
{
    public ImageShine() => (Touch, Look, Colour) = (false, Look.Add, new Colour(1, 1, 1, 0.5f));

    /// <summary>Seconds between two runs, and those that a run takes.</summary>
    public float delayTime = 3, time = 0.9f;

    /// <summary>Width of the gleam, as a part of the node's height.</summary>
    public float width = 0.8f;

    /// <summary>How far its top leans to the right, in the same measure.</summary>
    public float lean = 0.4f;

    /// <summary>Of the node's rounded corners; a pill takes any large number.</summary>
    public float radius = 24;

    /// <summary>Seconds by which it runs later than others.</summary>
    public float startDelay;

    protected override void Draw(Painter painter)
    {
        var part = (float)((Stage.Clock.Time - startDelay) % (delayTime + time)) / time;
        if (part is <= 0 or >= 1) return;
        var area = Area;
        float half = area.Height * width / 2, tilt = area.Height * lean / 2;
        var way = area.Width + 2 * (half + tilt);
        var middle = area.Left - half - tilt + way * part;
        uint light = Colour.Packed, clear = 0;
        painter.PushClip(area, radius);
        Band(-half, clear, 0, light);
        Band(0, light, half, clear);
        painter.PopClip();

        void Band(float from, uint colourFrom, float to, uint colourTo) => painter.Quad(
            new(middle + from + tilt, area.Top), new(middle + to + tilt, area.Top),
            new(middle + to - tilt, area.Bottom), new(middle + from - tilt, area.Bottom), colourFrom, colourTo,
                colourTo, colourFrom);
    }
}
