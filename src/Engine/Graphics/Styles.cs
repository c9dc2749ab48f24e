using System.Collections.Concurrent;
using Engine.Screens;

namespace Engine.Graphics;

/// <summary>A set of glyphs for use within texts: letters in a style of their own, by index, or one picture.</summary>
public readonly record struct GlyphSheet(string Style, string Letters, string Picture)
{
    public GlyphSheet() : this("num", "", "") { }
}

/// <summary>
/// All style records, read once from the text files of content/styles. A line "[shapes]", "[text]", "[palettes]" or
/// "[sheets]" says what the lines below it are; "#" starts a remark; "name=stops" in front of shapes names a list of
/// colours.
/// </summary>
public sealed class Styles
{
    static Lazy<Styles> _loaded = Load();

    readonly Dictionary<string, ShapeStyle> _shapes = [];
    readonly Dictionary<string, TextStyle> _texts = [];
    readonly Dictionary<string, Palette> _palettes = [];
    readonly Dictionary<string, GlyphSheet> _sheets = [];
    readonly Dictionary<string, string> _stops = [];
    readonly ConcurrentDictionary<string, Palette> _triples = new();
    readonly ConcurrentDictionary<string, TextStyle> _otherFonts = new();

    /// <summary>The game's own.</summary>
    public static Styles Game => _loaded.Value;

    /// <summary>Forgets the game's styles, so that changed files are seen.</summary>
    public static void Reload() => _loaded = Load();

    static Lazy<Styles> Load() => new(() => FromFolder(Files.Content.File("styles")));

    public IReadOnlyDictionary<string, ShapeStyle> Shapes => _shapes;
    public IReadOnlyDictionary<string, TextStyle> Texts => _texts;
    public IReadOnlyDictionary<string, Palette> Palettes => _palettes;

    /// <summary>What &lt;sprite="name" index=0&gt; in a text stands for.</summary>
    public IReadOnlyDictionary<string, GlyphSheet> Sheets => _sheets;

    /// <summary>Faulty lines, each with its file and number. They are left out; the rest counts.</summary>
    public List<string> Problems { get; } = [];

    public static Styles FromFolder(string folder)
    {
        var styles = new Styles();
        var files = Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(f => (Name: "content/styles/" + Path.GetRelativePath(folder, f), Text: File.ReadAllText(f)))
            .ToArray();
        // Named colours first: records of any file may use them.
        foreach (var (name, text) in files) styles.Read(name, text, stops: true);
        foreach (var (name, text) in files) styles.Read(name, text);
        foreach (var problem in styles.Problems) Console.Error.WriteLine(problem);
        return styles;
    }

    /// <summary>A shape's record, or nothing.</summary>
    public ShapeStyle? Shape(string name) => _shapes.GetValueOrDefault(name);

    /// <summary>
    /// A text style; an unknown name gives the plain one. "logoGold@western" is that style in another font.
    /// </summary>
    public TextStyle Text(string name) => _texts.TryGetValue(name, out var style) ? style
        : _otherFonts.GetOrAdd(name, static (name, styles) => name.Split('@') is [var plain, var font]
            ? styles.Text(plain).In(font) : styles._texts["body"], this);

    /// <summary>
    /// A palette by name, or "light/main/deep" as three colours. An unknown name gives the default one.
    /// </summary>
    public Palette Palette(string name)
    {
        if (name.Length == 0) return Graphics.Palette.Default;
        if (_palettes.TryGetValue(name, out var known)) return known;
        return _triples.GetOrAdd(name, static text =>
        {
            var parts = text.Split('/');
            if (parts.Length is < 2 or > 3 || !parts.All(p => Colour.TryParse(p, out _)))
                return Graphics.Palette.Default;
            var main = Colour.Parse(parts[1]);
            return new(text)
            {
                Light = Colour.Parse(parts[0]),
                Main = main,
                Deep = parts.Length > 2 ? Colour.Parse(parts[2]) : Colour.Lerp(main, Colour.Black, 0.6f),
            };
        });
    }

    /// <summary>Adds the records of one text, or only the lists of colours that it names.</summary>
    public void Read(string file, string text, bool stops = false)
    {
        var section = "";
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0 || words[0][0] == '#') continue;
            try
            {
                if (words[0][0] == '[') section = words[0].Trim('[', ']');
                else if (section == "shapes" && words.Length == 1 && words[0].Split('=') is [var name, var colours])
                    _stops[name] = colours;
                else if (!stops) Add(section, words);
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                Problems.Add(new Spot(file, number) + ": " + e.Message);
            }
        }
    }

    void Add(string section, string[] words)
    {
        var name = words[0];
        switch (section)
        {
            case "shapes":
                if (_shapes.ContainsKey(name)) throw new FormatException($"there is a shape '{name}' already");
                _shapes[name] = ShapeStyle.Parse(name, words.Skip(1), _shapes, _stops);
                break;
            case "text":
                if (_texts.ContainsKey(name)) throw new FormatException($"there is a text style '{name}' already");
                _texts[name] = TextStyle.Parse(name, Numbers.Parse(words[1]), words.Skip(2));
                break;
            case "palettes":
                if (_palettes.ContainsKey(name)) throw new FormatException($"there is a palette '{name}' already");
                _palettes[name] = ReadPalette(name, words.Skip(1));
                break;
            case "sheets":
                var sheet = new GlyphSheet();
                foreach (var field in words.Skip(1))
                    sheet = field.Split('=', 2) switch
                    {
                        ["style", var style] => sheet with { Style = style },
                        ["letters", var letters] => sheet with { Letters = letters.Replace('_', ' ') },
                        ["picture", var picture] => sheet with { Picture = picture },
                        _ => throw new FormatException($"a sheet has no '{field}'"),
                    };
                _sheets[name] = sheet;
                break;
            default:
                throw new FormatException("no [shapes], [text], [palettes] or [sheets] above this line");
        }
    }

    static Palette ReadPalette(string name, IEnumerable<string> fields)
    {
        var palette = new Palette(name);
        foreach (var field in fields)
        {
            var cut = field.IndexOf('=');
            if (cut < 0) throw new FormatException($"'{field}' is not of the form key=value");
            var value = field[(cut + 1)..];
            palette = field[..cut] switch
            {
                "light" => palette with { Light = Colour.Parse(value) },
                "main" => palette with { Main = Colour.Parse(value) },
                "deep" => palette with { Deep = Colour.Parse(value) },
                "accent" => palette with { Accent = Colour.Parse(value) },
                "picture" => palette with { Picture = value },
                "reel" when value.Split(',') is [var edge, var middle] =>
                    palette with { ReelEdge = Colour.Parse(edge), ReelMiddle = Colour.Parse(middle) },
                var key => throw new FormatException($"a palette has no '{key}='"),
            };
        }
        return palette;
    }
}
