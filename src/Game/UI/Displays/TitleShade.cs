using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Game.Dialogs;

namespace Game.UI.Displays;

/// <summary>On a counter that is lifted above the dialogs: the titles that it would cover fade meanwhile.</summary>
public sealed class TitleShade : Component
{
    const float Seconds = 0.2f;

    /// <summary>Parts of dialogs that give way together, when the counter lies on the first that is there.</summary>
    static readonly string[][] Titles =
        [["ContentPanel/Ribbon", "ContentPanel/Title"], ["Top/Sign"], ["Top/Currency"], ["Welcome2/Title"]];

    /// <summary>The points of the counter that are tried, in parts of its size from its middle.</summary>
    static readonly Vector2[] Probes = [new(-0.4f, -0.3f), new(0, -0.3f), new(0.4f, -0.3f), new(0, 0.3f)];

    readonly HashSet<Group> _covered = [];
    float _alpha = 1;
    bool _lifted;

    public void Set(bool lifted)
    {
        if (lifted == _lifted) return;
        _lifted = lifted;
        Tween.To(() => _alpha, lifted ? 0 : 1, Seconds, alpha => _alpha = alpha, owner: this);
    }

    // Late, because the clip of a dialog that is just opening sets the same alphas.
    protected override void LateUpdate()
    {
        if (_lifted) FindCovered();
        foreach (var group in _covered) group.Living()?.Alpha = _alpha;
        if (!_lifted && _alpha == 1) _covered.Clear();
    }

    void FindCovered()
    {
        foreach (var dialog in DialogManager.Instance.Showing)
            foreach (var paths in Titles)
            {
                if (dialog.Destroyed) continue;
                var parts = paths.Select(path => dialog.Node.Find(path)).OfType<Node>().ToList();
                if (parts.Count == 0 || !LiesOn(parts[0])) continue;
                foreach (var part in parts) _covered.Add(part.GetOrAdd<Group>());
            }
    }

    bool LiesOn(Node plate) =>
        !Node.IsUnder(plate) && Array.Exists(Probes, probe => plate.Contains(Node.WorldPosition + probe * Node.Size));
}
