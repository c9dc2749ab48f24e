using Engine.Graphics;

namespace Spare.Displays;

/// <summary>The size of a label's letters: its own, else that of its style.</summary>
public static class FontSize
{
    public static float Of(Label label) => label.Size > 0 ? label.Size : Styles.Game.Text(label.Style).Size;
}
