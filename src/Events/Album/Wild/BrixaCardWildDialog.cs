using Engine.Animation;
using Events.Album.Model;

namespace Events.Album.Wild;

/// <summary>
/// The player picks the cards that a wild card gives: one of any type, or several of the wild card's own. Without a wild
/// card it shows what is missing.
/// </summary>
public sealed class BrixaCardWildDialog : UIDialog
{
    const string Exchange = "ContentPanel/BtnWildCard";

    readonly List<(Node Row, List<BrixaCardItemUI> Cards)> _rows = [];
    readonly List<BrixaCard> _picked = [];
    int choiceCardCount;
    string cardType = "";
    bool _asking;

    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        choiceCardCount = DictionaryUtil.GetIntByKey(qmAction?.para, "cardCount");
        cardType = DictionaryUtil.GetDictStringByKey(qmAction?.para, "cardType", "WildCardPack");
        var wild = AlbumViews.Award(cardType);
        Node.Put("ContentPanel/Ribbon/Title", wild.InWords().ToUpperInvariant());
        Node.Paint("ContentPanel/Hero", wild.Picture);
        if (EventManager.Instance.GetSeverEventByID(qmAction?.eventID) is { } source)
        {
            CountdownText.Start(Node, "ContentPanel/ExpireText", source.EndDateTime, ForceClose, "EXPIRES IN {0}");
            // It has shown itself once. If it isn't used, it waits in the album.
            source.triggerPoint = BrixaCardGameManager.WildPoint;
        }
        foreach (var group in Album.Season.cardGroupList) AddRow(group);

        var toggle = Node.Get<Toggle>("ContentPanel/BtnSwitch")!;
        toggle.SetQuietly(Album.Season.GetAllCardList().Exists(card => Fits(card) && !card.IsCollected()));
        toggle.Changed.Add(SetShowMyCard);
        SetShowMyCard(toggle.IsOn);
        Node.Tap(Exchange, RequestExchangeWildCard);
        ShowState();
    }

    bool Fits(BrixaCard card) => cardType switch
    {
        "SuperWildCard" or "WildCardPack" => true,
        "GoldWildCard" => card.IsGoldCard(),
        "LuckyWildCard" => card.IsAceCard(),
        _ => card.IsNormalCard(),
    };

    /// <summary>A kind with one card in each group puts them side by side, not each on a row of its own.</summary>
    void AddRow(BrixaCardGroup group)
    {
        var cards = group.brixaCardList.FindAll(Fits);
        var shared = cards.Count == 1;
        if (!shared || _rows is [] or [.., { Cards.Count: 6 }])
        {
            var made = Node.Spawn("ContentPanel/ScrollView/Viewport/Content", "CardGroupWildUI");
            made.Paint("GroupPanel/Icon", shared ? AlbumViews.Award(cardType).Picture : group.icon);
            made.Put("GroupPanel/Text", shared ? $"GROUPS {group.index + 1}-{group.index + 6}" : group.name.ToUpperInvariant());
            _rows.Add((made, []));
        }
        foreach (var card in cards)
        {
            var cell = _rows[^1].Row.Spawn("CardPanel", "BrixaCardWildItemUI");
            cell.Name = $"Card{group.index}_{card.index}";
            var view = BrixaCardItemUI.Make(cell, "Card", card);
            view.SetOnClickCallBack(() => Pick(card));
            _rows[^1].Cards.Add(view);
        }
    }

    void SetShowMyCard(bool onlyMissing)
    {
        foreach (var (row, cards) in _rows)
        {
            foreach (var view in cards) Cell(view).ActiveSelf = !onlyMissing || !view.mBrixaCard!.IsCollected();
            row.ActiveSelf = cards.Exists(static view => Cell(view).ActiveSelf);
        }
    }

    static Node Cell(BrixaCardItemUI view) => view.Node.Parent!.Parent!;

    void Pick(BrixaCard card)
    {
        if (_asking) return;
        if (!_picked.Remove(card))
        {
            if (choiceCardCount == 1) _picked.Clear();
            if (_picked.Count < choiceCardCount) _picked.Add(card);
        }
        ShowState();
    }

    void ShowState()
    {
        foreach (var view in _rows.SelectMany(static row => row.Cards))
        {
            Cell(view).Show("SelectLight", _picked.Contains(view.mBrixaCard!));
            Cell(view).Show("Tick", _picked.Contains(view.mBrixaCard!));
            view.Mark(false, view.mBrixaCard!.count);
            view.Node.Put("Front/MoreCard/Text", $"x{view.mBrixaCard.count}");
        }
        Node.Put("ContentPanel/Text", $"x{choiceCardCount - _picked.Count}");
        Node.Enable(Exchange, !_asking && _picked.Count > 0);
    }

    void RequestExchangeWildCard()
    {
        var entries = _picked.ConvertAll(object? (card) => new Dict
        {
            ["groupIndex"] = (long)card.myBrixaCardGroup.index, ["cardIndex"] = (long)card.index,
            ["type"] = card.type, ["name"] = card.name, ["level"] = (long)card.level,
        });
        var body = new Dict { ["EventID"] = qmAction!.eventID };
        if (cardType == "WildCardPack") body["newCard"] = entries[0];
        else body["newCardList"] = entries;
        _asking = true;
        ShowState();
        Album.Ask(AddCoinType.brixaCardWild, body, reply =>
        {
            if (reply != null) Later.After(0.4, BrixaCardGameManager.ShowWaiting);
            if (Destroyed) return;
            if (reply != null) ForceClose();
            _asking = reply != null;
            ShowState();
        });
    }
}
