using System.Collections.Concurrent;
using System.Numerics;

namespace Engine.Graphics;

/// <summary>A picture by its file; its pixels are read when it is first drawn.</summary>
public sealed class Picture
{
    static readonly ConcurrentQueue<Picture> Preloaded = [];
    static int _preloading;

    readonly Func<PixelMap> _read;
    Task<PixelMap>? _early;

    internal Picture(string name, Func<byte[]> open)
    {
        (Name, _read) = (name, () => Read(open()));
        var (width, height) = PictureFile.ReadSize(new MemoryStream(open()));
        Size = new(width, height);
    }

    internal Picture(string name, string file)
    {
        Name = name;
        _read = new RememberedMap(() => Read(File.ReadAllBytes(file))).Read;
        using var stream = File.OpenRead(file);
        var (width, height) = PictureFile.ReadSize(stream);
        Size = new(width, height);
    }

    /// <summary>The same in fast fall, drawn out upwards and downwards.</summary>
    internal Picture(string name, Picture still)
    {
        Name = name;
        Size = still.Size with { Y = still.Size.Y + 2 * (int)(still.Size.Y * Streak) };
        _read = () => still._read().DrawnOut((int)(still.Size.Y * Streak));
        (Bleed, Falling) = (still.Bleed, true);
    }

    /// <summary>The same embossed, in a material or in its own colours.</summary>
    internal Picture(string name, Picture plain, Ramp? material)
    {
        (Name, Size, Bleed) = (name, plain.Size, plain.Bleed);
        _read = new RememberedMap(() => Casting.Of(plain._read(), material)).Read;
    }

    /// <summary>The same with its colours turned round the colour wheel.</summary>
    internal Picture(string name, Picture plain, int degrees) =>
        (Name, Size, Bleed, _read) = (name, plain.Size, plain.Bleed, () => plain._read().TurnHue(degrees));

    internal Picture(string name, PaintedPart part) =>
        (Name, Size, Bleed, _read) = (name, part.Size, PaintedPart.Bleed, new RememberedMap(part.Paint).Read);

    /// <summary>How far it is drawn out to either side, as a part of its height.</summary>
    public const float Streak = 0.2f;

    public string Name { get; }

    /// <summary>In its own pixels.</summary>
    public Vector2 Size { get; }

    /// <summary>So many of its pixels lie outside <see cref="Size"/> on every side.</summary>
    internal int Bleed { get; }

    internal bool Falling { get; }

    /// <summary>It is a part of the screens, which the game paints.</summary>
    public bool Painted => Bleed > 0;

    internal bool HasShadow => Painted || Name.StartsWith("icons/", StringComparison.Ordinal);

    /// <summary>
    /// Starts reading on another thread, for pictures that must be there at once when they are needed.
    /// </summary>
    public void Preload()
    {
        if (_early != null) return;
        Preloaded.Enqueue(this);
        Interlocked.Increment(ref _preloading);
        _early = Easels.Paint(() =>
        {
            try
            {
                return _read();
            }
            finally
            {
                Interlocked.Decrement(ref _preloading);
            }
        });
    }

    /// <summary>Lets go of the pixels that were read ahead and never drawn.</summary>
    internal static void ForgetPreloaded()
    {
        while (Preloaded.TryDequeue(out var picture)) picture._early = null;
    }

    internal static bool AnyPreloading => _preloading > 0;

    internal bool Ready => _early is { IsCompleted: true };

    /// <summary>Takes some milliseconds unless it is ready. Any thread may call it.</summary>
    internal PixelMap Read() =>
        Interlocked.Exchange(ref _early, null) is { } early ? early.GetAwaiter().GetResult() : _read();

    static PixelMap Read(byte[] file)
    {
        var (width, height, pixels) = PictureFile.Read(file);
        return PixelMap.FromStraight(width, height, pixels);
    }
}
