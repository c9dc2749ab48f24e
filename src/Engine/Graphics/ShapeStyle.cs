using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// How a rounded box looks, layer by layer from below: glow, shadow, lip, ring, border, fill, light edge, inner shadow,
/// gloss. Lengths are reference pixels.
/// </summary>
public sealed class ShapeStyle
{
    public string Name { get; private set; } = "";
    public float Radius { get; private set; }
    public Gradient? Fill { get; private set; }

    /// <summary>Centre x, y and radii x, y of a radial fill, as parts of the box.</summary>
    public Vector4? Radial { get; private set; }
    public float BorderWidth { get; private set; }
    public Gradient? Border { get; private set; }

    /// <summary>A hard line outside the box.</summary>
    public (float Width, Paint Paint) Ring { get; private set; }

    /// <summary>The same shape again, that much lower.</summary>
    public (float Drop, Paint Paint) Lip { get; private set; }
    public (float Drop, float Blur, Paint Paint) Shadow { get; private set; }
    public (float Blur, float Spread, Paint Paint) Glow { get; private set; }

    /// <summary>A light line along the inside of the upper edge.</summary>
    public (float Width, Paint Paint) High { get; private set; }

    /// <summary>A shadow that falls inwards from the upper edge.</summary>
    public (float Drop, float Blur, Paint Paint) Inner { get; private set; }

    /// <summary>White from the top down to a part of the height.</summary>
    public (float Part, float From, float To) Gloss { get; private set; }

    /// <summary>Another outline than a box, such as "star"; see <see cref="Graphics.Form"/>.</summary>
    public string Form { get; private set; } = "";

    /// <summary>The fill runs from left to right, as on columns and pipes.</summary>
    public bool Across { get; private set; }

    /// <summary>A cut edge inside the border.</summary>
    public (float Width, float Strength) Bevel { get; private set; }

    /// <summary>How round the border looks.</summary>
    public float Tube { get; private set; }

    /// <summary>Mottles the fill in patches of this size.</summary>
    public (float X, float Y, float Strength) Grain { get; private set; }

    /// <summary>Its picture can't be stretched in strips.</summary>
    public bool EveryPixel => Form.Length > 0 || Across || Grain.Strength > 0 || Bevel.Width > 0;

    /// <summary>Whether it looks different in another palette.</summary>
    public bool UsesPalette { get; private set; }

    /// <param name="fields">Words of the form key=value.</param>
    /// <param name="known">Earlier records: from= takes one over, and what follows changes it.</param>
    /// <param name="named">Lists of stops that have a name, such as "rim".</param>
    public static ShapeStyle Parse(string name, IEnumerable<string> fields,
        IReadOnlyDictionary<string, ShapeStyle> known,
        IReadOnlyDictionary<string, string> named)
    {
        var style = new ShapeStyle { Name = name };
        foreach (var field in fields)
        {
            var cut = field.IndexOf('=');
            if (cut < 0) throw new FormatException($"'{field}' is not of the form key=value");
            if (field[..cut] == "from")
            {
                if (!known.TryGetValue(field[(cut + 1)..], out var other))
                    throw new FormatException($"no shape '{field[(cut + 1)..]}' above");
                style = (ShapeStyle)other.MemberwiseClone();
                style.Name = name;
                continue;
            }
            style.Set(field[..cut], field[(cut + 1)..], named);
        }
        return style;
    }

    void Set(string key, string value, IReadOnlyDictionary<string, string> named)
    {
        var parts = value.Split('/');
        switch (key)
        {
            case "form" when Graphics.Form.Exists(value): Form = value; break;
            case "form": throw new FormatException(
                $"there is no form '{value}'; there are {string.Join(", ", Graphics.Form.Names)}");
            case "across": Across = value == "1"; break;
            case "tube": Tube = Numbers.Parse(value); break;
            case "bevel": Bevel = (Numbers.Parse(parts[0]), Numbers.Parse(parts[1])); break;
            case "grain": Grain = (Numbers.Parse(parts[0]), Numbers.Parse(parts[1]), Numbers.Parse(parts[2])); break;
            case "r": Radius = Numbers.Parse(value); break;
            case "fill": Fill = Stops(value); break;
            case "radial":
                var n = value.Split(',').Select(v => Numbers.Parse(v) / 100).ToArray();
                if (n.Length != 4) throw new FormatException("radial= takes four numbers");
                Radial = new(n[0], n[1], n[2], n[3]);
                break;
            case "border":
                var cut = value.IndexOf(':');
                BorderWidth = Numbers.Parse(value[..cut]);
                Border = Stops(value[(cut + 1)..]);
                break;
            case "ring": Ring = (Numbers.Parse(parts[0]), Paint(parts[1])); break;
            case "lip": Lip = (Numbers.Parse(parts[0]), Paint(parts[1])); break;
            case "hi": High = (Numbers.Parse(parts[0]), Paint(parts[1])); break;
            case "shadow": Shadow = (Numbers.Parse(parts[0]), Numbers.Parse(parts[1]), Paint(parts[2])); break;
            case "inner": Inner = (Numbers.Parse(parts[0]), Numbers.Parse(parts[1]), Paint(parts[2])); break;
            case "glow": Glow = (Numbers.Parse(parts[0]), Numbers.Parse(parts[1]), Paint(parts[2])); break;
            case "gloss": Gloss = (Numbers.Parse(parts[0]) / 100, Numbers.Parse(parts[1]),
                Numbers.Parse(parts[2])); break;
            default: throw new FormatException($"a shape has no '{key}='");
        }

        Gradient Stops(string text)
        {
            var gradient = Gradient.Parse(named.GetValueOrDefault(text, text));
            UsesPalette |= gradient.UsesPalette;
            return gradient;
        }

        Paint Paint(string text)
        {
            var paint = Graphics.Paint.Parse(text);
            UsesPalette |= paint.Role != null;
            return paint;
        }
    }
}
