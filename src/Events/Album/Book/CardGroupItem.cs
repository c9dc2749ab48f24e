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
        Node.Put("Name", group.name.ToUpperInvariant());
        Node.Get<Label>("Name")!.Palette = group.Palette;
        Node.Tap("", () => BrixaCardGameManager.Instance.Open<BrixaCardsCardBookDialog>(book => book.InitBrixaCardsGroup(group)));
        Listen(AlbumMsg.Changed, Refresh);
        Listen<BrixaCardGroup>(AlbumMsg.NewMarks, _ => Refresh());
        Refresh();

        void Refresh()
        {
            Node.Bar("Slider", group.GetCollectProgress(), group.GetCollectProgressText());
            Node.Show("NewImage", group.isNew);
            Node.Show("Done", group.IsFull);
        }
    }
}
