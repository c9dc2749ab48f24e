using Game.Slots.Runtime;

namespace Events.Album.Packs;

/// <summary>Shows the cards of its event's pack in a machine's corner, one after the other.</summary>
public sealed class SpinGetBrixaCardTipPanel : TipPanel
{
    const string Cards = "AnimationPanel/CardPanel", BtnClose = "AnimationPanel/BtnClose";
    const int Most = 5;
    const float Step = 104;

    /// <summary>A window of the album has shown the pack meanwhile. One that was caught here comes back.</summary>
    public override bool IsOld(QMEvent? news) =>
        news != qMEvent && !BrixaCardGameManager.Instance.Packs.Contains(news);

    protected override void Created()
    {
        base.Created();
        Node.OnTap(BtnClose, CloseTipPanel);
        // A new level sweeps the corner without closing its tip.
        Listen("LevelUpMag", () => Node.Switch(BtnClose, false));
    }

    public override void OpenTipPanel()
    {
        var album = BrixaCardGameManager.Instance;
        album.TakePack(qMEvent?.eventID ?? "");
        // Also one of the last visit, which may have ended before its turn: else only the album leads to it.
        if (EventManager.Instance.GetQMEventListByEnterName("CheckCardGroupReward") is [_, ..])
            Later.After(2, static () => BetweenSpins.Announce(SlotEventPoint.OnCheckCardGroupReward));
        var cards = album.Season.CardsOf(qMEvent?.para ?? []).Take(Most).ToList();
        foreach (var old in Node.Find(Cards)!.Children.ToArray()) old.DestroyNow();
        MonoFun.SetRectTransformWidth(Node, Math.Max(2, cards.Count) * Step + 36);
        foreach (var (i, (card, isNew)) in cards.Index())
        {
            var view = BrixaCardItemUI.Make(Node, Cards, card);
            view.Mark(isNew, isNew ? 0 : card.MoreCardCount());
            view.Node.LocalPosition = new((i - (cards.Count - 1) / 2f) * Step, 0);
            view.Node.Pop(0.7f, 0.2 + 0.3 * i);
        }
        AlbumViews.Sound("card_new");
        Node.Switch(BtnClose, true);
        base.OpenTipPanel();
    }

    public override void OnTipPanelClose()
    {
        if (!Destroyed) Node.Switch(BtnClose, false);
        base.OnTipPanelClose();
    }
}
