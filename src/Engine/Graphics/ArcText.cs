using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>
/// A short title whose letters stand on a bow, each a node of its own, so that clips can drop them one by one.
/// </summary>
public sealed class ArcText : Component
{
    [Set] public string Style { get; set { field = value; Lay(); } } = "logo";

    [Set] public float Size { get; set { field = value; Lay(); } } = 160;

    [Set] public string Palette { get; set { field = value; Lay(); } } = "";

    /// <summary>Makes the letters smaller where they are wider than the node.</summary>
    [Set] public bool Fit { get; set { field = value; Lay(); } }

    /// <summary>Degrees by which the outer letters lean outwards.</summary>
    [Set] public float Bend { get; set { field = value; Lay(); } } = 8;

    /// <summary>How much lower than the middle the outer letters stand.</summary>
    [Set] public float Drop { get; set { field = value; Lay(); } } = 14;

    /// <summary>Added between letters, as a part of the size.</summary>
    [Set] public float Spacing { get; set { field = value; Lay(); } }

    // Comes last, so that a screen file's values are all there when the letters are laid.
    [Set] public string Text { get; set { field = value; Lay(); } } = "";

    void Lay()
    {
        if (!HasNode || Text.Length == 0) return;
        foreach (var old in Node.Children.ToArray()) old.DestroyNow();
        var letters = new List<(Node Node, float Width)>();
        foreach (var letter in Text)
        {
            if (letter == ' ')
            {
                letters.Add((null!, Size * 0.3f));
                continue;
            }
            var node = new Node($"{letters.Count + 1}");
            var label = node.Add(new Label { Text = letter.ToString(), Style = Style, Palette = Palette, Size = Size,
                Fit = false, Tags = false });
            letters.Add((node, label.PreferredSize.X + Spacing * Size));
        }
        var total = letters.Sum(l => l.Width);
        if (Fit && total > Node.Size.X && Node.Size.X > 0)
        {
            var part = Node.Size.X / total;
            foreach (var (node, _) in letters) node?.Get<Label>()!.Size *= part;
            (letters, total) = (letters.ConvertAll(l => (l.Node, l.Width * part)), total * part);
        }
        var at = -total / 2;
        foreach (var (node, width) in letters)
        {
            at += width / 2;
            if (node != null)
            {
                var part = at / (total / 2);
                Node.Add(node);
                node.SetAnchors(new(0.5f), new(0.5f));
                (node.OffsetMin, node.OffsetMax) = (new Vector2(at, -Drop * part * part) - new Vector2(width, Size) / 2,
                    new Vector2(at, -Drop * part * part) + new Vector2(width, Size) / 2);
                node.Rotation = -Bend * part;
            }
            at += width / 2;
        }
    }
}
