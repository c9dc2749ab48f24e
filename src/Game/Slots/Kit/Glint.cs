/*
 * Draws a spark whose place, size, turn and opacity all follow from the stage clock, so nothing is
 * kept between frames.
 */
using System.Numerics;
using Engine.Graphics;

namespace Game.Slots.Kit;

/// <summary>A spark that crosses its node every few seconds, as over a logo.</summary>
public sealed class Glint : Graphic
{
    const float Every = 6, Lasts = 1.1f, Largest = 46;

    public Glint() => Touch = false;

    protected override void Draw(Painter painter)
    {
        // Not above 0 for the first 4.9 of every 6 seconds, then rising towards 1: at 5.45 it is
        // 0.5, halfway across.
        var way = ((float)(Stage.Clock.Time % Every) - (Every - Lasts)) / Lasts;
        if (way <= 0 || Styles.Game.Shape("spark") is not { } spark) return;
        var (area, swell) = (Area, MathF.Sin(way * MathF.PI));
        var at = area.Corner + area.Size * new Vector2(0.15f + 0.7f * way, 0.5f + 0.1f * swell);
        // Scaling and turning come before the move, so the spark turns about its own centre.
        painter.Transform = Matrix3x2.CreateScale(0.6f + 0.4f * swell) * Matrix3x2.CreateRotation(way * -MathF.PI)
            * Matrix3x2.CreateTranslation(at) * painter.Transform;
        painter.Shape(spark, Palette.Default, new(new Vector2(-Largest / 2), new Vector2(Largest)),
            Colour.WithAlpha(swell));
    }
}
