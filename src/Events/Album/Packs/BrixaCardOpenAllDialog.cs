/*
 * Lays out one view per kind of card granted and deals them out with a coroutine. InitCard fills
 * the texts and buttons, builds the pages with every view shrunk to nothing, then starts Deal,
 * which pops the views in the order of _cards and turns the pages. Browse, reached from both page
 * buttons and from OnTouch, sets _browsing, the flag that Deal checks before each card and each
 * page turn, and shows all the views at once.
 */
using System.Collections;
using System.Numerics;
using Engine.Animation;
using Events.Album.Model;
using Game.Slots.Panels;

namespace Events.Album.Packs;

/// <summary>
/// The cards of many packs, ten to a page and the new ones first. They come one by one and the pages turn by
/// themselves, until the player turns one.
/// </summary>
public sealed class BrixaCardOpenAllDialog : PaytableDialog
{
    const int PerPage = 10;
    const double Beat = 0.2;

    readonly List<Node> _cards = [];
    bool _browsing;

    public void InitCard(List<Granted> cards, int packs, string title)
    {
        var album = BrixaCardGameManager.Instance;
        Node.Write("TitleText", title);
        var fresh = cards.Count(static card => card.IsNew);
        Node.Write("SumText", $"{packs} PACKS, {cards.Count} CARDS{(fresh > 0 ? $", {fresh} NEW" : "")}!");
        // Copies of a card share one view, which is marked new if any copy was new and carries the
        // number of copies. New kinds sort first, then higher levels; 23 kinds make pages of 10,
        // 10 and 3.
        var kinds = cards.GroupBy(static card => card.Card).OrderByDescending(IsNew)
            .ThenByDescending(static same => same.Key.level);
        foreach (var (i, onPage) in kinds.Chunk(PerPage).Index())
        {
            var page = contentTransfm!.Spawn("", "BrixaCardOpenAllPage");
            page.LocalPosition += new Vector2(i * withOfTable, 0);
            foreach (var same in onPage)
            {
                var view = BrixaCardItemUI.Make(page, "", same.Key);
                view.Mark(IsNew(same), same.Count());
                // Hidden by its scale until Deal pops it or Browse sets it to full size.
                view.Node.Scale = Vector2.Zero;
                _cards.Add(view.Node);
            }
        }
        // Their spins may have been played from the album already.
        var lucky = album.Season.LuckySpinNum > 0 && cards.Exists(static card => card.Card.IsAceCard());
        Node.Switch("ContentPanel/BtnLuckySpin", lucky);
        Node.Switch("ContentPanel/BtnCheck", !lucky);
        Node.Write("ContentPanel/BtnLuckySpin/Text", AlbumViews.Spins(album.Season.LuckySpinNum) + " LEFT");
        Node.OnTap("ContentPanel/BtnLuckySpin", () => this.CloseThen(album.OpenLuckySpin));
        Node.OnTap("ContentPanel/BtnCheck", () => this.CloseThen(album.LeadToAlbum));
        btnPre!.Clicked.Add(Browse);
        btnNext!.Clicked.Add(Browse);
        // After the album, if its button has closed this: the reward shows on top of it.
        AfterClose(static () => Later.After(Clock.Step, SlotEventPoint.OnCheckCardGroupReward));
        ShowPage(0);
        Run(Deal());
    }

    public override void OnBtnClick(int currentTableIndex) =>
        Node.Write("TablePanel/Page/Text", $"{currentTableIndex + 1} / {totalTableCount}");

    public override void OnTouch(int horizontal, int vertical)
    {
        Browse();
        base.OnTouch(horizontal, vertical);
    }

    static bool IsNew(IEnumerable<Granted> same) => same.Any(static card => card.IsNew);

    IEnumerator Deal()
    {
        for (var i = 0; i < _cards.Count && !_browsing; i++)
        {
            _cards[i].Pop();
            AlbumViews.Sound(_cards[i].Find("Front/NewImage")!.ActiveSelf ? "card_new" : "card_flip");
            yield return Wait.Seconds(Beat);
            // After the tenth card of a page come 0.2 + 0.8 seconds to look at it, then the page
            // turns. The flag is read again after the wait, because the player may have turned a
            // page meanwhile.
            if ((i + 1) % PerPage != 0) continue;
            yield return Wait.Seconds(4 * Beat);
            if (!_browsing) OnBtnNextClick();
            yield return Wait.Seconds(Beat);
        }
    }

    void Browse()
    {
        // Deal stops at its next check and pops no more cards, so the ones it hasn't reached must
        // be shown here, on all pages.
        _browsing = true;
        foreach (var card in _cards) card.Scale = Vector2.One;
    }
}
