namespace Engine.Graphics;

/// <summary>
/// How a line of text looks. Widths and drops are parts of the letters' size, so they grow with it.
/// From below: glow, shadow, second outline, first outline, fill.
/// </summary>
public sealed class TextStyle
{
    public string Name { get; private init; } = "";
    public float Size { get; private init; } = 24;

    /// <summary>
    /// "title" for capitals and numbers, "text" for running text, or one of <see cref="Fonts.Names"/> for a logo.
    /// </summary>
    public string Font { get; private set; } = "title";
    public Gradient Fill { get; private set; } = Gradient.Parse("FFFFFF");
    public (float Width, Paint Paint) Outline { get; private set; }

    /// <summary>Lies outside the first one.</summary>
    public (float Width, Paint Paint) Outline2 { get; private set; }

    /// <summary>Hard, straight below.</summary>
    public (float Drop, Paint Paint) Shadow { get; private set; }
    public (float Width, Paint Paint) Glow { get; private set; }

    /// <summary>The same in another font; without a name, itself.</summary>
    public TextStyle In(string font)
    {
        if (font.Length == 0) return this;
        var other = (TextStyle)MemberwiseClone();
        other.Font = font;
        return other;
    }

    public static TextStyle Parse(string name, float size, IEnumerable<string> fields)
    {
        var style = new TextStyle { Name = name, Size = size };
        foreach (var field in fields)
        {
            var cut = field.IndexOf('=');
            if (cut < 0) throw new FormatException($"'{field}' is not of the form key=value");
            var (key, value) = (field[..cut], field[(cut + 1)..]);
            switch (key)
            {
                case "fill": style.Fill = Gradient.Parse(value); break;
                case "font": style.Font = value; break;
                case "o1": style.Outline = Layer(value); break;
                case "o2": style.Outline2 = Layer(value); break;
                case "shadow": style.Shadow = Layer(value); break;
                case "glow": style.Glow = Layer(value); break;
                default: throw new FormatException($"a text style has no '{key}='");
            }
        }
        return style;
    }

    static (float, Paint) Layer(string value)
    {
        var parts = value.Split('/');
        return (Numbers.Parse(parts[0]), Paint.Parse(parts[1]));
    }
}
