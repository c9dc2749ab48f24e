using System.Collections.Concurrent;
using System.Numerics;

namespace Engine.Graphics;

/// <summary>A picture by its file; its pixels are read when it is first drawn.</summary>
public sealed class Picture
{
    readonly Func<PixelMap> _read;
    Task<PixelMap>? _early;

    internal Picture(string name, Func<byte[]> open)
    {
        (Name, _read) = (name, () => Read(open()));
        var (width, height) = Png.ReadSize(open());
        Size = new(width, height);
    }

    internal Picture(string name, string file)
    {
        Name = name;
        _read = () => Read(File.ReadAllBytes(file));
        var head = new byte[33];
        using var stream = File.OpenRead(file);
        stream.ReadExactly(head);
        var (width, height) = Png.ReadSize(head);
        Size = new(width, height);
    }

    /// <summary>The same in fast fall, drawn out upwards and downwards.</summary>
    internal Picture(string name, Picture still)
    {
        Name = name;
        Size = still.Size with { Y = still.Size.Y + 2 * (int)(still.Size.Y * Streak) };
        _read = () => still._read().DrawnOut((int)(still.Size.Y * Streak));
    }

    /// <summary>How far it is drawn out to either side, as a part of its height.</summary>
    public const float Streak = 0.2f;

    public string Name { get; }

    /// <summary>In its own pixels.</summary>
    public Vector2 Size { get; }

    /// <summary>Starts reading on another thread, for pictures that must be there at once when they are needed.</summary>
    public void Preload() => _early ??= Task.Run(_read);

    internal bool Ready => _early is { IsCompleted: true };

    /// <summary>Takes some milliseconds unless it is ready. Any thread may call it.</summary>
    internal PixelMap Read() => Interlocked.Exchange(ref _early, null) is { } early ? early.GetAwaiter().GetResult() : _read();

    static PixelMap Read(byte[] png)
    {
        var (width, height, pixels) = Png.Read(png);
        return PixelMap.FromStraight(width, height, pixels);
    }
}

/// <summary>
/// Finds pictures by name: a file of content/pictures without its ending, or another name that names.txt there gives to one.
/// Pictures that come from elsewhere are added while the game runs. "1f352~" is the picture 1f352 in fast fall, as on a running reel.
/// </summary>
public static class Pictures
{
    static readonly ConcurrentDictionary<string, Picture?> Known = new();
    static readonly Lazy<IReadOnlyDictionary<string, string>> Names = new(ReadNames);

    /// <summary>Other names, each with what it stands for.</summary>
    public static IReadOnlyDictionary<string, string> Aliases => Names.Value;

    /// <summary>Nothing if there is no such picture, or if its file is broken.</summary>
    public static Picture? Find(string name) => name.Length == 0 ? null : Known.GetOrAdd(name, static n => Load(n));

    /// <summary>Adds a picture from the bytes of a PNG file, or replaces the one of that name.</summary>
    public static bool Add(string name, byte[] png)
    {
        try
        {
            Known[name] = new(name, () => png);
            return true;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }

    static Picture? Load(string name)
    {
        if (name[^1] == '~') return Find(name[..^1]) is { } still ? new(name, still) : null;
        if (Names.Value.TryGetValue(name, out var other)) return Find(other);
        var file = Files.Content.File($"pictures/{name}.png");
        if (name.Contains("..") || !File.Exists(file)) return null;
        try
        {
            return new(name, file);
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            Console.Error.WriteLine($"{file}: {e.Message}");
            return null;
        }
    }

    static Dictionary<string, string> ReadNames()
    {
        var names = new Dictionary<string, string>();
        foreach (var line in File.ReadLines(Files.Content.File("pictures/names.txt")))
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, var other] && name[0] != '#') names[name] = other;
        return names;
    }
}
