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

/// <summary>The red tag with how much more there is. Without more it is gone.</summary>
public sealed class MorePanelUI : Component
{
    public void RefreshUI(float multiplier)
    {
        MonoFun.FindTextAndSetText(Node, "Text", $"+{Utilities.TestPercentString(multiplier - 1)}");
        Node.ActiveSelf = multiplier > 1;
    }
}

/// <summary>Puts the year in place of "#" and the next one in place of "&amp;" in its label.</summary>
public sealed class NowYearText : Component
{
    protected override void Created()
    {
        var year = ServerTime.Now.Year;
        MonoFun.FindTextAndDoAction(Node, "", label => label.Text = label.Text.Replace("#", $"{year}").Replace("&", $"{year + 1}"));
    }
}
