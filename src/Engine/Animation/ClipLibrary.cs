using Engine.Files;
using Engine.Objects;
using Engine.Screens;

namespace Engine.Animation;

/// <summary>
/// All clips of a folder, by the names of their files. Each file is read when it is first asked for, and kept.
/// </summary>
public sealed class ClipLibrary
{
    static readonly Lazy<ClipLibrary> Shipped = new(() => new ClipLibrary(Content.File("clips")));

    readonly string _folder;
    readonly Lock _lock = new();
    readonly Dictionary<string, ClipSet?> _sets = [];
    readonly List<Problem> _problems = [];
    Dictionary<string, string>? _files;

    public ClipLibrary(string folder) => _folder = folder;

    /// <summary>The game's own clips, shared by all stages that bring none.</summary>
    public static ClipLibrary Of(Stage stage) => stage.Service(() => Shipped.Value);

    public IReadOnlyCollection<string> Names
    {
        get
        {
            lock (_lock) return [.. Files.Keys.Order(StringComparer.Ordinal)];
        }
    }

    /// <summary>All mistakes found in the files read so far.</summary>
    public IReadOnlyList<Problem> Problems
    {
        get
        {
            lock (_lock) return [.. _problems];
        }
    }

    Dictionary<string, string> Files => _files ??= !Directory.Exists(_folder) ? []
        : Directory.EnumerateFiles(_folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .GroupBy(f => Path.GetFileNameWithoutExtension(f)).ToDictionary(g => g.Key, g => g.First());

    /// <summary>Nothing for a name without a file.</summary>
    public ClipSet? Find(string name)
    {
        lock (_lock)
        {
            if (_sets.TryGetValue(name, out var known)) return known;
            if (!Files.TryGetValue(name, out var file)) return _sets[name] = null;
            _sets[name] = null; // Met again while it is read: it extends itself.
            var set = new ClipSet(name);
            new ClipReader($"clips/{Path.GetRelativePath(_folder, file).Replace('\\', '/')}", set, Find, _problems)
                .Read(File.ReadAllText(file));
            return _sets[name] = set;
        }
    }

    /// <summary>Forgets everything read, so that changed files are seen.</summary>
    public void Refresh()
    {
        lock (_lock)
        {
            _sets.Clear();
            _problems.Clear();
            _files = null;
        }
    }
}
