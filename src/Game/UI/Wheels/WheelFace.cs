using Engine.Graphics;

namespace Game.UI.Wheels;

/// <summary>
/// Beside a wheel and its <see cref="Wedges"/>: makes a wedge and a label for each entry of the wheel's table.
/// </summary>
public class WheelFace : Component
{
    /// <summary>So many wedges leave room for upright words.</summary>
    const int Wide = 14;

    /// <summary>Pairs for hub and rim, taken in turn.</summary>
    public List<Colour> wedges =
    [
        new(0xE02C4E), new(0xFF7686), new(0x258EE3), new(0x66D8FF), new(0xEF7A1E), new(0xFFB25A),
        new(0x8E38DF), new(0xD684FF), new(0x2AAA42), new(0x78E86A), new(0xD4369E), new(0xFF84D4),
    ];

    /// <summary>The pair of the highest value, and of those that aren't coins.</summary>
    public List<Colour> best = [new(0x14062E), new(0x4A1C9C)], special = [new(0xB86A00), new(0xFFD752)];

    /// <summary>
    /// Copied for each wedge and turned to it: as large as the wheel, with its label on the way to the top.
    /// </summary>
    public Node? item;

    readonly List<Node> _items = [];

    /// <summary>By wedge, for pictures of the machine's own.</summary>
    public IReadOnlyList<Node> Items => _items;

    internal List<Label> Lay(List<double> values)
    {
        if (Get<Wedges>() is { } disc)
        {
            var top = values.DefaultIfEmpty().Max();
            disc.Colours = [.. values.SelectMany((value, i) => value <= 0 ? special : value == top
                ? best : Pair(i, values.Count))];
        }
        foreach (var old in _items) old.DestroyNow();
        _items.Clear();
        var labels = new List<Label>();
        for (var i = 0; item != null && i < values.Count; i++)
        {
            var made = Copy.Of(item, Node);
            (made.Rotation, made.ActiveSelf) = (-360f * i / values.Count, true);
            _items.Add(made);
            if (made.GetBelow<Label>() is not { } label) continue;
            if (values.Count > Wide) Narrow(made, label, values.Count);
            labels.Add(label);
        }
        return labels;
    }

    // The words run along the wedge, no higher than it is wide.
    void Narrow(Node made, Label label, int count)
    {
        var across = Node.Size.X;
        MonoFun.FindSceneObjectAndSetActive(made, "Icon", false);
        label.Size = MathF.Min(label.Size, MathF.Round(across * 1.6f / count));
        label.Node.SizeDelta = new(across * 0.28f, label.Size * 1.3f);
        (label.Node.Rotation, label.Align) = (90, Align.Right);
        label.Node.LocalPosition = new(0, across * 0.33f);
    }

    // The last wedge touches the first.
    List<Colour> Pair(int index, int count)
    {
        var pairs = wedges.Count / 2;
        return wedges.GetRange((index == count - 1 && index % pairs == 0 ? pairs / 2 : index % pairs) * 2, 2);
    }
}
