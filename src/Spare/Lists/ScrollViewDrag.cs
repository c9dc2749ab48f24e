using System.Numerics;

namespace Spare.Lists;

/// <summary>
/// Moves "Viewport/Content" along with a scroll view elsewhere, as the headings of a table follow its body.
/// </summary>
public sealed class ScrollViewDrag : Component
{
    public bool Horizontal, Vertical;

    /// <summary>By how much the content is wider and higher than the view.</summary>
    public float totalOffsetX, totalOffsetY;

    /// <summary>The scroll view that it follows.</summary>
    public ScrollView? leader;

    protected override void Created() => leader?.Scrolled.Add(UpdateRect);

    /// <param name="position">0 to 1, from the lower left.</param>
    public void UpdateRect(Vector2 position)
    {
        if (Node.Find("Viewport/Content") is not { } content) return;
        if (Horizontal)
        {
            Stage.Bus.Send("VipTitleTipCloseMsg");
            content.OffsetMin = content.OffsetMin with { X = -totalOffsetX * position.X };
            content.OffsetMax = content.OffsetMax with { X = totalOffsetX * (1 - position.X) };
        }
        if (Vertical) content.AnchoredPosition = content.AnchoredPosition with { Y = totalOffsetY * (1 - position.Y) };
    }
}
