using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>A slanted band of light within the outline of a picture that fills the node.</summary>
public sealed class Gleam : Graphic
{
    const int Rows = 10;
    const float Half = 0.2f, Slant = 0.5f;

    public Gleam() => (Touch, Look, Colour) = (false, Look.Add, new(0xFFF6D8, 0.55f));

    [Set] public string Picture { get; set; } = "";

    /// <summary>How far it has crossed from the left; at 0 and 1 nothing shows.</summary>
    [Set] public float At { get; set; }

    protected internal override void Draw(Painter painter)
    {
        if (At is <= 0 or >= 1 || Pictures.Find(Picture) is not { } picture) return;
        if (painter.Place(picture, Area, out var box) is not { } slot) return;
        var foot = -Half - Slant + At * (1 + 2 * Half + Slant);
        // In rows, so that cutting the band at the picture's sides hardly bends it.
        var quads = painter.Take(slot.Page, Rows * 2);
        for (var i = 0; i < Rows * 2; i++)
        {
            float low = (float)(i / 2) / Rows, high = low + 1f / Rows, left = i % 2 == 0 ? -Half : 0;
            quads[i * 4] = Corner(left, high);
            quads[i * 4 + 1] = Corner(left + Half, high);
            quads[i * 4 + 2] = Corner(left + Half, low);
            quads[i * 4 + 3] = Corner(left, low);
        }
        painter.Finish(Rows * 8);

        Vertex Corner(float aside, float y)
        {
            var middle = foot + Slant * y;
            var x = Math.Clamp(middle + aside, 0, 1);
            return new()
            {
                Position = box.Corner + box.Size * new Vector2(x, y),
                Uv = slot.Uv + slot.UvSize * new Vector2(x, 1 - y),
                Colour = Colour.WithAlpha(Colour.A * (1 - MathF.Abs(x - middle) / Half)).Packed,
                Effect = Effects.Flat,
            };
        }
    }
}
