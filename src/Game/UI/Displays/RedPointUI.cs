namespace Game.UI.Displays;

/// <summary>The red badge with a count. At 0 it is gone.</summary>
public class RedPointUI : Component
{
    public void RefreshUI(int value)
    {
        MonoFun.FindTextAndSetText(Node, "Text", value.ToString());
        Node.ActiveSelf = value > 0;
    }
}
