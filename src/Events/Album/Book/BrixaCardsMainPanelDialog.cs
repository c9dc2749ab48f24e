/*
 * Builds the shelf and wires the buttons once in InitUI, and redraws the changing figures in
 * ShowState whenever the cards, the history, the puzzles or the inbox send their message. Greet
 * then brings the rules or what waits for the player. Stock replies from the server go to the
 * manager, which updates the season and sends AlbumMsg.Changed, and so they come back to
 * ShowState.
 */
using Engine.Animation;
using Events.Album.Spin;
using Events.Album.Wheel;
using Game.Profile;

namespace Events.Album.Book;

/// <summary>
/// The album's home: a shelf with a volume for each group, the grand prize, and the doors to its games.
/// </summary>
public sealed class BrixaCardsMainPanelDialog : UIDialog
{
    const string Side = "SidePanel/BG/", Wheel = "Ledge/WheelStarPanel/";

    [Child("SidePanel")] Animator side = null!;

    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic(Album.GetkGameMainBundleName(), "card_background");
        Node.Write("Top/Sign/Title", BrixaCardSeasonText.Title(Album.SeasonName).ToUpperInvariant());
        LastCall.CountDown(this, Album.GetExpireDateTime(), form: TimeForm.DaysUpper);
        foreach (var (i, group) in Album.Season.cardGroupList.Index())
        {
            var tile = Node.Spawn("ContentPanel/Groups", "CardGroupItem");
            tile.Name = $"Group{i}";
            tile.Get<CardGroupItem>()!.CardGroupItemInit(group);
            // The tiles pop up one after another: the first has a delay of 0.1, the eleventh one
            // of 0.4.
            tile.Pop(delay: 0.1 + 0.03 * i);
        }
        Node.OnTap("Top/BtnInfo", OpenRules);
        Node.OnTap("Ledge/BtnSide", () => side.Trigger("in"));
        Node.OnTap("SidePanel/BtnBack1", () => side.Trigger("out"));
        OnSide("BtnBack", null);
        OnSide("BtnRules", OpenRules);
        OnSide("BtnHistory", () => Album.Open<BrixaCardHistoryDialog>());
        OnSide("BtnSeasons", OpenWild);
        OnSide("BtnPuzzles", null);
        OnSide("BtnSpare", static () => Album.OpenDialog("FacebookCardListDialog"));
        Node.OnTap("Ledge/WheelStarPanel", () => Album.Open<BrixaCardsStarBonusDialog>());
        Node.OnTap("Ledge/BtnLuckySpin", () => Album.Open<BrixaCardLuckySpinDialog>());
        foreach (var message in new[] { AlbumMsg.Changed, AlbumMsg.History, PuzzlesManager.OnUpdatePuzzlesMsg,
            EventManager.UpdateInboxMsg })
            Listen(message, ShowState);
        ShowState();
        this.LeadOn(0.8, Greet);
        // A new day may have brought new wheels.
        if (Album.Season.dailyWheelNum == 0) Album.AskStock();
    }

    /// <summary>
    /// Sends the side panel out before the action opens its screen; with null the button does no
    /// more than that.
    /// </summary>
    void OnSide(string button, Action? opens) => Node.Get<Button>(Side + button)!.Clicked.Add(() =>
    {
        side.Trigger("out");
        opens?.Invoke();
    });

    /// <summary>The rules at the first visit, then all that has waited for the player.</summary>
    void Greet()
    {
        if (BrixaCardGameManager.IsGuideEnd) ShowWaiting();
        else Album.Open<BrixaCardsRulesDialog>(closed: ShowWaiting);
        // Set after the test above, so that the first visit still gets the rules. The flag is
        // stored in the preferences, and later visits go straight to what waits.
        BrixaCardGameManager.IsGuideEnd = true;

        static void ShowWaiting() =>
            EventManager.Instance.DoEvent("BrixaCardSeasonSwitch", true, null,
                static _ => BrixaCardGameManager.ShowWaiting());
    }

    void OpenRules()
    {
        // Clearing this flag sends no message, unlike the history count, so ShowState has to be
        // called below to take the badge away.
        BrixaCardGameManager.IsShowRuleRedPoint = false;
        Album.Open<BrixaCardsRulesDialog>();
        ShowState();
    }

    static void OpenWild()
    {
        // WildCards is sorted by end time, so the first is the one that expires soonest. The
        // general dialog is for an empty list.
        if (BrixaCardGameManager.WildCards is [var first, ..]) BrixaCardGameManager.OpenWild(first);
        else Album.OpenDialog("BrixaCardWildDialog");
    }

    /// <summary>
    /// Reads the season anew at each call, as the manager may have replaced it. Don't ask for the
    /// stock directly in here when no wheels are left: the reply sends AlbumMsg.Changed, which
    /// calls this method again, and the requests would go round for as long as the count stays 0.
    /// </summary>
    void ShowState()
    {
        var season = Album.Season;
        Node.Bar("ContentPanel/Prize/Slider", season.GetCollectProgress(), season.GetBrixaCardCollectProgressText());
        Node.Switch("ContentPanel/Prize/Completed", season.Collected == season.CardCount);
        Node.Switch("ContentPanel/Prize/AwardPanel", season.Collected < season.CardCount);
        Node.Write("ContentPanel/Prize/AwardPanel/CoinsText", AlbumViews.Coins(season.GetAllGroupAwardCoins()));
        Node.Write("Top/Currency/Text", AlbumViews.Coins(season.GetMoreStarCount()));
        (string Button, int Count)[] waiting =
        [
            ("BtnRules", BrixaCardGameManager.IsShowRuleRedPoint ? 1 : 0),
            ("BtnHistory", BrixaCardGameManager.NewHistoryItemCount),
            ("BtnSeasons", BrixaCardGameManager.WildCards.Count),
            ("BtnPuzzles", PuzzlesManager.Instance.GetPuzzlesRedPoint()),
        ];
        foreach (var (button, count) in waiting) Node.Badge($"{Side}{button}/RedPoint", count);
        // Counts the buttons that have something waiting, not the things themselves: three history
        // items and two wild cards make 2.
        Node.Badge("Ledge/BtnSide/RedPoint", waiting.Count(static line => line.Count > 0));
        Node.Badge(Wheel + "RedPoint", season.GetWheelStarEnableCount());
        Node.Switch(Wheel + "Left", season.dailyWheelNum > 0);
        Node.Write(Wheel + "Left/Text", $"{season.dailyWheelNum} LEFT TODAY");
        Node.Switch(Wheel + "ExpirePanel", season.dailyWheelNum < 1);
        // At the end of the countdown AskStock fetches the new day's count, and its reply redraws
        // the panel through AlbumMsg.Changed.
        CountdownText.Start(Node, Wheel + "ExpirePanel/Text", ServerTime.Tomorrow, Album.AskStock);
        Node.Write("Ledge/BtnLuckySpin/Text", AlbumViews.Spins(season.LuckySpinNum));
        Node.Enable("Ledge/BtnLuckySpin", season.LuckySpinNum > 0);
        Node.Bar("Ledge/BtnLuckyChallenge/Slider", season.GetLuckyCardTaskProcess(),
            season.GetLuckyCardTaskProcessText());
    }
}
