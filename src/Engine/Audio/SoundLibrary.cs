using System.IO.Enumeration;
using Engine.Audio.Synthesis;
using Engine.Files;
using Engine.Objects;
using Engine.Screens;

namespace Engine.Audio;

/// <summary>
/// All sounds by name. They are written as notes in content/sounds and worked out when they are first asked for. Files
/// in a subfolder belong to whoever has that name, such as a machine or a palette, and come before the common ones
/// there.
/// </summary>
public sealed class SoundLibrary
{
    /// <summary>
    /// Decibels of an owner's sound that no common one is like and that says nothing itself: a small sign, which leaves
    /// room for what is won.
    /// </summary>
    const float OwnLevel = -4;

    static readonly Lazy<SoundLibrary> Shipped = new(() => new SoundLibrary(Content.File("sounds")));

    readonly string _folder;
    readonly Lazy<HashSet<string>> _owners;
    readonly Lock _lock = new();
    readonly Dictionary<string, Recipe> _recipes = new(StringComparer.Ordinal);
    readonly List<(string Pattern, Recipe Recipe)> _families = [];
    readonly Dictionary<(Recipe, string), SoundClip> _effects = [];

    // Music takes much room: it stays only while someone holds it.
    readonly Dictionary<(Recipe, string), WeakReference<SoundClip>> _music = [];
    readonly List<Problem> _problems = [];

    /// <summary>Of owners: they name the key.</summary>
    readonly Dictionary<string, Recipe> _tunes = [];

    /// <summary>Common sounds as an owner has them: in its key, or over its tune.</summary>
    readonly Dictionary<(Recipe, object), Recipe> _fitted = [];

    /// <summary>The owners whose folders have been read; "" stands for the common files.</summary>
    readonly HashSet<string> _read = [];
    Dictionary<string, Instrument>? _instruments;

    public SoundLibrary(string folder)
    {
        _folder = folder;
        _owners = new(() => Directory.Exists(folder)
            ? [.. Directory.GetDirectories(folder).Select(path => Path.GetFileName(path))] : []);
    }

    /// <summary>The game's own sounds, shared by all stages that bring none.</summary>
    public static SoundLibrary Of(Stage stage) => stage.Service(() => Shipped.Value);

    public IReadOnlyList<Problem> Problems
    {
        get
        {
            lock (_lock)
            {
                ReadAll();
                return [.. _problems];
            }
        }
    }

    /// <summary>Every name, with its folder before it.</summary>
    public IReadOnlyList<string> Names
    {
        get
        {
            lock (_lock)
            {
                ReadAll();
                return [.. _recipes.Keys.Order(StringComparer.Ordinal)];
            }
        }
    }

    /// <param name="name">"Blink+2" is "Blink" two notes higher in the key of whoever plays it.</param>
    /// <param name="owners">Whose sounds come first, in this order; empty ones don't count.</param>
    /// <returns>Nothing when neither an owner's sounds nor the common ones know the name.</returns>
    public SoundClip? Find(string name, params ReadOnlySpan<string> owners) => Find(name, null, owners);

    /// <param name="over">A tune that is heard in place of the owners': what is common sounds in its key.</param>
    /// <inheritdoc cref="Find(string, ReadOnlySpan{string})"/>
    public SoundClip? Find(string name, SoundClip? over, params ReadOnlySpan<string> owners)
    {
        lock (_lock)
        {
            if (Recipe(name, owners, (over?.Recipe as Recipe)?.Key) is not { } recipe) return null;
            // One recipe may have many names; a clip is known by the one it was asked for.
            var key = (recipe, name);
            if (_effects.TryGetValue(key, out var clip)
                || _music.TryGetValue(key, out var kept) && kept.TryGetTarget(out clip))
                return clip;
            clip = new SoundClip(name, recipe.Seconds, stereo: true, () => Renderer.Render(recipe))
            {
                Recipe = recipe, Music = recipe.Music, Release = recipe.Music ? 0.5f : recipe.Release,
                Varies = recipe.Varies, HeldFrom = recipe.Held?.From,
            };
            if (recipe.Music) _music[key] = new(clip);
            else _effects[key] = clip;
            return clip;
        }
    }

    /// <summary>Reads the common files on another core, before the first sound would halt a frame for them.</summary>
    public Task Preload() => Task.Run(() => Find(""));

    /// <summary>
    /// How much of a sound lies on each of the twelve notes from C on, in whichever octave; drums don't count.
    /// </summary>
    public double[] Notes(string name, params ReadOnlySpan<string> owners) =>
        Find(name, owners) is { } clip ? clip.Notes(clip.Seconds) : new double[12];

    /// <summary>
    /// <see cref="ForgetOwned"/> frees nothing: a recording, which runs ahead of the clock, is back at a machine within
    /// a moment.
    /// </summary>
    public bool Keeps { get; init; }

    /// <summary>
    /// Frees the sounds that belong to owners. One that still plays goes on, and all are there when asked for again.
    /// </summary>
    public void ForgetOwned()
    {
        if (Keeps) return;
        lock (_lock)
        {
            _read.RemoveWhere(static owner => owner != "");
            _families.RemoveAll(static family => family.Pattern.Contains('/'));
            foreach (var name in _recipes.Keys.Where(static name => name.Contains('/'))) _recipes.Remove(name);
            _tunes.Clear();
            _fitted.Clear();
            HashSet<Recipe> common = [.. _recipes.Values, .. _families.Select(static family => family.Recipe)];
            foreach (var key in _effects.Keys.Where(key => !common.Contains(key.Item1))) _effects.Remove(key);
            foreach (var key in _music.Keys.Where(key => !common.Contains(key.Item1))) _music.Remove(key);
        }
    }

    /// <param name="key">In place of the owners', as <see cref="Synthesis.Recipe.Key"/>.</param>
    Recipe? Recipe(string name, ReadOnlySpan<string> owners, int? key = null)
    {
        Read("");
        if (name.Length == 0) return null;
        foreach (var owner in owners) Read(owner);
        if (name.Split('/') is [var named, _]) Read(named);
        if (name.Length > 2 && name[^2] == '+' && name[^1] - '0' is > 0 and < 10 and var steps)
            return Recipe(name[..^2], owners, key) is { } lower
                ? Raised(lower, steps, key ?? (Tune(owners) ?? lower).Key) : null;
        foreach (var owner in owners)
            if (owner != "" && Recipe($"{owner}/{name}") is { } own) return own;
        if (Recipe(name) is not { } common) return null;
        if (common.Over is { } over && Recipe(over.Tune, owners) is { } tune)
            return Fitted(common, tune, () => common.Accompany(tune, over.Faster));
        return key is { } other ? InKey(common, other) : InKey(common, Tune(owners) ?? common);
    }

    /// <summary>All is heard in its key while they play.</summary>
    Recipe? Tune(ReadOnlySpan<string> owners)
    {
        foreach (var owner in owners)
            if (_tunes.TryGetValue(owner, out var tune)) return tune;
        return null;
    }

    /// <summary>What is common sounds in the key of whoever plays it.</summary>
    Recipe InKey(Recipe common, Recipe tune)
    {
        if (common.IsWin && tune.WinsIn is { } first)
            return Fitted(common, (first, "minor"), () => common.Moved(first, minor: true));
        // What is won sounds over common music too: that goes to the same minor, or to the major key with its notes,
        // which lies three semitones higher.
        return InKey(common, common.Music && tune.WinsIn is { } wins
            ? wins - (common.WinsIn ?? common.Key - 3) + common.Key : tune.Key);
    }

    Recipe InKey(Recipe common, int key)
    {
        var up = Harmony.Nearest(key - common.Key);
        return Fitted(common, up, () => common.Moved(up));
    }

    Recipe Raised(Recipe lower, int steps, int key) =>
        Fitted(lower, (steps, key), () => lower.Raised(steps, key));

    Recipe Fitted(Recipe common, object to, Func<Recipe> make) =>
        _fitted.TryGetValue((common, to), out var fitted) ? fitted : _fitted[(common, to)] = make();

    /// <summary>
    /// By name, or the longest family such as "ReelStop*" that it belongs to. "Sliding_-1" means none and belongs to
    /// none.
    /// </summary>
    Recipe? Recipe(string name)
    {
        if (_recipes.TryGetValue(name, out var recipe)) return recipe;
        if (name.Length > 1 && name[^2] == '-' && char.IsAsciiDigit(name[^1])) return null;
        var best = 0;
        // An owner's name is no part of a sound's: "padlock/Spin" doesn't belong to "*lock*".
        foreach (var (pattern, family) in _families)
            if (pattern.Length > best && pattern.Contains('/') == name.Contains('/')
                && FileSystemName.MatchesSimpleExpression(pattern, name, ignoreCase: false))
                (best, recipe) = (pattern.Length, family);
        return recipe;
    }

    void ReadAll()
    {
        Read("");
        foreach (var owner in _owners.Value.Order(StringComparer.Ordinal)) Read(owner);
    }

    /// <summary>
    /// Reads a folder when it is first needed. The common files come first: those of an owner may build on them.
    /// </summary>
    void Read(string owner)
    {
        if (!_read.Add(owner) || !(owner == "" ? Directory.Exists(_folder) : _owners.Value.Contains(owner))) return;
        var book = Path.Combine(_folder, "instruments.txt");
        _instruments ??= File.Exists(book)
            ? new InstrumentReader(_problems).Read("sounds/instruments.txt", File.ReadAllText(book)) : [];
        var prefix = owner == "" ? "" : owner + "/";
        // Music first, since it tells the key.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(_folder, owner), "*.txt").Where(f => f != book)
            .OrderBy(static file => Path.GetFileName(file) != "music.txt").ThenBy(static file => file,
                StringComparer.Ordinal))
        {
            var read = new List<Recipe>();
            // An owner's sound may be like the common one of its own name.
            new RecipeReader(_instruments, name => Recipe(prefix + name) is { Events.Count: > 0 } own ? own
                : Recipe(name) is { } common && _tunes.TryGetValue(owner, out var tune) ? InKey(common, tune)
                : Recipe(name), _problems)
                .Read($"sounds/{prefix}{Path.GetFileName(file)}", File.ReadAllText(file), (names, recipe) =>
                {
                    read.Add(recipe);
                    foreach (var name in names)
                        if (name.Contains('*')) _families.Add((prefix + name, recipe));
                        else _recipes[prefix + name] = recipe;
                });
            if (owner == "")
            {
                if (Path.GetFileName(file) == "wins.txt") read.ForEach(static recipe => recipe.IsWin = true);
                continue;
            }
            if (read.Find(static recipe => recipe.Music) is { } music) _tunes.TryAdd(owner, music);
            foreach (var recipe in read.Where(static recipe => !recipe.Music))
            {
                var common = Recipe(recipe.Name);
                recipe.Level ??= common == null ? OwnLevel : common.Level;
                recipe.Varies |= common?.Varies == true;
            }
        }
    }
}
