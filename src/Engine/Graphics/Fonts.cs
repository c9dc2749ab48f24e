using System.Collections.Concurrent;

namespace Engine.Graphics;

/// <summary>The game's two fonts, and those for logos. Measuring text needs no window.</summary>
public static class Fonts
{
    static readonly Lazy<FontFace> TitleFace = new(() => Load("LilitaOne.ttf", "Baloo2-Bold.ttf")),
        TextFace = new(() => Load("Baloo2-Bold.ttf", "LilitaOne.ttf"));

    public static FontFace Title => TitleFace.Value;
    public static FontFace Text => TextFace.Value;

    static readonly Dictionary<string, Lazy<FontFace>> LogoFaces = new()
    {
        ["western"] = Logo("Rye.ttf"), ["roman"] = Logo("Cinzel-Black.ttf"),
        ["script"] = Logo("Lobster.ttf"), ["future"] = Logo("Audiowide.ttf"),
    };

    public static IEnumerable<string> Names => ["title", "text", .. LogoFaces.Keys];

    public static FontFace Named(string name) =>
        name == "text" ? Text : LogoFaces.GetValueOrDefault(name)?.Value ?? Title;

    static Lazy<FontFace> Logo(string file) => new(() => Load(file, "LilitaOne.ttf"));

    /// <summary>Makes the usual letters ready on other threads while the program starts.</summary>
    public static void Preload() => Task.Run(() => Parallel.For(33, 127, static letter =>
    {
        foreach (var font in (ReadOnlySpan<FontFace>)[Title, Text]) font.Field(font.Font.Glyph(letter));
    }));

    /// <param name="other">Stands in for a file that is broken or missing.</param>
    static FontFace Load(string file, string other)
    {
        try
        {
            return Read(file);
        }
        catch (Exception e)
            when (e is IOException or ArgumentException or InvalidDataException or IndexOutOfRangeException)
        {
            Console.Error.WriteLine($"content/fonts/{file} can't be read, {other} takes its place: {e.Message}");
            return Read(other);
        }
    }

    static FontFace Read(string file) => new(new(File.ReadAllBytes(Files.Content.File("fonts/" + file))));
}

/// <summary>A font with the distance fields of the glyphs that were used so far.</summary>
public sealed class FontFace(TrueTypeFont font)
{
    readonly ConcurrentDictionary<int, GlyphField?> _fields = new();

    public TrueTypeFont Font => font;

    internal GlyphField? Field(int glyph) => _fields.GetOrAdd(glyph, g => GlyphField.Make(font.Outline(g)));
}
