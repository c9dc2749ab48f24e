using Engine.Objects;

namespace Engine.Controls;

/// <summary>Toggles of which one at a time is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> _members = [];

    /// <summary>A second tap switches the chosen one off.</summary>
    [Set] public bool AllowNone { get; set; }

    public IReadOnlyList<Toggle> Members => _members;
    public Toggle? Chosen => _members.Find(t => t.IsOn);

    internal void Join(Toggle toggle)
    {
        if (!_members.Contains(toggle)) _members.Add(toggle);
        if (toggle.IsOn) Choose(toggle);
    }

    internal void Leave(Toggle toggle) => _members.Remove(toggle);

    internal void Choose(Toggle toggle)
    {
        foreach (var other in _members.ToArray())
            if (other != toggle && other.IsOn) Drop(other);
    }

    void Drop(Toggle toggle)
    {
        toggle.SetQuietly(false);
        toggle.Changed.Raise(false);
    }
}
