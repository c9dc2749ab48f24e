using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Game.Dialogs;

namespace Game.UI.Displays;

/// <summary>On a counter that is lifted above the dialogs: the titles that it would cover fade meanwhile.</summary>
public sealed class TitleShade : Component
{
    const float Seconds = 0.2f, Whole = 1.75f;

    /// <summary>So far a counter may reach into a part without covering anything of it.</summary>
    const float Edge = 16;

    /// <summary>
    /// Parts of dialogs that give way together, when the counter lies on the first that is there. So does each sign and
    /// figure in a dialog's bar.
    /// </summary>
    static readonly string[][] Titles =
        [["ContentPanel/Ribbon", "ContentPanel/Title"], ["TitleText"], ["Welcome2/Title"]];

    // How much of each part is left. One that only passes below the counter with its dialog keeps above 1.
    readonly Dictionary<Group, float> _left = [];
    bool _lifted;

    public void Set(bool lifted) => _lifted = lifted;

    // Late, because the clip of a dialog that is just opening sets the same alphas.
    protected override void LateUpdate()
    {
        if (!_lifted && _left.Count == 0) return;
        var covered = _lifted ? FindCovered() : [];
        foreach (var group in covered) _left.TryAdd(group, Whole);
        foreach (var (group, before) in _left.ToList())
        {
            var left = Math.Clamp(before + (covered.Contains(group) ? -1 : 1) * Clock.Step / Seconds, 0, Whole);
            if (left < 1 || before < 1) group.Living()?.Alpha = Math.Min(1, left);
            _left[group] = left;
            if (left == Whole || !group.Exists()) _left.Remove(group);
        }
    }

    HashSet<Group> FindCovered()
    {
        var covered = new HashSet<Group>();
        foreach (var dialog in DialogManager.Instance.Showing.Where(static dialog => dialog.Exists()))
        {
            var titles = Titles.Select(paths =>
                paths.Select(path => dialog.Node.Find(path)).OfType<Node>().ToArray());
            var bar = dialog.Node.Find("Top")?.Children.Select(static part => new[] { part }) ?? [];
            foreach (var parts in titles.Concat(bar))
                if (parts is [var first, ..] && LiesOn(first))
                    foreach (var part in parts) covered.Add(part.GetOrAdd<Group>());
        }
        return covered;
    }

    bool LiesOn(Node part) => !Node.IsUnder(part)
        && Place(part).Meet(Place(Node)) is { Width: > Edge, Height: > Edge };

    static Area Place(Node node)
    {
        var corner = node.ToWorld(node.Corner);
        return new(corner, node.ToWorld(node.Corner + node.Size) - corner);
    }
}
