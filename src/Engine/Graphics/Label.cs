using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

public enum Align { Left, Centre, Right }

public enum VAlign { Top, Middle, Bottom }

/// <summary>Text in a text style. It lies on one line unless <see cref="Wrap"/> is on, and shrinks to its node if <see cref="Fit"/> is.</summary>
public sealed class Label : Graphic
{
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

    /// <summary>Makes the letters smaller until the text fits the node, but never smaller than <see cref="MinSize"/>.</summary>
    [Set] public bool Fit { get; set; } = true;

    [Set] public float MinSize { get; set; } = 10;

    /// <summary>Understands &lt;color=#…&gt;, &lt;size=…&gt;, &lt;b&gt; and &lt;sprite="…"&gt;. Off for what other players wrote.</summary>
    [Set] public bool Tags { get; set; } = true;

    /// <summary>All digits take the width of 0, so that rolling numbers stand still.</summary>
    [Set] public bool FixedDigits { get; set; }

    /// <summary>Where a style asks for light, main and deep; see <see cref="Image.Palette"/>.</summary>
    [Set] public string Palette { get; set; } = "";

    /// <summary>Distance between lines as a part of the size; 0 takes the font's.</summary>
    [Set] public float LineHeight { get; set; }

    /// <summary>The size that the letters were last given after fitting.</summary>
    public float ShownSize { get; private set; }

    protected internal override void Draw(Painter painter) { }
}
