using System.Numerics;
using Engine.Input;

namespace Game.Dialogs;

/// <summary>A small window at a point of the screen, or beside something on it.</summary>
public class PopupDialog : UIWindow
{
    /// <summary>Any touch closes it.</summary>
    public bool canceledOnTouchOutside;

    /// <param name="position">From the parent's lower left corner.</param>
    public void ShowAt(Node parent, Vector2 position, HorizontalAlign horizontalAlign, VerticalAlign verticalAlign)
    {
        var size = Node.Size;
        parent.Add(Node);
        var middle = position - new Vector2(size.X * PopupDialogManager.Own(horizontalAlign),
            size.Y * PopupDialogManager.Own(verticalAlign));
        // It keeps its place on the screen, and its size, when the window changes.
        var anchor = middle / Vector2.Max(parent.Size, Vector2.One);
        Node.SetAnchors(anchor, anchor);
        (Node.OffsetMin, Node.OffsetMax) = (-size / 2, size / 2);
        Node.ActiveSelf = true;
    }

    protected override void Update()
    {
        base.Update();
        if (canceledOnTouchOutside && InputService.Of(Stage) is { Touched: true, IsOverUI: true }) Close();
    }
}
