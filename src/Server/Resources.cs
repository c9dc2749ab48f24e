using System.Text;

namespace Server;

/// <summary>
/// The files that clients download: those of a folder as they are, the machine files enciphered, the machines' bundles,
/// the manifest of all bundles, and the list that names them all with size and digest.
/// </summary>
public sealed class Resources
{
    public const string ListName = "AndroidresourceVersion.txt";

    private readonly string root;
    private readonly string key;
    private readonly Dictionary<string, string> machines;
    private readonly Bundles bundles;
    private readonly Lazy<(byte[] List, byte[] Manifest)> index;

    /// <param name="folder">Files that are ready to be sent; none when empty.</param>
    /// <param name="key">Key of enciphered files; without it only the folder is served.</param>
    /// <param name="pictures">Folder of the game's pictures.</param>
    /// <param name="digests">File that keeps the digests from run to run.</param>
    public Resources(string folder, Machines machines, string key, string pictures = "", string digests = "")
    {
        root = folder == "" ? "" : Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        this.key = key;
        this.machines = key == "" ? [] : machines.Files.ToDictionary(file => file.Name, file => file.File);
        bundles = new Bundles(machines, pictures);
        index = new(() => MakeIndex(new Digests(digests)));
    }

    /// <summary>
    /// The named file; null when there is none. Nothing outside the folder has a name, whatever the text says.
    /// </summary>
    public Stream? Open(string name)
    {
        if (key != "" && name == ListName) return new MemoryStream(index.Value.List);
        if (machines.TryGetValue(name, out var machine)) return new MemoryStream(Seal(machine));
        if (root != "" && !name.Contains('\0'))
        {
            var full = Path.GetFullPath(Path.Combine(root, name));
            if (full.StartsWith(root, StringComparison.Ordinal) && File.Exists(full)) return File.OpenRead(full);
        }
        if (key == "") return null;
        if (name == Bundles.Manifest) return new MemoryStream(index.Value.Manifest);
        return bundles.Read(name) is { } bundle ? new MemoryStream(bundle) : null;
    }

    private byte[] Seal(string file) => DESUtil.Encrypt(File.ReadAllBytes(file), key);

    private (byte[] List, byte[] Manifest) MakeIndex(Digests digests)
    {
        Dict files = [], packs = [];
        var newest = DateTime.UnixEpoch;
        foreach (var (name, file) in machines) Add(name, File.GetLastWriteTimeUtc(file), Measure(Seal(file)));
        if (Directory.Exists(root))
            foreach (var file in Directory.GetFiles(root, "*", SearchOption.AllDirectories)
                .Order(StringComparer.Ordinal))
                Add(Path.GetRelativePath(root, file).Replace('\\', '/'), File.GetLastWriteTimeUtc(file),
                    Measure(File.ReadAllBytes(file)));
        foreach (var name in bundles.Names.Where(name => !files.ContainsKey(name)))
            Add(name, bundles.Written(name), digests.Of(name, bundles.Sources(name), () => bundles.Read(name)!));
        // A manifest of the folder's own says more: what its bundles need.
        var manifest = Encoding.UTF8.GetBytes(Json.Write(new Dict { ["bundles"] = packs }));
        if (!files.ContainsKey(Bundles.Manifest)) Add(Bundles.Manifest, newest, Measure(manifest));
        // Without it no bundle can be used, so clients fetch it before play.
        ((Dict)files[Bundles.Manifest]!)["f"] = true;
        var version = digests.VersionOf(Json.Write(files), newest);
        digests.Save();
        var list = Json.Write(new Dict { ["version"] = version, ["loadFromRemote"] = true, ["versionDict"] = files });
        return (DESUtil.Encrypt(Encoding.UTF8.GetBytes(list), key), manifest);

        static (string, long) Measure(byte[] bytes) => (DESUtil.GetMD5(bytes), bytes.Length);

        void Add(string name, DateTime written, (string Digest, long Size) file)
        {
            var digest = file.Digest;
            files[name] = new Dict { ["m"] = digest, ["s"] = file.Size / 1048576.0, ["f"] = false, ["h"] = "" };
            if (name.StartsWith(Bundles.Folder, StringComparison.Ordinal) && name != Bundles.Manifest)
                packs[name[Bundles.Folder.Length..]] = new Dict { ["hash"] = digest };
            if (written > newest) newest = written;
        }
    }
}
