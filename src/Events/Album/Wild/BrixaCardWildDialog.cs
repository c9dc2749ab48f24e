using Engine.Animation;
using Events.Album.Model;

namespace Events.Album.Wild;

/// <summary>
/// The player picks the cards that a wild card gives: one of any type, or several of the wild card's own. Without a
/// wild card it shows what is missing.
/// </summary>
public sealed class BrixaCardWildDialog : UIDialog
{
    const string Exchange = "ContentPanel/BtnWildCard", List = "ContentPanel/ScrollView/Viewport/Content";
    const float Gap = 8, RowHead = 120, CardWidth = 96, LargestScale = 2.1f;

    readonly List<CardGroupWildUI> _rows = [];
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
        Node.Write("ContentPanel/Ribbon/Title", wild.InWords().ToUpperInvariant());
        Node.Paint("ContentPanel/Hero", wild.Picture);
        if (EventManager.Instance.GetSeverEventByID(qmAction?.eventID) is { } source)
        {
            CountdownText.Start(Node, "ContentPanel/ExpireText", source.EndDateTime, ForceClose, "EXPIRES IN {0}");
            // It has shown itself once. If it isn't used, it waits in the album.
            source.triggerPoint = BrixaCardGameManager.WildPoint;
        }
        foreach (var group in Album.Season.cardGroupList)
        {
            _rows.Add(Node.Spawn(List, "CardGroupWildUI").Get<CardGroupWildUI>()!);
            _rows[^1].CardGroupWildUIInit(group, group.brixaCardList.FindAll(Fits),
                choiceCardCount > 0 ? Pick : null);
        }

        var toggle = Node.Get<Toggle>("ContentPanel/BtnSwitch")!;
        toggle.SetQuietly(Album.Season.GetAllCardList().Exists(card => Fits(card) && IsMissing(card)));
        toggle.Changed.Add(SetShowMyCard);
        SetShowMyCard(toggle.IsOn);
        // It may lie below another wild card, whose card isn't missing any more. In the next season the places hold
        // others, and the wild card waits for it.
        var season = Album.SeasonName;
        Listen(AlbumMsg.Changed, () =>
        {
            if (Album.SeasonName == season) SetShowMyCard(toggle.IsOn);
            else ForceClose();
        });
        OfferOthers();
        if (choiceCardCount == 0) Listen(EventManager.UpdateInboxMsg, TakeUpNew);
        Node.OnTap(Exchange, RequestExchangeWildCard);
        ShowState();
    }

    /// <summary>A wild card that comes while this only shows what is missing.</summary>
    void TakeUpNew()
    {
        if (BrixaCardGameManager.WildCards is [var first, ..])
            this.CloseThen(() => BrixaCardGameManager.OpenWild(first));
    }

    /// <summary>A wild card that is kept for later doesn't stand in the way of the next.</summary>
    void OfferOthers()
    {
        var all = BrixaCardGameManager.WildCards;
        var own = all.FindIndex(wild => wild.eventID == qmAction?.eventID);
        // In a row of popups the others come by themselves.
        var kept = all.Count > 1 && own >= 0 && all[own].para.ContainsKey("isAsked");
        Node.Switch("ContentPanel/BtnOther", kept);
        Node.OnTap("ContentPanel/BtnOther", () =>
            this.CloseThen(() => BrixaCardGameManager.OpenWild(all[(own + 1) % all.Count])));
    }

    bool Fits(BrixaCard card) => cardType switch
    {
        "SuperWildCard" or "WildCardPack" => true,
        "GoldWildCard" => card.IsGoldCard(),
        "LuckyWildCard" => card.IsAceCard(),
        _ => card.IsNormalCard(),
    };

    /// <summary>
    /// A pack may still wait to be shown, such as the card of the wild card before this one: what it holds is the
    /// player's, and a wild card would be wasted on it.
    /// </summary>
    static bool IsMissing(BrixaCard card) => !card.IsCollected()
        && !Album.Packs.Any(pack => Album.Season.CardsOf(pack.para).Exists(granted => granted.Card == card));

    /// <summary>Groups with few cards to show stand side by side, and a short list grows to fill the page.</summary>
    void SetShowMyCard(bool onlyMissing)
    {
        var shown = _rows.ConvertAll(row => row.SetShowMyCard(onlyMissing ? IsMissing : null));
        var (groups, cell) = (Math.Max(1, shown.Count(static cards => cards > 0)),
            RowHead + shown.Append(1).Max() * CardWidth + Gap);
        var (grid, page) = (Node.Get<Engine.Layout.Grid>(List)!, Node.Find("ContentPanel/ScrollView")!.Size);
        var scale = LargestScale;
        while (scale > 1 && (cell * scale > page.X || Height() * scale > page.Y)) scale = MathF.Max(1, scale - 0.05f);
        grid.Columns = Columns();
        grid.CellSize = grid.CellSize with { X = groups == 1 ? cell + Gap : (page.X / scale + Gap) / Columns() - Gap };
        grid.Node.Scale = new(scale);
        grid.Padding = grid.Padding with { Top = MathF.Max(Gap, page.Y / scale - Height()) / 2 };

        int Columns() => Math.Clamp((int)((page.X / scale + Gap) / cell), 1, groups);
        float Height() => MathF.Ceiling((float)groups / Columns()) * (grid.CellSize.Y + Gap) + Gap;
    }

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
        foreach (var item in _rows.SelectMany(static row => row.Items)) item.Show(_picked.Contains(item.Card));
        Node.Write("ContentPanel/Text", $"x{choiceCardCount - _picked.Count}");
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
            if (reply != null) AfterClose(BrixaCardGameManager.ShowWaiting);
            if (Destroyed) return;
            if (reply != null) ForceClose();
            _asking = reply != null;
            ShowState();
        });
    }
}
