using Engine.Animation;
using Events.Album.Model;

namespace Events.Album.Packs;

/// <summary>The cards of many packs, ten to a page and the new ones first.</summary>
public sealed class BrixaCardOpenAllDialog : UIDialog
{
    const int PerPage = 10;

    List<IGrouping<BrixaCard, Granted>[]> _pages = [];
    int _page;

    public void InitCard(List<Granted> cards, int packs)
    {
        var album = BrixaCardGameManager.Instance;
        _pages = [.. cards.GroupBy(static card => card.Card).OrderByDescending(IsNew)
            .ThenByDescending(static same => same.Key.level).Chunk(PerPage)];
        Node.Put("TitleText", $"{packs} packs, {cards.Count} cards, {cards.Count(static card => card.IsNew)} new!");
        var lucky = cards.Exists(static card => card.Card.IsAceCard());
        Node.Show("ContentPanel/BtnLuckySpin", lucky);
        Node.Show("ContentPanel/BtnCheck", !lucky);
        Node.Put("ContentPanel/BtnLuckySpin/Text", AlbumViews.Spins(album.Season.LuckySpinNum) + " LEFT");
        Node.Tap("ContentPanel/BtnLuckySpin", () => this.CloseThen(album.OpenLuckySpin));
        Node.Tap("ContentPanel/BtnCheck", () => this.CloseThen(() => album.OpenIndieGameMainPanelDialog()));
        Node.Tap("ContentPanel/BtnPre", () => ShowPage(_page - 1));
        Node.Tap("ContentPanel/BtnNext", () => ShowPage(_page + 1));
        AddCloseOnClick(() => Later.After(2 * Clock.Step, SlotEventPoint.OnCheckCardGroupReward));
        ShowPage(0);
    }

    static bool IsNew(IEnumerable<Granted> same) => same.Any(static card => card.IsNew);

    void ShowPage(int page)
    {
        _page = page;
        foreach (var old in Node.Find("ContentPanel/CardPanel")!.Children.ToArray()) old.DestroyNow();
        foreach (var (i, same) in _pages[page].Index())
        {
            var view = BrixaCardItemUI.Make(Node, "ContentPanel/CardPanel", same.Key);
            view.Mark(IsNew(same), same.Count(static card => !card.IsNew));
            view.Node.Pop(1.1f, 0.08 * i);
        }
        AlbumViews.Sound("card_new");
        Node.Show("ContentPanel/BtnPre", page > 0);
        Node.Show("ContentPanel/BtnNext", page < _pages.Count - 1);
    }
}
