namespace Themes.Links;

/// <summary>Two piggies have won a respin.</summary>
public sealed class RezozOdazoRespinPanel : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        (AutoQuit, DisplayTime) = (true, 2);
    }
}
