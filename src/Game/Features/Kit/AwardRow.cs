using System.Numerics;
using Engine.Layout;
using Game.Actions.Awards;

namespace Game.Features.Kit;

/// <summary>Lays out any number of awards side by side, smaller when they don't fit.</summary>
public sealed class AwardRow : Component
{
    /// <summary>From so many on they take <see cref="many"/>.</summary>
    const int Many = 6;

    float _width, _scale;

    /// <summary>The part that shows one award. Its child "Kind", if it has one, gets the award's name.</summary>
    public string item = "EventAward";

    /// <summary>The part for an award that is the only one; empty takes <see cref="item"/>.</summary>
    public string alone = "";

    /// <summary>
    /// The part for one of many, a flat one that stays large in several lines; it brings its own gaps. Empty takes
    /// <see cref="item"/>.
    /// </summary>
    public string many = "";

    /// <summary>More than so many may stand in several lines; 0 keeps to one.</summary>
    public int perLine;

    /// <summary>Shows the awards in the row at a path, in place of what stood there.</summary>
    public static void Fill(Node screen, string path, IEnumerable<AwardNode> awards) =>
        screen.Find(path)?.GetOrAdd<AwardRow>().Show(awards);

    public void Show(IEnumerable<AwardNode> awards)
    {
        if (_width == 0) (_width, _scale) = (Node.Size.X, Node.Scale.X);
        foreach (var old in Node.Children.ToArray())
        {
            old.ActiveSelf = false;
            old.Destroy();
        }
        var all = Rewards.Gathered(awards).ToList();
        var flat = all.Count >= Many && many != "";
        var part = flat ? many : all.Count == 1 && alone != "" ? alone : item;
        var views = all.ConvertAll(award => Add(part, award));
        var (row, stacked) = (Node.Get<Row>(), perLine > 0 && views.Count > perLine);
        var spacing = row?.Spacing ?? 0;
        row?.Enabled = !stacked;
        var wide = stacked ? _width : Math.Max(views.Sum(view => view.SizeDelta.X + spacing) - spacing, _width);
        Node.SizeDelta += new Vector2(wide - Node.Size.X, 0);
        if (wide > 0) Node.Scale = new(_scale * _width / wide);
        if (stacked) Stack(views, flat ? 0 : spacing);
    }

    Node Add(string part, AwardNode award)
    {
        var view = Node.Add(Templates.Load(part) ?? throw new FileNotFoundException($"No part '{part}'"));
        view.Get<GoodsIconUI>()?.Init(award);
        MonoFun.FindTextAndSetText(view, "Kind", award.InWords());
        return view;
    }

    /// <summary>In as many lines as lets them be largest, around the middle; the last is the shortest.</summary>
    void Stack(List<Node> views, float spacing)
    {
        var step = views[0].SizeDelta + new Vector2(spacing, 0);
        var across = Enumerable.Range(1, views.Count).MaxBy(Scale);
        var (lines, scale) = (Lines(across), Scale(across));
        foreach (var (i, view) in views.Index())
        {
            var (line, place) = Math.DivRem(i, across);
            var count = Math.Min(across, views.Count - line * across);
            view.Scale = new(scale);
            view.LocalPosition = new Vector2(place - (count - 1) / 2f, (lines - 1) / 2f - line) * step * scale;
        }

        int Lines(int inLine) => (views.Count + inLine - 1) / inLine;
        float Scale(int inLine) =>
            Math.Min(1, Math.Min(_width / (inLine * step.X), Node.Size.Y / (Lines(inLine) * step.Y)));
    }
}
