using System.Collections.Concurrent;

namespace Engine.Graphics;

/// <summary>
/// Finds pictures by name: a file of content/pictures without its ending, or another name that names.txt there gives to
/// one. Pictures that come from elsewhere are added while the game runs. "1f352~" is the picture 1f352 in fast fall, as
/// on a running reel; "1f352@vivid" and "1f352@castGold" are embossed, "1f352@hue120" has other colours;
/// "TileMedal:1f352:jade" is a <see cref="PaintedPart"/>.
/// </summary>
public static class Pictures
{
    static readonly ConcurrentDictionary<string, Picture?> Known = new();
    static readonly Lazy<IReadOnlyDictionary<string, string>> Names = new(ReadNames);

    /// <summary>Other names, each with what it stands for.</summary>
    public static IReadOnlyDictionary<string, string> Aliases => Names.Value;

    /// <summary>Nothing if there is no such picture, or if its file is broken.</summary>
    public static Picture? Find(string name) => name.Length == 0 ? null : Known.GetOrAdd(name, static n => Load(n));

    /// <summary>Adds a picture from the bytes of a PNG or JPEG file, or replaces the one of that name.</summary>
    public static bool Add(string name, byte[] file)
    {
        try
        {
            Known[name] = new(name, () => file);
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
        if (name.AsSpan().ContainsAny(':', '#')) return PaintedPart.Find(name) is { } part ? new(name, part) : null;
        if (name.Split('@') is [var first, var material])
        {
            if (material.StartsWith("hue", StringComparison.Ordinal)
                && int.TryParse(material.AsSpan(3), out var degrees))
                return Find(first) is { } coloured ? new(name, coloured, degrees) : null;
            var ramp = Styles.Game.Shape(material)?.Fill?.In(Palette.Default);
            return Find(first) is { } plain && (ramp != null || material == Casting.Vivid)
                ? new(name, plain, ramp) : null;
        }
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
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, var other] && name[0] != '#')
                names[name] = other;
        return names;
    }
}
