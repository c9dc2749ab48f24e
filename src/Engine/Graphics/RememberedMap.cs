namespace Engine.Graphics;

/// <summary>
/// Pixels that are dear to make and asked for several times in a row, for each size, outline and fall of a picture:
/// they are kept until memory is next swept.
/// </summary>
sealed class RememberedMap(Func<PixelMap> make)
{
    readonly Lock _lock = new();
    readonly WeakReference<uint[]?> _pixels = new(null);
    int _width, _height;

    /// <summary>On any thread.</summary>
    public PixelMap Read()
    {
        lock (_lock)
        {
            if (!_pixels.TryGetTarget(out var pixels))
            {
                (_width, _height, pixels) = make();
                _pixels.SetTarget(pixels);
            }
            return new(_width, _height, pixels);
        }
    }
}
