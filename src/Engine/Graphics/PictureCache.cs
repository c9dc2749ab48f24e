namespace Engine.Graphics;

/// <summary>
/// Pictures that lie in an atlas. Each is kept whole, half, quarter and so on as it is needed, so that small ones stay
/// smooth, and with its soft shadow painted in, so that both are one quad.
/// </summary>
sealed class PictureCache(Atlas atlas)
{
    // Parts of the picture's size.
    const float Margin = 0.125f, Drop = 0.05f, Blur = 0.022f;

    // So much a picture may be drawn larger than it is kept without anybody seeing it.
    const float Stretch = 1.06f, FallingStretch = 1.6f;

    static readonly Colour ShadowColour = new(0x12043A, 0.5f);

    /// <param name="Half">How often it is halved.</param>
    /// <param name="Grown">Above 0: only its shape, grown by so many of these pixels.</param>
    readonly record struct Key(Picture Picture, int Half, bool Shadow, int Grown);

    readonly Dictionary<Key, Slot> _known = [];
    readonly Orders<Key, PixelMap> _orders = new(Make);

    /// <summary>
    /// Pictures are made ready on other threads and appear a few frames later, so that no frame waits for them.
    /// </summary>
    public bool Patient { get; set; }

    /// <summary>This frame waits for its pictures all the same.</summary>
    public bool Hurry { get; set; }

    /// <summary>A picture was drawn from a page that is leaving, while it is made anew.</summary>
    public bool Awaited { get; set; }

    /// <inheritdoc cref="Orders{TKey,T}.Keeping"/>
    public bool Keeping
    {
        get => _orders.Keeping;
        set => _orders.Keeping = value;
    }

    /// <summary>How often a picture wasn't ready.</summary>
    public int Missed { get; private set; }

    /// <param name="size">Device pixels that its longer side will take.</param>
    /// <param name="grown">For an outline: its reach as a part of the longer side.</param>
    /// <param name="margin">How far the slot reaches beyond the picture on each side, in the picture's own
    /// pixels.</param>
    /// <returns>Nothing while the picture is not ready.</returns>
    public Slot? Get(Picture picture, float size, bool shadow, float grown, out float margin)
    {
        var longer = MathF.Max(picture.Size.X, picture.Size.Y);
        var half = 0;
        var least = size / (picture.Falling ? FallingStretch : Stretch);
        for (var side = longer; side / 2 >= least && half < 5; side /= 2) half++;
        var key = KeyOf(half);
        var slot = Find(key);
        if (slot is null or { Leaving: true }
            && _orders.Fetch(key, Patient && !Hurry && !picture.Ready) is { } map)
            slot = _known[key] = atlas.Add(map.Width, map.Height, map.Pixels);
        if (slot is null or { Leaving: true } || Keeping && !_orders.Ask(key)) Missed++;
        // Another size of the same picture is shown meanwhile.
        for (var other = 0; slot == null && other <= 5; other++) slot = Find(key = KeyOf(other));
        Awaited |= slot is { Leaving: true };
        var whole = MathF.Max(1, MathF.Floor(longer / (1 << key.Half)));
        margin = picture.Bleed + (key.Shadow ? MathF.Ceiling(whole * Margin) : key.Grown) * longer / whole;
        return slot;

        Key KeyOf(int halved) => new(picture, halved, shadow && !picture.HasShadow,
            grown > 0 ? Math.Max(1, (int)MathF.Round(MathF.Min(grown, 0.5f) * longer / (1 << halved))) : 0);
    }

    /// <summary>Drops what has lost its place.</summary>
    public void Clear() => _known.Clear();

    /// <summary>Drops what was made for frames that no longer ask for it.</summary>
    public void Forget() => _orders.Clear();

    Slot? Find(Key key) => _known.TryGetValue(key, out var slot) && slot.Alive ? slot : null;

    static PixelMap Make(Key key)
    {
        var (picture, half, shadow, grown) = key;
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
        if (grown > 0) return Outline.Around(map, grown);
        var longer = Math.Max(map.Width, map.Height);
        return shadow
            ? map.OnShadow((int)MathF.Ceiling(longer * Margin), (int)MathF.Round(longer * Drop), longer * Blur,
                ShadowColour)
            : map;
    }
}
