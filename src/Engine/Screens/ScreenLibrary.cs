using Engine.Animation;
using Engine.Files;
using Engine.Objects;

namespace Engine.Screens;

/// <summary>
/// All screens of a folder, found by name in whatever subfolder they lie. Each is read and worked out when it is first
/// asked for, and kept for a while. Can be shared by stages on several threads.
/// </summary>
public sealed class ScreenLibrary
{
    const int RememberedDialogs = 24;

    readonly (string Path, string Title)[] _folders;
    readonly List<string> _dialogs = [];
    readonly Lock _lock = new();
    readonly Dictionary<string, Blueprint> _ready = [];
    readonly HashSet<string> _told = [];
    readonly Dictionary<string, string> _bases = [];
    Dictionary<string, (Draft? Draft, List<Problem> Problems)> _merged = [], _longRead = [];
    Dictionary<string, string> _files = [];

    /// <param name="folder">Holds the XML files; a screen is called like its file, without the folders.</param>
    /// <param name="title">What messages call the folder.</param>
    public ScreenLibrary(string folder, Vocabulary vocabulary, string? title = null)
        : this(vocabulary, (folder, title ?? Path.GetFileName(folder))) { }

    /// <summary>The screens of several folders, as one.</summary>
    public ScreenLibrary(Vocabulary vocabulary, params (string Path, string Title)[] folders)
    {
        (_folders, Vocabulary) = (folders, vocabulary);
        Refresh();
    }

    static readonly Lazy<ScreenLibrary> Own =
        new(() => new(Content.File("screens"), Vocabulary.Standard, "content/screens"));

    /// <summary>The game's own screens.</summary>
    public static ScreenLibrary Standard => Own.Value;

    /// <summary>The game's own screens, unless the stage was given others.</summary>
    public static ScreenLibrary Of(Stage stage) => stage.Service(() => Standard);

    public Vocabulary Vocabulary { get; }

    /// <summary>What the screens' animators are checked against.</summary>
    public ClipLibrary Clips => _clips ??= new(Content.File("clips"));
    ClipLibrary? _clips;

    public IEnumerable<string> Names => _files.Keys.Order(StringComparer.Ordinal);

    /// <summary>The screen that this one extends, if any.</summary>
    public string? BaseOf(string name)
    {
        lock (_lock)
        {
            Merged(name);
            return _bases.GetValueOrDefault(name);
        }
    }

    public bool Has(string name) => _files.ContainsKey(name);

    /// <summary>The folder in which a screen's file lies, such as "base"; empty for none.</summary>
    public string FolderOf(string name) =>
        _files.TryGetValue(name, out var path)
            ? Path.GetDirectoryName(Path.GetRelativePath(Home(path).Path, path))!.Replace('\\', '/') : "";

    /// <summary>Forgets everything read so far, and looks for files anew.</summary>
    /// <exception cref="ContentException">Two files of one name.</exception>
    public void Refresh()
    {
        lock (_lock)
        {
            _ready.Clear();
            _merged.Clear();
            _longRead.Clear();
            _bases.Clear();
            _told.Clear();
            _clips = null;
            var files = new Dictionary<string, string>(StringComparer.Ordinal);
            var twice = new List<Problem>();
            foreach (var (folder, _) in _folders.Where(folder => Directory.Exists(folder.Path)))
                foreach (var path in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
                    if (!files.TryAdd(Path.GetFileNameWithoutExtension(path), path))
                        twice.Add(new(new(Short(path), 0),
                            $"the name is taken by {Short(files[Path.GetFileNameWithoutExtension(path)])}"));
            _files = files;
            if (twice.Count > 0) throw new ContentException(twice);
        }
    }

    /// <summary>Gives up what was worked out of a screen; it is read again when it is next asked for.</summary>
    public void Forget(string name)
    {
        lock (_lock)
        {
            _ready.Remove(name);
            _merged.Remove(name);
            _longRead.Remove(name);
        }
    }

    /// <summary>
    /// Gives up the files that nothing has been worked out of since the last time. Screens that are worked out stay so.
    /// </summary>
    public void ForgetUnused()
    {
        lock (_lock) (_longRead, _merged) = (_merged, []);
    }

    /// <summary>Nothing for a name without a file, and for a file that is no XML.</summary>
    public Blueprint? Find(string name) => Find(name, out _);

    public Blueprint? Find(string name, out IReadOnlyCollection<Problem> problems)
    {
        lock (_lock)
        {
            if (_ready.GetValueOrDefault(name) is { } ready)
            {
                problems = ready.Problems;
                return ready;
            }
            var (draft, found) = Merged(name);
            problems = found;
            if (draft == null) return null;
            ready = new Compiler(Vocabulary, part => _files.ContainsKey(part) ? Merged(part).Draft : null, [.. found])
                .Compile(draft);
            problems = ready.Problems;
            return _ready[name] = ready;
        }
    }

    /// <summary>A part with the values that it takes; nothing if there is no such part.</summary>
    public Blueprint? Find(PartUse given)
    {
        lock (_lock)
        {
            if (Merged(given.Part) is not ({ } part, var found)) return null;
            List<Problem> problems = [.. found];
            var use = given.Draft(part, problems);
            return new Compiler(Vocabulary, name => _files.ContainsKey(name) ? Merged(name).Draft : null, problems)
                .Compile(use);
        }
    }

    /// <summary>The part that a screen uses at a path, with what it gives it: to use the same elsewhere.</summary>
    public PartUse? UseAt(string screen, string path)
    {
        lock (_lock)
        {
            if (Merged(screen).Draft is not { } top || top.Find(path) is not { Kind: { } kind } use) return null;
            if (Merged(kind).Draft is not { } part) return null;
            return new(kind, [.. part.Takes.Keys.Where(use.Values.ContainsKey)
                .Select(key => $"{key}={Filled(use.Values[key].Text)}")]);

            string Filled(string text) =>
                top.Takes.Aggregate(text, (filled, take) => filled.Replace($"{{{take.Key}}}", take.Value.Text));
        }
    }

    /// <summary>Every mistake that can be found without running the screen.</summary>
    public IReadOnlyCollection<Problem> Check(string name)
    {
        var blueprint = Find(name, out var problems);
        return blueprint == null ? problems : [.. problems, .. blueprint.Inspect(Clips)];
    }

    /// <summary>
    /// A new tree of the screen, which hangs nowhere yet. Mistakes in its file are reported once, and the rest is
    /// built.
    /// </summary>
    public Node? Build(string name)
    {
        var blueprint = Find(name, out var problems);
        bool news;
        lock (_lock) news = problems.Count > 0 && _told.Add(name);
        if (news) Stage.Current.Report(new ContentException(problems), $"screen {name}");
        if (blueprint?.Kind == "Dialog") Remember(name);
        return blueprint?.Build();
    }

    /// <summary>Of the hundreds of dialogs, only those last opened stay worked out.</summary>
    void Remember(string dialog)
    {
        lock (_lock)
        {
            _dialogs.Remove(dialog);
            _dialogs.Add(dialog);
            if (_dialogs.Count <= RememberedDialogs) return;
            Forget(_dialogs[0]);
            _dialogs.RemoveAt(0);
        }
    }

    /// <summary>The file's content laid over that of the screen it extends.</summary>
    (Draft? Draft, List<Problem> Problems) Merged(string name)
    {
        if (_merged.TryGetValue(name, out var known)) return known;
        if (_longRead.Remove(name, out known)) return _merged[name] = known;
        var problems = new List<Problem>();
        if (!_files.TryGetValue(name, out var path)) return (null, problems);
        _merged[name] = (null, problems); // Met again while it is read: it extends itself.
        var draft = Reader.Read(name, Short(path), File.ReadAllText(path), problems);
        if (draft != null && draft.Values.Remove("extends", out var extends))
        {
            _bases[name] = extends.Text;
            var (below, more) = Merged(extends.Text);
            problems.AddRange(more);
            if (below == null)
                problems.Add(new(extends.Spot,
                    $"no screen '{extends.Text}' to extend{Vocabulary.Near(extends.Text, _files.Keys)}"));
            else
            {
                problems.AddRange(draft.Slips(below));
                var whole = below.Copy(name);
                whole.Overlay(draft);
                draft = whole;
            }
        }
        return _merged[name] = (draft, problems);
    }

    (string Path, string Title) Home(string path) =>
        _folders.First(folder => path.StartsWith(folder.Path, StringComparison.Ordinal));

    string Short(string path) => $"{Home(path).Title}/{Path.GetRelativePath(Home(path).Path, path).Replace('\\', '/')}";
}
