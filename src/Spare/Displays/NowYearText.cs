namespace Spare.Displays;

/// <summary>Puts the year in place of "#" and the next one in place of "&amp;" in its label.</summary>
public sealed class NowYearText : Component
{
    protected override void Created()
    {
        var year = ServerTime.Now.Year;
        MonoFun.FindTextAndDoAction(Node, "",
            label => label.Text = label.Text.Replace("#", $"{year}").Replace("&", $"{year + 1}"));
    }
}
