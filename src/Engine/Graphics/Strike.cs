using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>A line through the text of its node's label, as on an old price. Without a text there is none.</summary>
public sealed class Strike : Graphic
{
    public Strike() => Touch = false;

    [Set] public string Style { get; set; } = "strike";
    [Set] public float Height { get; set; } = 5;

    /// <summary>How far it reaches beyond the text on either side.</summary>
    [Set] public float Reach { get; set; } = 7;

    /// <summary>Degrees, counter-clockwise.</summary>
    [Set] public float Turn { get; set; } = 4;

    protected internal override void Draw(Painter painter)
    {
        if (Get<Label>() is not { Running: true, Text.Length: > 0 } label || Styles.Game.Shape(Style) is not { } style)
            return;
        var size = new Vector2(MathF.Min(label.PreferredSize.X, Node.Size.X) + 2 * Reach, Height);
        painter.Transform = Matrix3x2.CreateRotation(Turn * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(
            Area.Centre) * painter.Transform;
        painter.Shape(style, Palette.Default, new(-size / 2, size), Colour);
    }
}
