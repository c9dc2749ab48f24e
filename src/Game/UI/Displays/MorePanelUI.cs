namespace Game.UI.Displays;

/// <summary>The red tag with how much more there is. Without more it is gone.</summary>
public sealed class MorePanelUI : Component
{
    public void RefreshUI(float multiplier)
    {
        MonoFun.FindTextAndSetText(Node, "Text", $"+{Utilities.TestPercentString(multiplier - 1)}");
        Node.ActiveSelf = multiplier > 1;
    }
}
