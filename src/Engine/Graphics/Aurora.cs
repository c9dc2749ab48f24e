/*
 * Draws a curtain of light as strips side by side, each of three quads stacked between two
 * columns. Column works out heights and colours at one x from the clock, the seed, noise and
 * sines. Each strip's right column becomes the next one's left, so no gaps open.
 */
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>A waving curtain of added light, of its colour at the foot and <see cref="High"/> above.</summary>
public sealed class Aurora : Scattered
{
    const float Fold = 12, Hem = 14;

    public Aurora() => Look = Look.Add;

    [Set] public Colour High { get; set; } = Colour.White;

    protected internal override void Draw(Painter painter)
    {
        var (area, time) = (Area, (float)Stage.Clock.Time * 0.1f);
        var a = Column(area.Left);
        // The last strip may pass the right edge by less than one Fold: a width of 100 gives nine
        // strips, 108 wide.
        for (var x = area.Left; x < area.Right; x += Fold)
        {
            var next = x + Fold;
            var b = Column(next);
            painter.Quad(new(x, a.Foot), new(next, b.Foot), new(next, b.Foot - Hem), new(x, a.Foot - Hem), a.Below,
                b.Below, 0, 0);
            painter.Quad(new(x, a.Waist), new(next, b.Waist), new(next, b.Foot), new(x, a.Foot), a.Above, b.Above,
                b.Below, a.Below);
            painter.Quad(new(x, a.Top), new(next, b.Top), new(next, b.Waist), new(x, a.Waist), 0, 0, b.Above, a.Above);
            a = b;
        }

        (float Foot, float Waist, float Top, uint Below, uint Above) Column(float x)
        {
            var power = 0.7f + 0.3f * Noise.Soft(x / 26, Seed + time);
            // Between -0.05 and 0.55, so the foot can dip just below the area; only the first sine
            // moves with time.
            var wave = 0.25f + 0.22f * MathF.Sin(x / 130 + Seed + time) + 0.08f * MathF.Sin(x / 53 + Seed * 2);
            float foot = area.Bottom + area.Height * wave, height = area.Height * 0.75f * power;
            return (foot, foot + height * 0.4f, foot + height,
                Colour.WithAlpha(Colour.A * power).Packed, High.WithAlpha(High.A * power).Packed);
        }
    }
}
