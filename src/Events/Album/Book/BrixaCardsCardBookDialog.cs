/*
 * Shows one group at a time and leafs through the season's list in place. InitBrixaCardsGroup has
 * to come first: it wires the buttons and lays the first group. After that Turn picks a neighbour
 * and folds the leaves, and Lay fills the poster, the arrows and the card slots. The slots are
 * shared by the groups, so a slot must not hold on to the card it was made with.
 */
using Engine.Animation;
using Events.Album.Model;

namespace Events.Album.Book;

/// <summary>One group, opened: its poster and prize on the left leaf, its cards on the right.</summary>
public sealed class BrixaCardsCardBookDialog : UIDialog
{
    /// <summary>
    /// Grows to the largest group laid so far; slots that a smaller group doesn't need are hidden,
    /// not removed.
    /// </summary>
    readonly List<BrixaCardItemUI> _cards = [];
    /// <summary>
    /// Turn moves it before the new group is laid, so a quick second tap counts on from the group
    /// aimed at.
    /// </summary>
    int _index;
    Motion? _turn;

    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    public void InitBrixaCardsGroup(BrixaCardGroup group)
    {
        Node.Write("Top/Sign/Title", BrixaCardSeasonText.Title(Album.SeasonName).ToUpperInvariant());
        Node.Write("Top/Currency/Text", AlbumViews.Coins(Album.Season.GetMoreStarCount()));
        LastCall.CountDown(this, Album.GetExpireDateTime(), form: TimeForm.DaysUpper);
        Node.OnTap("Top/BtnInfo", () => Album.Open<BrixaCardsRulesDialog>());
        Node.OnTap("ContentPanel/BtnLeftArrow", () => Turn(-1));
        Node.OnTap("ContentPanel/BtnRightArrow", () => Turn(1));
        Lay(group);
    }

    /// <summary>
    /// Both leaves fold to the spine, and open on the neighbour. Who leafs on quickly doesn't wait for that.
    /// </summary>
    void Turn(int by)
    {
        // An index without a group, such as -1, leaves the page as it is.
        if (Album.Season.cardGroupList.ElementAtOrDefault(_index + by) is not { } next) return;
        _index = next.index;
        var (leaf, poster, laid) = (Node.Find("ContentPanel/Leaf")!, Node.Find("ContentPanel/Poster")!, false);
        _turn?.Kill();
        AlbumViews.Sound("card_page");
        // The width is the distance from 0: from -1 to 1 the leaves narrow, vanish halfway and
        // widen again. A turn that breaks into another at width 0.4 starts at -0.4, so nothing
        // jumps.
        _turn = Tween.Run(-leaf.Scale.X, 1f, 0.4, side =>
        {
            // The group changes once, at the first step from 0 on, when the old page has folded
            // away.
            if (side >= 0 && !laid) Lay(next);
            laid = side >= 0;
            leaf.Scale = poster.Scale = new(MathF.Abs(side), 1);
        }, ActionCurve.Linear, owner: this);
    }

    void Lay(BrixaCardGroup group)
    {
        _index = group.index;
        var poster = Node.Find("ContentPanel/Poster")!;
        poster.Dress("Sky", group.Palette);
        poster.Dress("Scene/Far", group.Palette);
        poster.Dress("Scene/Near", group.Palette);
        poster.Paint("Scene/ThemeIcon", group.icon);
        poster.Paint("Scene/Left", group.brixaCardList[0].icon);
        // If the last card has the group's own icon, the second card is shown instead, so such a
        // group needs at least two.
        poster.Paint("Scene/Right",
            group.brixaCardList[^1].icon == group.icon ? group.brixaCardList[1].icon : group.brixaCardList[^1].icon);
        poster.Write("Name", group.name.ToUpperInvariant());
        poster.Get<Label>("Name")!.Palette = group.Palette;
        poster.Bar("Slider", group.GetCollectProgress(), group.GetCollectProgressText());
        poster.Switch("Completed", group.IsFull);
        poster.Switch("CollectingPanel", !group.IsFull && group.coinsMultipler > 0);
        poster.Write("CollectingPanel/CoinsText", AlbumViews.Coins(group.GetCardGroupCoins()));
        var groups = Album.Season.cardGroupList.Count;
        Node.Write("ContentPanel/Page/Text", $"GROUP {_index + 1} / {groups}");
        Node.Switch("ContentPanel/BtnLeftArrow", _index > 0);
        Node.Switch("ContentPanel/BtnRightArrow", _index < groups - 1);

        while (_cards.Count < group.brixaCardList.Count) AddSlot(group.brixaCardList[_cards.Count]);
        foreach (var (i, view) in _cards.Index())
        {
            view.Node.ActiveSelf = i < group.brixaCardList.Count;
            if (view.Node.ActiveSelf) view.BrixaCardItemUIInit(group.brixaCardList[i]);
        }
        group.ResetNewCard();
    }

    void AddSlot(BrixaCard first)
    {
        var view = BrixaCardItemUI.Make(Node, "ContentPanel/Leaf/CardPanel", first);
        view.Node.Name = $"Item{_cards.Count}";
        view.SetOnClickCallBack(() =>
        {
            // Read at the tap, since Lay may have given the slot another card by then.
            var card = view.mBrixaCard!;
            var (kind, face) = (card.IsAceCard() ? "Lucky" : "Standard", card.IsCollected() ? "Front" : "Back");
            // A lucky card still missing opens "BrixaCardLuckyCardBackDialog". Whatever name is
            // put together here must lead to a BrixaCardCardInfoDialog, or the cast fails.
            Album.OpenDialog($"BrixaCard{kind}Card{face}Dialog",
                init: info => ((BrixaCardCardInfoDialog)info).InitBrixaCardInfo(card));
        });
        _cards.Add(view);
    }
}
