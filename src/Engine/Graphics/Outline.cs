using System.Collections.Concurrent;
using System.Numerics;

namespace Engine.Graphics;

/// <summary>A line around a picture: how far it reaches out from the picture's edge, and its colour.</summary>
readonly record struct Outline(float Reach, Paint Paint)
{
    const int Directions = 32;

    static readonly ConcurrentDictionary<string, Outline[]> Known = new();

    /// <summary>"4/FFFFFF;6/deep", the innermost first.</summary>
    public static Outline[] Parse(string text) => text.Length == 0 ? [] : Known.GetOrAdd(text, static lines =>
    [
        .. lines.Split(';').Select(line => line.Split('/') is [var reach, var paint]
            ? new Outline(Numbers.Parse(reach), Paint.Parse(paint))
            : throw new FormatException($"'{line}' is no width, a slash and a colour")),
    ]);

    /// <summary>A picture's shape in white, grown by so many pixels; the map grows by as many on every side.</summary>
    public static PixelMap Around(PixelMap map, int reach)
    {
        int width = map.Width + 2 * reach, height = map.Height + 2 * reach;
        var pixels = new uint[width * height];
        // An inner round fills what the outer one leaves open beside thin strokes.
        var shifts = new HashSet<(int X, int Y)>();
        for (var i = 0; i < Directions; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
            shifts.Add(((int)MathF.Round(sin * reach), (int)MathF.Round(cos * reach)));
            if (i % 4 == 0) shifts.Add(((int)(sin * reach / 2), (int)(cos * reach / 2)));
        }
        var white = new uint[map.Width];
        for (var row = 0; row < map.Height; row++)
        {
            for (var x = 0; x < white.Length; x++) white[x] = (map.Pixels[row * map.Width + x] >> 24) * 0x01010101u;
            foreach (var (x, y) in shifts)
                Raise(pixels.AsSpan((row + reach + y) * width + reach + x, map.Width), white);
        }
        return new(width, height, pixels);
    }

    static void Raise(Span<uint> row, ReadOnlySpan<uint> to)
    {
        var i = 0;
        for (; i + Vector<uint>.Count <= row.Length; i += Vector<uint>.Count)
            Vector.Max(new Vector<uint>(row[i..]), new Vector<uint>(to[i..])).CopyTo(row[i..]);
        for (; i < row.Length; i++) row[i] = Math.Max(row[i], to[i]);
    }
}
