using System.IO.Compression;

namespace Server;

/// <summary>
/// The machines' bundles: archives with the pictures of their symbols, made when they are asked for. Equal content
/// always gives equal bytes, so that clients fetch a bundle again only when something in it has changed.
/// </summary>
public sealed class Bundles
{
    /// <summary>Folder of all bundles; the manifest in it has the platform's name.</summary>
    public const string Folder = "AssetBundles/Android/", Manifest = Folder + "Android";

    private static readonly DateTimeOffset Stamp = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly Dictionary<string, string[]> files;

    /// <param name="pictures">Folder of the game's pictures.</param>
    public Bundles(Machines machines, string pictures) => files = machines.All.ToDictionary(
        machine => Folder + machine.Name.ToLowerInvariant(),
        machine => (DictionaryUtil.GetDictionaryValue(machine.Description, "symbols") ?? []).Values.OfType<Dict>()
            // A composed symbol, such as "TileMedal:1f340:jade", is painted by the game from the picture among its
            // words.
            .SelectMany(symbol => DictionaryUtil.GetDictStringByKey(symbol, "picture").Split(':', '@')).Distinct()
            .Order(StringComparer.Ordinal)
            .Select(name => Path.Combine(pictures, Path.GetFileName(name) + ".png")).Where(File.Exists).ToArray());

    public IEnumerable<string> Names => files.Keys;

    public IEnumerable<string> Sources(string name) => files[name];

    /// <summary>When the newest file in the bundle was written.</summary>
    public DateTime Written(string name) =>
        files[name].Select(File.GetLastWriteTimeUtc).DefaultIfEmpty(DateTime.UnixEpoch).Max();

    /// <summary>Null when there is no such bundle.</summary>
    public byte[]? Read(string name)
    {
        if (!files.TryGetValue(name, out var content)) return null;
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var file in content)
            {
                // Pictures don't get any smaller.
                var entry = archive.CreateEntry("pictures/" + Path.GetFileName(file), CompressionLevel.NoCompression);
                entry.LastWriteTime = Stamp;
                using var target = entry.Open();
                target.Write(File.ReadAllBytes(file));
            }
        return bytes.ToArray();
    }
}
