namespace Events.Album;

public static class AlbumMsg
{
    /// <summary>Cards, stars, spins or wheels have changed.</summary>
    public const string Changed = "BrixaCardAddCardMsg";

    /// <summary>With the group whose new cards have been seen.</summary>
    public const string NewMarks = "BrixaCardRefreshNewCardFlagMsg";

    public const string History = "RefreshNewHistoryItemCountMsg", Guide = "ShowGuideTipPanelMsg";
}
