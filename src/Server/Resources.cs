using Game.Core;

namespace Server;

/// <summary>
/// The files that clients download: those of a folder as they are, the machine files enciphered, and the list that names
/// them all with size and digest.
/// </summary>
public sealed class Resources
{
    public const string ListName = "AndroidresourceVersion.txt";

    private readonly string root;
    private readonly string key;
    private readonly Dictionary<string, string> machines;
    private readonly Lazy<byte[]> list;

    /// <param name="folder">Files that are ready to be sent; none when empty.</param>
    /// <param name="key">Key of enciphered files; without it only the folder is served.</param>
    public Resources(string folder, Machines machines, string key)
    {
        root = folder == "" ? "" : Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        this.key = key;
        this.machines = key == "" ? [] : machines.Files.ToDictionary(file => file.Name, file => file.File);
        list = new Lazy<byte[]>(MakeList);
    }

    /// <summary>The named file; null when there is none. Nothing outside the folder has a name, whatever the text says.</summary>
    public Stream? Open(string name)
    {
        if (name == ListName && key != "") return new MemoryStream(list.Value);
        if (machines.TryGetValue(name, out var machine)) return new MemoryStream(Seal(machine));
        if (root == "" || name.Contains('\0')) return null;
        var full = Path.GetFullPath(Path.Combine(root, name));
        return full.StartsWith(root, StringComparison.Ordinal) && File.Exists(full) ? File.OpenRead(full) : null;
    }

    private byte[] Seal(string file) => DESUtil.Encrypt(File.ReadAllBytes(file), key);

    private byte[] MakeList()
    {
        var files = new Dict();
        var newest = DateTime.UnixEpoch;
        foreach (var (name, file) in machines) Add(name, file, Seal(file));
        if (Directory.Exists(root))
            foreach (var file in Directory.GetFiles(root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                Add(Path.GetRelativePath(root, file).Replace('\\', '/'), file, File.ReadAllBytes(file));
        // Clients take a list only when its version grows: that of the newest file does.
        var version = (long)(newest - DateTime.UnixEpoch).TotalSeconds;
        return DESUtil.Encrypt(System.Text.Encoding.UTF8.GetBytes(Json.Write(
            new Dict { ["version"] = version, ["loadFromRemote"] = true, ["versionDict"] = files })), key);

        void Add(string name, string file, byte[] bytes)
        {
            files[name] = new Dict { ["m"] = DESUtil.GetMD5(bytes), ["s"] = bytes.Length / 1048576.0, ["f"] = false, ["h"] = "" };
            var written = File.GetLastWriteTimeUtc(file);
            if (written > newest) newest = written;
        }
    }
}
