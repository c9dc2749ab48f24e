using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>A shape repeated in rows and cut at the node's edge: bricks, boards, rivets, floors.</summary>
public sealed class Tiles : Scattered
{
    // Counted from the node's upper left corner; a run is so many vertices on one page.
    readonly List<Vertex> _mesh = [];
    readonly List<(int Page, int Count)> _runs = [];
    (ShapeStyle?, string, Vector2, Vector2, Vector2, Vector4, bool, List<Colour>?, int, float) _made;

    [Set] public string Style { get; set; } = "";

    /// <summary>One, or several by turns: "ruby;jade".</summary>
    [Set] public string Palette { get; set; } = "";

    /// <summary>Tints by turns; at random where tiles are scattered.</summary>
    [Set] public List<Colour> Colours { get; set; } = [];

    /// <summary>The size of one. It lies in the middle of its share of the gaps.</summary>
    [Set] public Vector2 Cell { get; set; } = new(64, 32);

    /// <summary>Between neighbours; negative lets them overlap.</summary>
    [Set] public Vector2 Gap { get; set; }

    /// <summary>Only whole tiles: the gaps grow until nothing is cut.</summary>
    [Set] public bool Whole { get; set; }

    /// <summary>Each row is moved against the one above by this part of a step.</summary>
    [Set] public float Shift { get; set; }

    /// <summary>Tiles are darker at random, by up to this part.</summary>
    [Set] public float Vary { get; set; }

    /// <summary>Scatters them by up to so many pixels.</summary>
    [Set] public float Jitter { get; set; }

    protected internal override void Draw(Painter painter)
    {
        var area = Area;
        var style = Styles.Game.Shape(Style);
        var wanted = (style, Palette, Cell, Gap, area.Size, new Vector4(Shift, Vary, Jitter, Seed), Whole, Colours,
            painter.Atlas.Version, painter.ShapeDensity);
        if (wanted != _made)
        {
            _made = wanted;
            _mesh.Clear();
            _runs.Clear();
            if (style != null && Cell.X + Gap.X >= 1 && Cell.Y + Gap.Y >= 1) Lay(painter, style, area.Size);
        }
        painter.PushClip(area);
        painter.Transform = Matrix3x2.CreateTranslation(area.Left, area.Top) * painter.Transform;
        var first = 0;
        foreach (var (page, count) in _runs)
        {
            painter.Mesh(page, CollectionsMarshal.AsSpan(_mesh).Slice(first, count), Colour);
            first += count;
        }
        painter.PopClip();
    }

    void Lay(Painter painter, ShapeStyle style, Vector2 size)
    {
        var shapes = Array.ConvertAll(Palette.Split(';'),
            name => painter.ShapeOf(style, Styles.Game.Palette(name), Cell));
        if (shapes.Contains(null))
        {
            _made = default;
            return;
        }
        var step = Cell + Gap;
        if (Whole)
            step = size / Vector2.Max(Vector2.One, new(MathF.Floor(size.X / step.X), MathF.Floor(size.Y / step.Y)));
        var gap = step - Cell;
        for (var row = 0; row * step.Y < size.Y; row++)
            for (var column = 0; (column - row * Shift % 1) * step.X < size.X; column++)
            {
                var light = 1 - Vary * Chance(0);
                var colour = new Colour(light, light, light);
                if (Colours.Count > 0) colour *= Colours[Jitter > 0
                    ? (int)(Chance(1) * Colours.Count) : (row + column) % Colours.Count];
                var left = (column - row * Shift % 1) * step.X + gap.X / 2 + Jitter * (Chance(2) - 0.5f);
                var top = row * step.Y + gap.Y / 2 + Jitter * (Chance(3) - 0.5f);
                Add(shapes[(column + row) % shapes.Length]!, new(new(left, -top - Cell.Y), Cell), colour);

                float Chance(int purpose) => Noise.Hash(column * 4 + purpose, row + Seed * 131);
            }
    }

    void Add(ShapePicture shape, Area box, Colour colour)
    {
        var (first, count, page) = (_mesh.Count, shape.Quads * 4, shape.Slot.Page);
        CollectionsMarshal.SetCount(_mesh, first + count);
        shape.Write(CollectionsMarshal.AsSpan(_mesh)[first..], box, colour.Packed);
        if (_runs.Count > 0 && _runs[^1].Page == page) _runs[^1] = (page, _runs[^1].Count + count);
        else _runs.Add((page, count));
    }
}
