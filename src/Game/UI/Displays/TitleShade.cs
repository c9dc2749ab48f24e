using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Game.Dialogs;

namespace Game.UI.Displays;

/// <summary>On a counter that is lifted above the dialogs: the titles that it would cover fade meanwhile.</summary>
public sealed class TitleShade : Component
{
    const float Seconds = 0.2f;

    /// <summary>So far a counter may reach into a part without covering anything of it.</summary>
    const float Edge = 16;

    /// <summary>
    /// Parts of dialogs that give way together, when the counter lies on the first that is there. So does each sign and
    /// figure in a dialog's bar.
    /// </summary>
    static readonly string[][] Titles =
        [["ContentPanel/Ribbon", "ContentPanel/Title"], ["TitleText"], ["Welcome2/Title"]];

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
        foreach (var dialog in DialogManager.Instance.Showing.Where(static dialog => dialog.Exists()))
        {
            var titles = Titles.Select(paths =>
                paths.Select(path => dialog.Node.Find(path)).OfType<Node>().ToArray());
            var bar = dialog.Node.Find("Top")?.Children.Select(static part => new[] { part }) ?? [];
            foreach (var parts in titles.Concat(bar))
                if (parts is [var first, ..] && LiesOn(first))
                    foreach (var part in parts) _covered.Add(part.GetOrAdd<Group>());
        }
    }

    bool LiesOn(Node part) => !Node.IsUnder(part)
        && Place(part).Meet(Place(Node)) is { Width: > Edge, Height: > Edge };

    static Area Place(Node node)
    {
        var corner = node.ToWorld(node.Corner);
        return new(corner, node.ToWorld(node.Corner + node.Size) - corner);
    }
}
