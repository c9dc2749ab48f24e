using System.IO.Compression;
using Engine.Graphics;
using Engine.Screens;

namespace Game.Resources;

/// <summary>
/// A named part of the game's content. Most bundles are nothing but a name over what is packed with the game; some have
/// a file of their own, an archive that is downloaded first. A bundle's template is the screen "bundle.Name" if there
/// is one, else the common "Name": so a machine or an event replaces a common dialog by one more screen file.
/// </summary>
public sealed class AssetBundle
{
    readonly Dictionary<string, byte[]> _files;

    AssetBundle(string name, Dictionary<string, byte[]> files) => (Name, _files) = (name, files);

    /// <summary>A bundle without a file of its own.</summary>
    public static AssetBundle Packed(string name) => new(name, []);

    /// <summary>Nothing when the file is no archive.</summary>
    public static AssetBundle? Open(string name, byte[] file)
    {
        try
        {
            using var archive = new ZipArchive(new MemoryStream(file));
            var files = new Dictionary<string, byte[]>(StringComparer.OrdinalIgnoreCase);
            foreach (var entry in archive.Entries)
            {
                using var source = entry.Open();
                using var copy = new MemoryStream();
                source.CopyTo(copy);
                files[entry.FullName] = copy.ToArray();
            }
            return new(name, files);
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    public string Name { get; }

    /// <summary>What the bundle's own file holds.</summary>
    public IReadOnlyCollection<string> AssetNames => _files.Keys;

    public byte[]? Read(string path) => _files.GetValueOrDefault(path);

    /// <summary>A new tree that hangs nowhere yet, called like its template without the bundle.</summary>
    /// <param name="path">Folders only group; the last name counts.</param>
    public Node? LoadTemplate(string path) => LoadTemplate(Name, path);

    /// <inheritdoc cref="LoadTemplate(string)"/>
    public static Node? LoadTemplate(string bundle, string path)
    {
        var name = LastName(path);
        if (Templates.Load(Find(bundle, name)) is not { } node) return null;
        node.Name = name;
        return node;
    }

    /// <summary>Whether the bundle, or the common content, has such a template.</summary>
    public static bool HasTemplate(string bundle, string path) => Templates.Has(Find(bundle, LastName(path)));

    /// <summary>Whether the bundle has one of its own.</summary>
    public static bool HasOwnTemplate(string bundle, string path) => Find(bundle, LastName(path)) != LastName(path);

    /// <summary>A picture's name for images: of the bundle's own file, else of the common content.</summary>
    public string? LoadPicture(string path)
    {
        var name = LastName(path);
        var own = $"{Name}/{name}";
        if (Pictures.Find(own) != null) return own;
        if (Read($"pictures/{name}.png") is { } png && Pictures.Add(own, png)) return own;
        return Pictures.Find(name) != null ? name : null;
    }

    static string LastName(string path)
    {
        var trimmed = path.TrimEnd('/');
        return trimmed[(trimmed.LastIndexOf('/') + 1)..];
    }

    static string Find(string bundle, string name) =>
        Stage.Current.Service(static () => new Own()).Names.GetValueOrDefault($"{bundle}.{name}", name);

    /// <summary>The screens that belong to one bundle. Callers write bundles in any case.</summary>
    sealed class Own
    {
        public readonly Dictionary<string, string> Names =
            ScreenLibrary.Of(Stage.Current).Names.Where(n => n.Contains('.'))
            .ToDictionary(n => n, StringComparer.OrdinalIgnoreCase);
    }
}
