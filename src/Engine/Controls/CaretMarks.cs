/*
 * Draws the selection of a focused text field letter by letter, then the caret over it, both
 * placed by the field's Gap. The caret shows in the first half of each unit of Since, while the
 * selection doesn't blink.
 */
using System.Numerics;
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Controls;

/// <summary>The caret and the selection of a text field.</summary>
sealed class CaretMarks : Graphic
{
    public CaretMarks() => Touch = false;

    [KeepOut] public InputField? Field;
    [KeepOut] public Label? Label;

    protected internal override void Draw(Painter painter)
    {
        if (Field is not { IsFocused: true } field || Label == null) return;
        // Gaps are measured from the upper left corner with y pointing up, so a line's box begins
        // its height below the gap.
        var corner = Node.Corner + new Vector2(0, Node.Size.Y);
        var edit = field.State;
        for (var i = edit.From; i < edit.To; i++)
        {
            var (from, height) = field.Gap(i);
            var (to, _) = field.Gap(i + 1);
            // The last letter of a line ends on the next one.
            if (to.Y == from.Y && to.X > from.X)
                painter.Fill(new(corner + from - new Vector2(0, height), new(to.X - from.X, height)),
                    new Colour(0x36B4FF, 0.45f));
        }
        if (field.Since % 1 >= 0.5) return;
        var (top, tall) = field.Gap(edit.Caret);
        painter.Fill(new(corner + top - new Vector2(1, tall * 0.9f), new(3, tall * 0.8f)), new Colour(0xFFD752));
    }
}
