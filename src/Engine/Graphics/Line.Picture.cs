using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

public partial class Line
{
    /// <summary>
    /// The length of a picture's half at either end, and its height as so many times the line's width.
    /// </summary>
    const float CapLength = 24, Broad = 2.6f;

    /// <summary>
    /// In place of the plain look: its halves cap the line, and its middle is drawn out between them.
    /// </summary>
    [Set] public string Picture { get; set; } = "";

    /// <summary>
    /// Above 0 the picture lies on the plain line instead, repeated, and runs along it: pixels a second.
    /// </summary>
    [Set] public float Scroll { get; set; }

    void DrawPicture(Painter painter, Picture picture)
    {
        var height = Width * Broad;
        var size = new Vector2(height * picture.Size.X / picture.Size.Y, height);
        if (painter.Place(picture, new(default, size), out var box) is not { } slot) return;
        // A painted picture has a rim around it, which isn't part of the line.
        var rim = (Vector2.One - size / box.Size) / 2;
        Vector2 origin = slot.Uv + slot.UvSize * rim, span = slot.UvSize * (Vector2.One - 2 * rim);
        var colour = Colour.White.WithAlpha(Colour.A).Packed;
        var whole = 0f;
        for (var i = 1; i < _way.Count; i++) whole += Vector2.Distance(_way[i - 1], _way[i]);
        if (Scroll > 0)
        {
            for (var at = (float)(Stage.Clock.Time * Scroll % size.X) - size.X; at < whole; at += size.X)
                Stretch(at, at + size.X, 0, 1);
            return;
        }
        var cap = MathF.Min(CapLength, whole / 2);
        Stretch(0, cap, 0, 0.5f);
        Stretch(cap, whole - cap, 0.5f, 0.5f);
        Stretch(whole - cap, whole, 0.5f, 1);

        // Lays the picture's columns from left to right between two lengths of the way.
        void Stretch(float from, float to, float left, float right)
        {
            var start = 0f;
            for (var i = 0; i + 1 < _way.Count && start < to; i++)
            {
                var length = Vector2.Distance(_way[i], _way[i + 1]);
                float a = MathF.Max(from, start), b = MathF.Min(to, start + length);
                if (a < b)
                {
                    var quad = painter.Take(slot.Page, 1);
                    (quad[0], quad[1], quad[2], quad[3]) = (Corner(a, 1), Corner(b, 1), Corner(b, -1), Corner(a, -1));
                    painter.Finish(4);
                }
                start += length;

                Vertex Corner(float at, float side)
                {
                    var part = (at - start) / length;
                    var across = Vector2.Lerp(Side(i), Side(i + 1), part) * (side * height / 2);
                    var column = float.Lerp(left, right, (at - from) / (to - from));
                    return new()
                    {
                        Position = Vector2.Lerp(_way[i], _way[i + 1], part) + across,
                        Uv = origin + span * new Vector2(column, (1 - side) / 2),
                        Colour = colour,
                    };
                }
            }
        }
    }
}
