using System.Numerics;

namespace Themes.Cards;

/// <summary>
/// A bingo card beside the reels: makes its cells of the one in its screen, lights lines, and lets balls fly.
/// </summary>
public class DaubCard : PlayAnimatorMono
{
    public int side = 5;

    /// <summary>Cells are numbered down the columns instead of along the rows.</summary>
    public bool byColumns;

    /// <summary>Cells are numbered upwards, as the reels of a grid are.</summary>
    public bool upwards;

    [Child("Cells/Cell")] Node pattern = null!;
    [Child("Lines/Line")] Node line = null!;
    [Child("Fly")] Node fly = null!;
    readonly List<Node> _lit = [];

    public List<DaubCell> Cells => field ??= [.. Enumerable.Range(0, side * side).Select(MakeCell)];

    public void ShowLine(List<int> cells)
    {
        var light = Copy.Of(line, line.Parent);
        light.Get<Line>()!.Points = [Cells[cells[0]].Node.LocalPosition, Cells[cells[^1]].Node.LocalPosition];
        light.ActiveSelf = true;
        _lit.Add(light);
    }

    public void HideLines()
    {
        foreach (var light in _lit) light.Destroy();
        _lit.Clear();
    }

    public void ShowOneToGo(List<int> cells)
    {
        foreach (var cell in Cells) cell.ShowOneToGo(cells.Contains(cell.mIndex));
    }

    /// <summary>A ball, or any other picture, flies from one place of the machine to another.</summary>
    public void Fly(Node from, Node to, string picture, string words, float seconds, Action? landed = null)
    {
        fly.Get<Image>("Ball")!.Picture = picture;
        fly.Get<Label>("Ball/Text")!.Text = words;
        new FlyBezier(fly) { timeRange = new(seconds) }.CreateCoinBezierFrom(from, to, fly.Get<BezierPath>(), 1);
        if (landed != null) this.After(seconds, landed);
    }

    DaubCell MakeCell(int index)
    {
        var (x, y) = byColumns ? (index / side, index % side) : (index % side, index / side);
        var corner = new Vector2(x, upwards ? y : side - 1 - y);
        var node = Copy.Of(pattern, pattern.Parent, "Cell" + CardLines.Key(index));
        node.SetAnchors(corner / side, (corner + Vector2.One) / side);
        (node.OffsetMin, node.OffsetMax, node.ActiveSelf) = (default, default, true);
        var cell = node.Get<DaubCell>()!;
        cell.mIndex = index;
        return cell;
    }
}
