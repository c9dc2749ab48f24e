using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

public enum Align { Left, Centre, Right }

public enum VAlign { Top, Middle, Bottom }

/// <summary>
/// Text in a text style. It lies on one line unless <see cref="Wrap"/> is on, and shrinks to its node if
/// <see cref="Fit"/> is.
/// </summary>
public sealed class Label : Graphic
{
    readonly TextLayout _layout = new();
    readonly TextMesh _mesh = new();
    TextSetting _setting, _preferredSetting;
    Vector2 _preferred;
    Palette? _palette;

    // The letters were placed anew since the mesh was made, perhaps only to be measured.
    bool _stale;

    public Label() => Touch = false;

    [Set] public string Text { get; set; } = "";

    /// <summary>A text style: title, huge, head, num, body, soft and so on.</summary>
    [Set] public string Style { get; set; } = "body";

    /// <summary>Height of the letters' square in reference pixels; 0 takes the style's.</summary>
    [Set] public float Size { get; set; }

    [Set] public Align Align { get; set; } = Align.Centre;
    [Set] public VAlign VAlign { get; set; } = VAlign.Middle;

    /// <summary>Breaks lines at the node's width.</summary>
    [Set] public bool Wrap { get; set; }

    /// <summary>
    /// Makes the letters smaller until the text fits the node, but never smaller than <see cref="MinSize"/>.
    /// </summary>
    [Set] public bool Fit { get; set; } = true;

    [Set] public float MinSize { get; set; } = 10;

    /// <summary>
    /// Understands &lt;color=#…&gt;, &lt;size=…&gt;, &lt;br&gt; and &lt;sprite="…"&gt;, and leaves out &lt;b&gt; and
    /// &lt;i&gt;. Off for what other players wrote.
    /// </summary>
    [Set] public bool Tags { get; set; } = true;

    /// <summary>All digits take the width of 0, so that rolling numbers stand still.</summary>
    [Set] public bool FixedDigits { get; set; }

    /// <summary>Where a style asks for light, main and deep; see <see cref="Image.Palette"/>.</summary>
    [Set] public string Palette { get; set; } = "";

    /// <summary>Distance between lines as a part of the size; 0 takes the font's.</summary>
    [Set] public float LineHeight { get; set; }

    /// <summary>What the lines take up in the node as it is.</summary>
    public Vector2 TextSize
    {
        get { Arrange(); return _layout.Size; }
    }

    /// <summary>The text's own size: on one line, or broken at the node's width if it wraps.</summary>
    public override Vector2 PreferredSize
    {
        get
        {
            // Layouts ask for this in every frame.
            var setting = Setting with
            {
                Room = Wrap ? new(Node.Size.X, 0) : default, MinSize = 0, Balanced = false,
            };
            if (setting == _preferredSetting) return _preferred;
            var layout = new TextLayout();
            layout.Set(_preferredSetting = setting);
            return _preferred = new(MathF.Ceiling(layout.Size.X), MathF.Ceiling(layout.Size.Y));
        }
    }

    /// <summary>The letters as they are placed now, from the node's upper left corner.</summary>
    public TextLayout Layout
    {
        get { Arrange(); return _layout; }
    }

    TextSetting Setting
    {
        get
        {
            var style = Styles.Game.Text(Style);
            return new(Text, style, Size > 0 ? Size : style.Size)
            {
                Room = Node.Size, Wrap = Wrap, MinSize = Fit ? MinSize : 0, Align = Align, VAlign = VAlign, Tags = Tags,
                FixedDigits = FixedDigits, LineHeight = LineHeight,
                // What players write breaks where the room ends, or it would leap about while they type.
                Balanced = Tags,
            };
        }
    }

    /// <summary>Places the letters anew if anything changed.</summary>
    void Arrange()
    {
        var setting = Setting;
        if (setting == _setting) return;
        _setting = setting;
        _layout.Set(setting);
        _stale = true;
    }

    protected internal override void Draw(Painter painter)
    {
        if (Text.Length == 0) return;
        var glyphs = painter.Glyphs;
        var palette = Styles.Game.Palette(Palette);
        Arrange();
        if (_stale || _mesh.Version != glyphs.Version || palette != _palette)
        {
            (_palette, _stale) = (palette, false);
            _mesh.Build(_layout, palette, glyphs);
        }
        var corner = Node.Corner + new Vector2(0, Node.Size.Y);
        painter.Transform = Matrix3x2.CreateTranslation(corner) * painter.Transform;
        _mesh.Draw(painter, Colour);
        foreach (var (name, box) in _mesh.Pictures) painter.Picture(name, box, Colour);
    }
}
