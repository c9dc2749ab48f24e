using System.Globalization;
using System.Numerics;
using Engine.Objects;

namespace Engine.Screens;

/// <summary>
/// Where a node lies. Boxes are measured as on a drawing, from the parent's upper left corner, y down, with the parent
/// at its reference size; <c>pin</c> says which edges the node keeps to when the parent is larger than that.
/// </summary>
/// <remarks>
/// box="x,y,width,height" · at="x,y" (the middle) · width and height · margin="all" or "left,top,right,bottom" ·
/// pin="left|right|wide top|bottom|tall" (else the middle) · anchors and offsets as the engine has them, y up.
/// Without any of these a node fills its parent.
/// </remarks>
readonly record struct Place(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 OffsetMin, Vector2 OffsetMax,
    Vector2 Pivot, Vector2 Scale, float Rotation)
{
    static readonly HashSet<string> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        "box", "at", "width", "height", "margin", "pin", "anchors", "offsets", "pivot", "scale", "rotation",
        "active", "tag", "layer", "class", "components", "before", "if", "extends",
    };

    /// <summary>An attribute of the node itself, whatever its components are.</summary>
    public static bool Knows(string attribute) => Names.Contains(attribute);
    /// <summary>The size that a part was drawn at, if its file says so.</summary>
    public static Vector2? SizeOf(Draft part)
    {
        if (!part.Values.ContainsKey("box") && !(part.Values.ContainsKey("width") && part.Values.ContainsKey("height")))
            return null;
        var room = Vector2.Zero;
        Read(part, ref room, static (_, _) => { });
        return room;
    }

    /// <param name="room">The parent's reference size; becomes the node's own.</param>
    public static Place Read(Draft draft, ref Vector2 room, Action<Draft.Value, string> fail)
    {
        Vector2 min = default, max = Vector2.One, low = default, high = default, parent = room;
        if (Numbers("box", 4) is { } box) (low, high) = (new(box[0], box[1]), new(box[0] + box[2], box[1] + box[3]));
        else if (Numbers("margin", 1, 4) is { } m)
            (low, high) = (new(m[0], m[m.Length / 3]), parent - new Vector2(m[m.Length / 2], m[^1]));
        else high = parent;
        Vector2 size = high - low, middle = (low + high) / 2;
        size = new(Numbers("width", 1)?[0] ?? size.X, Numbers("height", 1)?[0] ?? size.Y);
        if (Numbers("at", 2) is { } at) middle = new(at[0], at[1]);
        (low, high) = (middle - size / 2, middle + size / 2);

        var placed = Has("box") || Has("at") || Has("width") || Has("height");
        var pin = draft.Values.GetValueOrDefault("pin").Text;
        if (placed || pin != null)
        {
            (min.X, max.X) = (min.Y, max.Y) = (0.5f, 0.5f);
            foreach (var word in (pin ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
                switch (word)
                {
                    case "left": (min.X, max.X) = (0, 0); break;
                    case "right": (min.X, max.X) = (1, 1); break;
                    case "wide": (min.X, max.X) = (0, 1); break;
                    case "top": (min.Y, max.Y) = (1, 1); break;
                    case "bottom": (min.Y, max.Y) = (0, 0); break;
                    case "tall": (min.Y, max.Y) = (0, 1); break;
                    case "all": (min, max) = (Vector2.Zero, Vector2.One); break;
                    case "centre" or "middle": break;
                    default: fail(draft.Values["pin"], $"'{word}' is no edge to pin to"); break;
                }
        }
        // From the drawing's upper left corner to offsets from the anchors, y up.
        Vector2 offsetMin = new(low.X - min.X * parent.X, parent.Y - high.Y - min.Y * parent.Y);
        Vector2 offsetMax = new(high.X - max.X * parent.X, parent.Y - low.Y - max.Y * parent.Y);
        if (Numbers("anchors", 4) is { } a)
        {
            (min, max) = (new(a[0], a[1]), new(a[2], a[3]));
            var o = Numbers("offsets", 4) ?? [0, 0, 0, 0];
            (offsetMin, offsetMax) = (new(o[0], o[1]), new(o[2], o[3]));
            size = parent * (max - min) + offsetMax - offsetMin;
        }
        room = size;
        var pivot = Numbers("pivot", 2) is { } p ? new Vector2(p[0], p[1]) : new Vector2(0.5f);
        var scale = Numbers("scale", 1, 2) is { } c ? new Vector2(c[0], c[^1]) : Vector2.One;
        return new(min, max, offsetMin, offsetMax, pivot, scale, Numbers("rotation", 1)?[0] ?? 0);

        bool Has(string name) => draft.Values.ContainsKey(name);

        float[]? Numbers(string name, params ReadOnlySpan<int> counts)
        {
            if (!draft.Values.TryGetValue(name, out var value)) return null;
            var parts = value.Text.Split(',');
            var numbers = new float[parts.Length];
            var good = counts.Contains(parts.Length);
            for (var i = 0; i < parts.Length && good; i++)
                good = float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]);
            if (good) return numbers;
            fail(value, $"{name}=\"{value.Text}\" should be {string.Join(" or ", counts.ToArray())} numbers");
            return null;
        }
    }

    public void Apply(Node node)
    {
        node.SetAnchors(AnchorMin, AnchorMax);
        (node.OffsetMin, node.OffsetMax, node.Pivot, node.Scale, node.Rotation) = (OffsetMin, OffsetMax, Pivot, Scale,
            Rotation);
    }
}
