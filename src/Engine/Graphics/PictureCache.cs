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
    readonly Dictionary<(Picture, int Half, bool Shadow), Task<PixelMap>> _coming = [];

    /// <summary>Pictures are made ready on other threads and appear a few frames later, so that no frame waits for them.</summary>
    public bool Patient { get; set; }

    /// <summary>This frame waits for its pictures all the same.</summary>
    public bool Hurry { get; set; }

    /// <param name="size">Device pixels that its longer side will take.</param>
    /// <param name="margin">How far the slot reaches beyond the picture on each side, as a part of the picture's longer side.</param>
    /// <returns>Nothing while the picture is not ready.</returns>
    public Slot? Get(Picture picture, float size, bool shadow, out float margin)
    {
        // Icons bring their own hard shadow.
        shadow &= !picture.Name.StartsWith("icons/", StringComparison.Ordinal);
        var half = 0;
        for (var side = MathF.Max(picture.Size.X, picture.Size.Y); side / 2 >= size && half < 5; side /= 2) half++;
        if (Find(picture, half, shadow) is not { } slot)
        {
            if (Prepare(picture, half, shadow) is { } map)
                slot = _known[(picture, half, shadow)] = atlas.Add(map.Width, map.Height, map.Pixels);
            else if (Nearest(picture, ref half, shadow) is { } other) slot = other;
            else
            {
                margin = 0;
                return null;
            }
        }
        var whole = MathF.Max(1, MathF.Floor(MathF.Max(picture.Size.X, picture.Size.Y) / (1 << half)));
        margin = shadow ? MathF.Ceiling(whole * Margin) / whole : 0;
        return slot;
    }

    Slot? Find(Picture picture, int half, bool shadow) =>
        _known.TryGetValue((picture, half, shadow), out var slot) && slot.Alive ? slot : null;

    /// <summary>Another size of the same picture, to be shown meanwhile.</summary>
    Slot? Nearest(Picture picture, ref int half, bool shadow)
    {
        for (var other = 0; other <= 5; other++)
        {
            if (Find(picture, other, shadow) is not { } slot) continue;
            half = other;
            return slot;
        }
        return null;
    }

    PixelMap? Prepare(Picture picture, int half, bool shadow)
    {
        if (!Patient || Hurry || picture.Ready) return Make(picture, half, shadow);
        var key = (picture, half, shadow);
        if (!_coming.TryGetValue(key, out var task)) _coming[key] = task = Task.Run(() => Make(picture, half, shadow));
        if (!task.IsCompleted) return null;
        _coming.Remove(key);
        return task.Result;
    }

    static PixelMap Make(Picture picture, int half, bool shadow)
    {
        PixelMap map;
        try
        {
            map = picture.Read();
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            Console.Error.WriteLine($"picture '{picture.Name}': {e.Message}");
            return new(1, 1, [0]);
        }
        for (var i = 0; i < half; i++) map = map.Half();
        var longer = Math.Max(map.Width, map.Height);
        return shadow
            ? map.OnShadow((int)MathF.Ceiling(longer * Margin), (int)MathF.Round(longer * Drop), longer * Blur, ShadowColour)
            : map;
    }
}
