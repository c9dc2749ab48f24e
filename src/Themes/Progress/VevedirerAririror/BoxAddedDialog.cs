namespace Themes.Progress.VevedirerAririror;

/// <summary>Gifts rain on the reels while the first free spin runs.</summary>
public sealed class BoxAddedDialog : UIDialog
{
    public const float Seconds = 2.5f;

    public override void InitUI()
    {
        base.InitUI();
        Shows.Sound("gift_added");
        this.After(Seconds, Close);
    }
}
