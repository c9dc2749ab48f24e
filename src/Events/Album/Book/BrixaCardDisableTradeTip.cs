namespace Events.Album.Book;

/// <summary>Says at a gold or lucky card that it can't go to another player.</summary>
public sealed class BrixaCardDisableTradeTip : CommonAniTipPanel
{
    public void ShowBrixaCardDusableTradeTip() => OnCommonAniTipButtonClick();
}
