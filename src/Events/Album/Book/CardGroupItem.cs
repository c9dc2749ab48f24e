/*
 * Gives a tile of the shelf its group's look once, then keeps the progress bar and the marks up to
 * date by listening to the album's messages.
 */
using Events.Album.Model;

namespace Events.Album.Book;

/// <summary>A group's volume on the shelf.</summary>
public sealed class CardGroupItem : Component
{
    public void CardGroupItemInit(BrixaCardGroup group)
    {
        Node.Dress("Cover", group.Palette);
        Node.Dress("Window", group.Palette);
        Node.Paint("Icon", group.icon);
        Node.Write("Name", group.name.ToUpperInvariant());
        Node.Get<Label>("Name")!.Palette = group.Palette;
        Node.OnTap("", () =>
            BrixaCardGameManager.Instance.Open<BrixaCardsCardBookDialog>(book => book.InitBrixaCardsGroup(group)));
        Listen(AlbumMsg.Changed, Refresh);
        // The group in the message is ignored: Refresh reads the state of this tile's own group,
        // whichever one was meant.
        Listen<BrixaCardGroup>(AlbumMsg.NewMarks, _ => Refresh());
        Refresh();

        void Refresh()
        {
            Node.Bar("Slider", group.GetCollectProgress(), group.GetCollectProgressText());
            Node.Switch("NewImage", group.isNew);
            Node.Switch("Done", group.IsFull);
        }
    }
}
