using Engine.Objects;

namespace Engine.Graphics;

/// <summary>A title's plate with two swallow tails behind it. The node is the plate.</summary>
public sealed class Ribbon : Graphic
{
    [Set] public string Style { get; set; } = "plate";

    [Set] public string Palette { get; set; } = "";

    /// <summary>How far the tails reach beyond the plate.</summary>
    [Set] public float Tail { get; set; } = 44;

    protected internal override void Draw(Painter painter)
    {
        var styles = Styles.Game;
        var palette = styles.Palette(Palette);
        var area = Area;
        float tail = Tail + 2, width = tail + 32, drop = 16, height = area.Height - 3;
        if (styles.Shape("tailLeft") is { } left)
            painter.Shape(left, palette, new(area.Left - tail, area.Top - drop - height, width, height), Colour);
        if (styles.Shape("tailRight") is { } right)
            painter.Shape(right, palette, new(area.Right + tail - width, area.Top - drop - height, width, height),
                Colour);
        if (styles.Shape(Style) is { } plate) painter.Shape(plate, palette, area, Colour);
    }
}
