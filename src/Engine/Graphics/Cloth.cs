using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>
/// A picture on a net of points, each with a colour of its own. So it can repeat and scroll, show through a mask, wave,
/// take running colours and dissolve, all without a shader. The net has up to a thousand quads: keep it for single
/// things.
/// </summary>
public sealed class Cloth : Graphic
{
    const int Cells = 28, MostTiles = 32;

    readonly List<float> _columns = [], _rows = [];
    (Vector2 Position, uint Colour)[] _points = [];
    (string Name, PixelMap? Map) _mask = ("", null);

    public Cloth() => Touch = false;

    [Set] public string Picture { get; set; } = "";

    /// <summary>Only the picture's shape, in the colours.</summary>
    [Set] public bool Flat { get; set; }

    /// <summary>How often the picture fits across and down.</summary>
    [Set] public Vector2 Tiling { get; set; } = Vector2.One;

    /// <summary>Pictures by which it is moved to the left and up, and by which it moves on in a second.</summary>
    [Set] public Vector2 Offset { get; set; }
    [Set] public Vector2 Scroll { get; set; }

    /// <summary>It shows only where this picture covers; the edge is soft.</summary>
    [Set] public string Through { get; set; } = "";
    [Set] public Vector2 ThroughOffset { get; set; }

    /// <summary>How far it waves, as a part of its size, and how fast.</summary>
    [Set] public float Wave { get; set; }
    [Set] public float WaveSpeed { get; set; } = 1;

    /// <summary>Hills across it, for waving and dissolving.</summary>
    [Set] public float Hills { get; set; } = 4;

    /// <summary>0 is whole, 1 is gone.</summary>
    [Set] public float Dissolve { get; set; }

    /// <summary>Colours that run over it again and again: so many rounds across it, and so many a second.</summary>
    [Set] public List<Colour> Bands { get; set; } = [];
    [Set] public float BandScale { get; set; } = 1;
    [Set] public float BandSpeed { get; set; }

    /// <summary>Their direction in degrees; 0 is to the right.</summary>
    [Set] public float BandAngle { get; set; }

    bool Even => Through == "" && Wave == 0 && Dissolve == 0 && Bands.Count == 0;

    /// <param name="part">0, 0 is the upper left corner and 1, 1 the lower right.</param>
    Colour ColourAt(Vector2 part)
    {
        var colour = Bands.Count > 0 ? Colour * BandAt(part) : Colour;
        var cover = Through == "" ? 1 : MaskAt(part + ThroughOffset);
        if (Dissolve > 0) cover *= Math.Clamp((Noise.Soft(part.X * Hills, part.Y * Hills) + 1) * 3 + 1 - Dissolve * 7,
            0, 1);
        return colour.WithAlpha(colour.A * cover);
    }

    protected internal override void Draw(Painter painter)
    {
        var (area, time) = (Area, Stage.Clock.Time);
        var tiling = Vector2.Clamp(Tiling, new(0.01f), new(MostTiles));
        if (Pictures.Find(Picture) is not { } picture) return;
        if (painter.SlotOf(picture, MathF.Max(area.Width / tiling.X, area.Height / tiling.Y)) is not { } slot) return;
        var shift = new Vector2(Round(Offset.X + Scroll.X * time), Round(Offset.Y + Scroll.Y * time));
        Divide(_columns, tiling.X, shift.X);
        Divide(_rows, tiling.Y, shift.Y);
        Lay(area, (float)(time * WaveSpeed));
        // The neighbours on the page must not show at the seams.
        var inset = slot.UvSize / new Vector2(slot.Width, slot.Height) / 2;
        for (var y = 0; y + 1 < _rows.Count; y++)
            for (var x = 0; x + 1 < _columns.Count; x++)
            {
                Vector2 from = new Vector2(_columns[x], _rows[y]) * tiling + shift,
                    to = new Vector2(_columns[x + 1], _rows[y + 1]) * tiling + shift;
                var tile = Vector2.Truncate((from + to) / 2);
                (from, to) = (slot.Uv + inset + (from - tile) * (slot.UvSize - 2 * inset),
                    slot.Uv + inset + (to - tile) * (slot.UvSize - 2 * inset));
                var quad = painter.Take(slot.Page, 1);
                (quad[0], quad[1]) = (Corner(x, y, from), Corner(x + 1, y, new(to.X, from.Y)));
                (quad[2], quad[3]) = (Corner(x + 1, y + 1, to), Corner(x, y + 1, new(from.X, to.Y)));
                if ((quad[0].Colour | quad[1].Colour | quad[2].Colour | quad[3].Colour) != 0) painter.Finish(4);
            }
    }

    Vertex Corner(int x, int y, Vector2 uv)
    {
        var (position, colour) = _points[y * _columns.Count + x];
        return new() { Position = position, Uv = uv, Colour = colour, Effect = Flat ? Effects.Flat : 0 };
    }

    /// <summary>Even steps from 0 to 1, and the seams between the tiles.</summary>
    void Divide(List<float> lines, float tiles, float shift)
    {
        lines.Clear();
        var cells = Even ? 1 : Cells;
        for (var i = 0; i <= cells; i++) lines.Add((float)i / cells);
        for (var seam = 1; seam < tiles + shift; seam++) lines.Add((seam - shift) / tiles);
        lines.Sort();
    }

    void Lay(Area area, float drift)
    {
        if (_points.Length < _columns.Count * _rows.Count)
            _points = new (Vector2, uint)[(_columns.Count + 1) * (_rows.Count + 1)];
        var next = 0;
        foreach (var y in _rows)
            foreach (var x in _columns)
            {
                Vector2 part = new(x, y), hill = part * Hills;
                var at = Wave == 0 ? part : part
                    + Wave * new Vector2(Noise.Soft(hill.X, hill.Y + drift), Noise.Soft(hill.X + drift + 9, hill.Y));
                _points[next++] = (new(area.Left + at.X * area.Width, area.Top - at.Y * area.Height),
                    ColourAt(part).Packed);
            }
    }

    Colour BandAt(Vector2 part)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(BandAngle));
        var way = Round((part.X * cos - part.Y * sin) * BandScale - BandSpeed * Stage.Clock.Time) * Bands.Count;
        return Colour.Lerp(Bands[(int)way % Bands.Count], Bands[((int)way + 1) % Bands.Count], way % 1);
    }

    float MaskAt(Vector2 part)
    {
        if (_mask.Name != Through)
        {
            _mask = (Through, Pictures.Find(Through)?.Read());
            while (_mask.Map is { Width: > 2 * Cells, Height: > 2 * Cells } fine) _mask.Map = fine.Half();
        }
        if (_mask.Map is not { } map || part.X is < 0 or > 1 || part.Y is < 0 or > 1) return 0;
        return (map.Pixels[(int)MathF.Round(part.Y * (map.Height - 1)) * map.Width
            + (int)MathF.Round(part.X * (map.Width - 1))] >> 24) / 255f;
    }

    /// <summary>What is left over whole rounds.</summary>
    static float Round(double rounds) => (float)(rounds - Math.Floor(rounds));
}
