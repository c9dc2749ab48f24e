namespace Game.Actions;

/// <summary>A small panel that makes room while something above it waits to be collected.</summary>
public class BottomBuffPanel : Component
{
    public const string RefreshBottomBuffPanelMsg = "RefreshBottomBuffPanelMsg";

    protected override void Created() => Listen<bool>(RefreshBottomBuffPanelMsg, Show);

    void Show(bool show)
    {
        if (Node.Children.Count > 0) Node.Children[0].ActiveSelf = show;
    }
}
