/*
 * Builds the list once, as the dialog opens, from the season's history: a line for each entry,
 * with its card, names, source and time.
 */
using System.Globalization;

namespace Events.Album.Book;

/// <summary>The last cards received, newest first.</summary>
public sealed class BrixaCardHistoryDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        // The setter also sends AlbumMsg.History, on which the album's home redraws its badges.
        BrixaCardGameManager.NewHistoryItemCount = 0;
        var history = BrixaCardGameManager.Instance.Season.brixaCardHistoryList;
        Node.Switch("ContentPanel/Empty", history.Count == 0);
        // The newest entry is last in the list; this walks it backwards without reordering the
        // season's own list.
        foreach (var (card, time, source) in Enumerable.Reverse(history))
        {
            var line = Node.Spawn("ContentPanel/ScrollView/Viewport/Content", "BrixaCardHistoryUI");
            BrixaCardItemUI.Make(line, "Card", card);
            line.Write("Text", card.GetBrixaCardUIName().ToUpperInvariant());
            line.Write("Group", card.myBrixaCardGroup.name);
            line.Write("Source", source);
            line.Write("CreateTime", SystemTime.OnTheWall(TimeUtils.ToDateTimeFromMillTimeStamp(time))
                .ToString("MMM dd yyyy, hh:mm tt", CultureInfo.InvariantCulture));
        }
    }
}
