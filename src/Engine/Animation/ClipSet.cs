namespace Engine.Animation;

/// <summary>The clips of a kind of thing, by trigger. Case doesn't matter.</summary>
public sealed class ClipSet
{
    readonly Dictionary<string, Clip> _clips = new(StringComparer.OrdinalIgnoreCase);
    readonly List<Clip> _families = [];

    internal ClipSet(string name) => Name = name;

    public string Name { get; }

    /// <summary>What plays when a node is shown.</summary>
    public string Entry { get; internal set; } = "";

    /// <summary>What the file and those that it extends call by a word: one or several paths.</summary>
    internal Dictionary<string, string> Names { get; } = [];

    public IEnumerable<string> Triggers => _clips.Keys;

    public IEnumerable<ClipCall> Calls => _clips.Values.SelectMany(c => c.Calls);

    internal IEnumerable<Clip> All => _clips.Values;

    internal void Add(Clip clip)
    {
        _clips[clip.Name] = clip;
        _families.RemoveAll(c => string.Equals(c.Name, clip.Name, StringComparison.OrdinalIgnoreCase));
        if (clip.Name.Contains('*')) _families.Add(clip);
    }

    /// <summary>
    /// By name, or the longest family such as "award*" that it belongs to. "award-1" means none and belongs to none.
    /// </summary>
    internal Clip? Find(string trigger)
    {
        if (_clips.TryGetValue(trigger, out var clip)) return clip;
        foreach (var family in _families)
            if (family.Name.Length > (clip?.Name.Length ?? 0) && ClipTargets.Matches(trigger, family.Name)
                && trigger[family.Name.IndexOf('*')..] is not ['-', >= '0' and <= '9', ..]) clip = family;
        return clip?.As(trigger);
    }
}
