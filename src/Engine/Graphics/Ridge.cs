/*
 * Builds a mountain, dune or city silhouette as one list of coloured quads and keeps it between
 * frames. Draw compares everything the mesh depends on with what it was last made from, and only
 * on a difference clears and refills it. The land goes in first, then windows or slope shade, so
 * that these lie over it. All heights are negative below the node's top, and the foot is at minus
 * its height.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>
/// A skyline, filled down to the node's foot: from its colour at the node's top to <see cref="Low"/>.
/// </summary>
public sealed class Ridge : Scattered
{
    const float RimDepth = 7, Slice = 6;

    // Counted from the node's upper left corner.
    readonly List<Vertex> _mesh = [];
    (Skyline, Vector2, Colour, Colour, Colour, Colour, float, Vector2) _made;
    Vector2 _white;

    [Set] public RidgeKind Kind { get; set; }

    /// <summary>From the lowest valley to the highest top.</summary>
    [Set] public float Rise { get; set; } = 80;

    /// <summary>From one top to the next.</summary>
    [Set] public new float Step { get; set; } = 300;

    [Set] public Colour Low { get; set; } = Colour.Black;

    /// <summary>Lights the edge.</summary>
    [Set] public Colour Rim { get; set; } = Colour.Clear;

    /// <summary>Of the right-hand slopes, or of a city's windows.</summary>
    [Set] public Colour Shade { get; set; } = Colour.Clear;

    protected internal override void Draw(Painter painter)
    {
        var area = Area;
        if (area.Width < 1 || area.Height < 1 || Step <= 0) return;
        var line = new Skyline(Kind, Seed, Step, Rise);
        // Rounded to half steps of scale, so that a slight zoom doesn't rebuild the mesh; a scale
        // of 1 gives a fringe 1 wide, and the limits keep it between 0.25 and 4.
        var soft = 2 / Math.Clamp(MathF.Round(painter.PixelScale * 2), 0.5f, 8);
        // Whatever shapes or colours a vertex must be in here, or the old mesh stays; the white
        // texel too, as its place is written into each vertex.
        var wanted = (line, area.Size, Colour, Low, Rim, Shade, soft, painter.Atlas.White);
        if (wanted != _made)
        {
            (_made, _white) = (wanted, painter.Atlas.White);
            _mesh.Clear();
            AddLand(line.Trace(area.Width), area.Height, soft);
            if (Shade.A > 0 && Kind == RidgeKind.City) AddWindows(line, area.Size);
            else if (Shade.A > 0) AddSlopes(line, area.Size, soft);
        }
        // The node's position is added only here, so moving it needs no new mesh.
        painter.Transform = Matrix3x2.CreateTranslation(area.Left, area.Top) * painter.Transform;
        painter.Mesh(painter.Page, CollectionsMarshal.AsSpan(_mesh));
    }

    void AddLand(List<Vector2> edge, float height, float soft)
    {
        uint low = Low.Packed, rim = Rim.Packed, lit = Colour.Lerp(Colour, Rim, Rim.A).WithAlpha(Colour.A).Packed;
        for (var i = 1; i < edge.Count; i++)
        {
            // The edge runs left to right, so this normal points up out of the land; neighbouring
            // points must differ, or normalizing gives NaN.
            Vector2 a = edge[i - 1], b = edge[i], along = Vector2.Normalize(b - a),
                fringe = new Vector2(-along.Y, along.X) * soft;
            Add(a, b, new(b.X, -height), new(a.X, -height), At(a), At(b), low, low);
            // Fades to nothing over the fringe, which smooths the edge.
            Add(a + fringe, b + fringe, b, a, 0, 0, Rim.A > 0 ? lit : At(b), Rim.A > 0 ? lit : At(a));
            if (Rim.A > 0) Add(a, b, new(b.X, b.Y - RimDepth), new(a.X, a.Y - RimDepth), rim, rim, 0, 0);
        }

        uint At(Vector2 point) =>
            Ramp.Pack(Vector4.Lerp(Ramp.Unpack(Colour.Packed), Ramp.Unpack(low), -point.Y / height));
    }

    void AddWindows(Skyline line, Vector2 size)
    {
        // Starting 9 below the lower roof of the two sides keeps windows inside the wall, and the
        // end condition keeps their lower edge above the foot.
        for (var x = 3f; x < size.X; x += 11)
            for (var y = MathF.Min(line[x - 4], line[x + 9]) - 9; y > 7 - size.Y; y -= 15)
            {
                if (Noise.Hash((int)x, (int)y + Seed) is not (> 0.72f and var lit)) continue;
                // A hash just over 0.72 gives about 0.37 of the shade's alpha, so lit windows
                // differ in brightness.
                var colour = Shade.WithAlpha(Shade.A * (lit - 0.55f) * 2.2f).Packed;
                Add(new(x, y), new(x + 5, y), new(x + 5, y - 7), new(x, y - 7), colour, colour, colour, colour);
            }
    }

    /// <summary>From each top a winding spine runs down; between it and the slope to its right lies shade.</summary>
    void AddSlopes(Skyline line, Vector2 size, float soft)
    {
        for (var x = 0f; x < size.X; x++)
        {
            var crest = line[x];
            // On a flat top only its last pixel passes, so a top counts once; the looks 24 away
            // drop small bumps.
            if (crest < line[x - 1] || crest <= line[x + 1] || crest <= line[x - 24] || crest <= line[x + 24]) continue;
            // Looking 3 and 15 ahead carries the slope over little rises, for one step at most.
            var end = x + 1;
            while (end < x + Step && (line[end + 3] < line[end] || line[end + 15] < line[end])) end++;
            // The first limit is the distance from crest to foot, which the spine must not pass.
            float start = x, depth = MathF.Min(crest + size.Y, crest - line[end] + Rise * 0.7f);
            var slices = (int)MathF.Ceiling((end - x) / Slice);
            for (var i = 0; i < slices; i++)
            {
                float from = (float)i / slices, to = (i + 1f) / slices;
                Vector2 a = Slope(from), b = Slope(to), fringe = new(0, soft * 1.4f);
                Add(a, b, Spine(to), Spine(from), Dark(from), Dark(to), Dark(to), Dark(from));
                Add(a + fringe, b + fringe, b, a, 0, 0, Dark(to), Dark(from));
            }
            // Goes on behind this slope, so that shades don't overlap.
            x = end;

            Vector2 Slope(float t) => new(float.Lerp(start, end, t), line[float.Lerp(start, end, t)]);

            // Both sideways terms are 0 at the crest, so the spine starts exactly there.
            Vector2 Spine(float t) => new(start + (Kind == RidgeKind.Dunes
                ? t * 30 - MathF.Sin(t * 5) * 0.11f * Step
                : t * 12 + Noise.Soft(t * 5, start) * 7 * MathF.Min(1, t * 3)), crest - depth * t);
        }

        uint Dark(float t) => Shade.WithAlpha(Shade.A * (1 - t * t)).Packed;
    }

    void Add(Vector2 a, Vector2 b, Vector2 c, Vector2 d, uint colourA, uint colourB, uint colourC, uint colourD)
    {
        _mesh.Add(new() { Position = a, Uv = _white, Colour = colourA });
        _mesh.Add(new() { Position = b, Uv = _white, Colour = colourB });
        _mesh.Add(new() { Position = c, Uv = _white, Colour = colourC });
        _mesh.Add(new() { Position = d, Uv = _white, Colour = colourD });
    }
}
