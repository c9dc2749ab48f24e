using System.Numerics;

namespace Engine.Graphics;

/// <summary>The pictures of shapes that were drawn so far.</summary>
sealed class ShapeCache(Atlas atlas)
{
    readonly Dictionary<(ShapeStyle, Palette, Vector2, float), ShapePicture> _pictures = [];

    /// <summary>Drops those whose page has been given up.</summary>
    public void Sweep()
    {
        foreach (var (key, picture) in _pictures)
            if (!picture.Slot.Alive) _pictures.Remove(key);
    }

    public ShapePicture Get(ShapeStyle style, Palette palette, Vector2 size, float density)
    {
        size = new(MathF.Max(1, size.X), MathF.Max(1, size.Y));
        // A style without a radial fill is all alike in its middle: one picture serves every greater width.
        var key = size;
        if (style.Radial == null && !style.EveryPixel)
        {
            var least = 2 * ShapePicture.Caps(style, new(float.MaxValue, size.Y)).Soft + 4;
            if (size.X >= least) key.X = size.X = least;
        }
        if (!style.UsesPalette) palette = Palette.Default;
        if (_pictures.TryGetValue((style, palette, key, density), out var known) && known.Slot.Alive) return known;
        return _pictures[(style, palette, key, density)] = ShapePicture.Make(style, palette, size, density, atlas);
    }
}
