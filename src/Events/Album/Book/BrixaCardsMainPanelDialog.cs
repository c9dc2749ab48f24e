using Events.Album.Spin;
using Events.Album.Wheel;
using Game.Profile;

namespace Events.Album.Book;

/// <summary>The album's home: a shelf with a volume for each group, the grand prize, and the doors to its games.</summary>
public sealed class BrixaCardsMainPanelDialog : UIDialog
{
    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic(Album.GetkGameMainBundleName(), "card_background");
        Node.Put("Top/Sign/Title", BrixaCardSeasonText.Title(Album.SeasonName).ToUpperInvariant());
        CountdownText.Start(Node, "Top/Time/Text", Album.GetExpireDateTime(), ForceClose, form: TimeForm.DaysUpper);
        foreach (var (i, group) in Album.Season.cardGroupList.Index())
        {
            var tile = Node.Spawn("ContentPanel/Groups", "CardGroupItem");
            tile.Name = $"Group{i}";
            tile.Get<CardGroupItem>()!.CardGroupItemInit(group);
            tile.Pop(delay: 0.1 + 0.03 * i);
        }
        Node.Tap("Top/BtnInfo", OpenRules);
        Node.Tap("Ledge/BtnHistory", () => Album.Open<BrixaCardHistoryDialog>());
        Node.Tap("Ledge/BtnWheel", () => Album.Open<BrixaCardsStarBonusDialog>());
        Node.Tap("Ledge/BtnLuckySpin", () => Album.Open<BrixaCardLuckySpinDialog>());
        Node.Tap("Ledge/BtnPuzzles", () => Album.OpenDialog("BrixaCardPuzzlesDialog"));
        Node.Tap("Ledge/BtnSeasons", OpenWild);
        Node.Tap("Ledge/BtnLuckyChallenge", () => Album.OpenDialog(Album.Season.IsLuckyCardTaskDone() && !Album.IsChallengeBehind
            ? "BrixaCardLuckyChallengeDoneDialog" : nameof(BrixaCardLuckyChallengeDoingDialog)));
        foreach (var message in new[] { AlbumMsg.Changed, AlbumMsg.History, PuzzlesManager.OnUpdatePuzzlesMsg, EventManager.UpdateInboxMsg })
            Listen(message, ShowState);
        ShowState();
        this.After(0.8, Greet);
        // A new day may have brought new wheels.
        if (Album.Season.dailyWheelNum == 0) Album.AskStock();
    }

    /// <summary>The rules at the first visit, then all that has waited for the player.</summary>
    void Greet()
    {
        if (BrixaCardGameManager.IsGuideEnd) ShowWaiting();
        else Album.Open<BrixaCardsRulesDialog>(closed: ShowWaiting);
        BrixaCardGameManager.IsGuideEnd = true;

        static void ShowWaiting() =>
            EventManager.Instance.DoEvent("BrixaCardSeasonSwitch", true, null, static _ => BrixaCardGameManager.ShowWaiting());
    }

    void OpenRules()
    {
        BrixaCardGameManager.IsShowRuleRedPoint = false;
        Album.Open<BrixaCardsRulesDialog>();
        ShowState();
    }

    static void OpenWild()
    {
        if (BrixaCardGameManager.WildCards is [var first, ..]) first.doAction();
        else Album.OpenDialog("BrixaCardWildDialog");
    }

    void ShowState()
    {
        var season = Album.Season;
        var cards = season.GetAllCardList();
        var held = cards.Count(static card => card.IsCollected());
        Node.Bar("ContentPanel/Prize/Slider", (float)held / Math.Max(1, cards.Count), $"{held}/{cards.Count}");
        Node.Show("ContentPanel/Prize/Completed", held == cards.Count);
        Node.Show("ContentPanel/Prize/AwardPanel", held < cards.Count);
        Node.Put("ContentPanel/Prize/AwardPanel/CoinsText", AlbumViews.Coins(season.GetAllGroupAwardCoins()));
        Node.Put("Top/Currency/Text", AlbumViews.Coins(season.GetMoreStarCount()));
        Node.Show("Top/RulesPoint", BrixaCardGameManager.IsShowRuleRedPoint);
        Node.Badge("Ledge/BtnHistory/Badge", BrixaCardGameManager.NewHistoryItemCount);
        Node.Badge("Ledge/BtnWheel/Badge", season.GetWheelStarEnableCount());
        Node.Badge("Ledge/BtnSeasons/Badge", BrixaCardGameManager.WildCards.Count);
        Node.Badge("Ledge/BtnPuzzles/Badge", PuzzlesManager.Instance.GetPuzzlesRedPoint());
        Node.Put("Ledge/BtnLuckySpin/Text", AlbumViews.Spins(season.LuckySpinNum));
        Node.Bar("Ledge/BtnLuckyChallenge/Slider", season.GetLuckyCardTaskProcess(), season.GetLuckyCardTaskProcessText());
    }
}
