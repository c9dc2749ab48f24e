using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// Pictures that lie in an atlas. Each is kept whole, half, quarter and so on as it is needed, so that small ones stay
/// smooth, and with its soft shadow painted in, so that both are one quad.
/// </summary>
sealed class PictureCache(Atlas atlas)
{
    // Parts of the picture's size.
    const float Margin = 0.125f, Drop = 0.05f, Blur = 0.022f;
    static readonly Colour ShadowColour = new(0x12043A, 0.5f);

    readonly Dictionary<(Picture, int Half, bool Shadow), Slot> _known = [];
    readonly Dictionary<Picture, PixelMap> _open = [];

    /// <param name="size">Device pixels that its longer side will take.</param>
    /// <param name="margin">How far the slot reaches beyond the picture on each side, as a part of the picture's longer side.</param>
    public Slot Get(Picture picture, float size, bool shadow, out float margin)
    {
        // Icons bring their own hard shadow.
        shadow &= !picture.Name.StartsWith("icons/", StringComparison.Ordinal);
        var half = 0;
        for (var side = MathF.Max(picture.Size.X, picture.Size.Y); side / 2 >= size && half < 5; side /= 2) half++;
        if (!_known.TryGetValue((picture, half, shadow), out var slot) || !slot.Alive)
        {
            var map = Open(picture);
            for (var i = 0; i < half; i++) map = map.Half();
            var longer = Math.Max(map.Width, map.Height);
            if (shadow)
                map = map.OnShadow((int)MathF.Ceiling(longer * Margin), (int)MathF.Round(longer * Drop), longer * Blur, ShadowColour);
            slot = _known[(picture, half, shadow)] = atlas.Add(map.Width, map.Height, map.Pixels);
        }
        var whole = MathF.Max(1, MathF.Floor(MathF.Max(picture.Size.X, picture.Size.Y) / (1 << half)));
        margin = shadow ? MathF.Ceiling(whole * Margin) / whole : 0;
        return slot;
    }

    /// <summary>Lets go of what was read for this frame.</summary>
    public void Tidy() => _open.Clear();

    PixelMap Open(Picture picture)
    {
        if (_open.TryGetValue(picture, out var map)) return map;
        try
        {
            map = picture.Take();
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            Console.Error.WriteLine($"picture '{picture.Name}': {e.Message}");
            map = new(1, 1, [0]);
        }
        return _open[picture] = map;
    }
}
