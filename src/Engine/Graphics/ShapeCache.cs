using System.Numerics;

namespace Engine.Graphics;

/// <summary>The pictures of shapes that were drawn so far.</summary>
sealed class ShapeCache(Atlas atlas)
{
    readonly record struct Key(ShapeStyle Style, Palette Palette, Vector2 Size, float Density);

    readonly Dictionary<Key, ShapePicture> _known = [];
    readonly Orders<Key, PaintedShape> _orders =
        new(static key => PaintedShape.Of(key.Style, key.Palette, key.Size, key.Density));

    /// <summary>
    /// Shapes are painted on other threads and appear a few frames later. Only where nobody sees it: a dialog whose
    /// panel comes after its words looks broken.
    /// </summary>
    public bool Patient { get; set; }

    /// <inheritdoc cref="Orders{TKey,T}.Keeping"/>
    public bool Keeping
    {
        get => _orders.Keeping;
        set => _orders.Keeping = value;
    }

    /// <summary>How often a shape wasn't ready.</summary>
    public int Missed { get; private set; }

    /// <summary>Drops those whose page has been given up.</summary>
    public void Sweep()
    {
        foreach (var (key, picture) in _known)
            if (!picture.Slot.Alive) _known.Remove(key);
    }

    /// <summary>Drops what was made for frames that no longer ask for it.</summary>
    public void Forget() => _orders.Clear();

    /// <returns>Nothing while the shape isn't ready.</returns>
    public ShapePicture? Get(ShapeStyle style, Palette palette, Vector2 size, float density)
    {
        size = new(MathF.Max(1, size.X), MathF.Max(1, size.Y));
        // A style without a radial fill is all alike in its middle: one picture serves every greater width.
        if (style.Radial == null && !style.EveryPixel)
            size.X = MathF.Min(size.X, 2 * ShapePicture.Caps(style, new(float.MaxValue, size.Y)).Soft + 4);
        // What would be too long for a page is painted coarser.
        if (style.EveryPixel)
            density = MathF.Min(density, (atlas.Size - 8) / (MathF.Max(size.X, size.Y) + 60));
        var key = new Key(style, style.UsesPalette ? palette : Palette.Default, size, density);
        if (_known.TryGetValue(key, out var known) && known.Slot.Alive)
        {
            if (Keeping && !_orders.Ask(key)) Missed++;
            return known;
        }
        if (_orders.Fetch(key, Patient) is { } painted) return _known[key] = new(painted, atlas);
        Missed++;
        return null;
    }
}
