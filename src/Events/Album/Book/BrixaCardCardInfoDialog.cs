/*
 * Fills the large view of one card in a single call: the book opens the dialog and hands the card
 * to InitBrixaCardInfo, which draws it, tells its star value and shows the sources that the season
 * names for it.
 */
using Events.Album.Model;

namespace Events.Album.Book;

/// <summary>One card, large, with what it is worth and where it is best found.</summary>
public sealed class BrixaCardCardInfoDialog : UIDialog
{
    public void InitBrixaCardInfo(BrixaCard card)
    {
        BrixaCardItemUI.Make(Node, "ContentPanel/Card", card).BrixaCardItemUIInit(card);
        Node.Write("ContentPanel/Title", card.myBrixaCardGroup.name.ToUpperInvariant());
        var stars = card.GetCardStarCount();
        Node.Write("ContentPanel/Text", (card.IsCollected() ? $"You have {card.count}." : "Still missing.")
            + $"\nEach spare copy is worth {stars} {(stars > 1 ? "stars" : "star")}.");
        Node.Switch("ContentPanel/BtnNoTrade", !card.IsNormalCard());
        Node.OnTap("ContentPanel/BtnNoTrade", Node.GetBelow<BrixaCardDisableTradeTip>()!.ShowBrixaCardDusableTradeTip);
        var sources =
            BrixaCardGameManager.Instance.Season.GetBrixaCardSourceDictByIndex(card.myBrixaCardGroup.index, card.index);
        // A source's node name is the key looked up in the season's dictionary, so the two must be
        // spelled alike.
        foreach (var source in Node.Find("ContentPanel/SourcePanel")!.Children)
            source.ActiveSelf = DictionaryUtil.GetBoolByKey(sources, source.Name);
        // The lucky test comes before the gold one. For the rest the level decides: level 3 gives
        // "NormalCardPack3", level 1 the name without a number.
        var pack = card.IsAceCard() ? "LuckyCardPack" : card.IsGoldCard() ? "GoldCardPack"
            : card.level > 1 ? $"NormalCardPack{card.level}" : "NormalCardPack";
        var wild = card.IsAceCard() ? "Lucky" : card.IsGoldCard() ? "Gold" : "Ordinary";
        foreach (var (path, kind) in new[] { ("Pack", pack), ("Wild", wild + "WildCard") })
            Node.Paint($"ContentPanel/SourcePanel/{path}/Icon", AlbumViews.Award(kind).Picture);
    }
}
