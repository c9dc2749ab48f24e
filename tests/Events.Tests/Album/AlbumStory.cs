/*
 * Plays one player through a season of the card album in a single long game, with the client's
 * screens on one side and the test's server on the other. Play runs the chapters one after
 * another, and each goes on with the cards, stars, spins and open dialogs that the last one left.
 * Give and Change alter the server's state and let the client catch up; Above, AnswerUntil, Home
 * and Leave find the way through dialogs that may open unasked. Along the way AssertBooksAgree
 * compares what both sides hold.
 */
using Engine.Input;
using Engine.Objects;
using Events.Album.Book;
using Events.Album.Packs;
using Events.Album.Spin;
using Events.Album;
using Game.Actions;
using Game.Dialogs;
using Game.Profile;
using Server.Events.Album;
using Server.Features;
using Spare.Tools;

namespace Events.Tests.Album;

/// <summary>A season from its first pack to the grand prize, and on into the next.</summary>
public sealed class AlbumStory : StoryTest
{
    /// <summary>
    /// WinnerClub is on beside the album, because TurnTheMembersWheel needs a membership to unlock
    /// a wheel.
    /// </summary>
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["Album", "WinnerClub"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("BrixaCardActivityDialog", "OpenBrixaCardDialog", """{ "isGuide": true }""")];

    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    /// <summary>
    /// The order matters: PlayHundredsOfSpins and TurnAStarWheel click on the album's ledge
    /// straight away, since the chapter before each ends with the album open. A chapter that is
    /// moved or left out also changes the stock that later ones count on.
    /// </summary>
    protected override void Play(PlayedGame game)
    {
        TearTheFirstPack(game);
        WinCardsBySpinning(game);
        BuyAPack(game);
        OpenManyPacks(game);
        PlayLuckySpins(game);
        PlayHundredsOfSpins(game);
        TurnAStarWheel(game);
        TurnTheMembersWheel(game);
        CombineAWildCard(game);
        FillTheAlbum(game);
        BeginTheNextSeason(game);
        ShowTheSpareForms(game);
    }

    static void TearTheFirstPack(PlayedGame game)
    {
        game.CloseDialogs();
        game.Picture("the lobby");
        Give(game, ("LuckyCardPack5", 1));
        SlotEventPoint.OnCheckNewCardPackage();
        game.Meet("BrixaCardAddAceCardBagDialog");
        game.Click("Cards");
        game.Wait(0.7);
        game.Picture("torn open");
        game.Wait(2.5);
        game.Picture("a card is turned");
        game.Until(() => game.Shows("ContentPanel/BtnLuckySpin") || game.Shows("ContentPanel/BtnNext"));
        game.Wait(0.5);
        game.Picture("the fan");
        AnswerUntil(game, () => Album.Packs.Count == 0);
        Above(game, "BrixaCardLuckyChallengeDoingDialog");
        game.Wait(2);
        game.Picture("the challenge climbs");
        Leave(game);
        game.Click("BrixaCardGameButton");
        game.Until(() => game.Dialogs is [.., BrixaCardsRulesDialog]);
        Above(game, "BrixaCardsRulesDialog");
        game.Drag("BrixaCardsRulesDialog/TablePanel/Viewport", new(-300, 0));
        game.Wait(0.5);
        // The index counts from 0, so one drag to the left has brought the second table.
        Assert.Equal(1, ((BrixaCardsRulesDialog)game.Dialogs[^1]).currentTableIndex);
        Home(game);
        FromTheSide(game, "BtnSeasons");
        Above(game, "BrixaCardWildDialog");
        // Without a wild card there is nothing to pick, until one comes.
        Assert.DoesNotContain(game.Offered(), IsCard);
        Give(game, ("OrdinaryWildCard", 1));
        Above(game, "BrixaCardNewWildDialog");
        game.Click(game.Offered().First(IsCard));
        game.Click("ContentPanel/BtnWildCard");
        Leave(game);
        AssertBooksAgree(game);

        static bool IsCard(Node node) => node.Name == BrixaCardItemUI.Part;
    }

    static void WinCardsBySpinning(PlayedGame game)
    {
        // The tip that announces the album is expected while the guide counts as not ended. The
        // flag is static and would stay so, hence it is set back before the spins.
        BrixaCardGameManager.IsGuideEnd = false;
        game.Enter();
        game.Picture("the album is announced");
        Assert.True(game.Find("SlotBrixaCardButton").GetBelow<NewAlbumTip>()!.isOpening);
        BrixaCardGameManager.IsGuideEnd = true;
        // Leaves the player one point short of the next level, so that the next spin can bring a
        // level-up.
        game.Server.Setup.Change(game.Uid,
            static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
        game.SpinUntil(() => game.Shows("SpinBrixaCardPanel"));
        game.Until(() => game.Shows("SpinBrixaCardPanel/AnimationPanel/BtnClose"));
        game.Wait(1.5);
        game.Picture("cards from a spin");
        // Cards won in the machine are opened there, so no pack may be left waiting.
        Assert.Empty(Album.Packs);
        game.GoToLobby();
        AssertBooksAgree(game);
    }

    static void BuyAPack(PlayedGame game)
    {
        DialogManager.OpenAtOnce<Game.Shop.ShopDialog>();
        game.Meet("ShopDialog");
        game.Buy("Shop_49_99");
        AnswerUntil(game, () => game.Dialogs is [.., BrixaCardAddCardBagDialog]);
        game.Wait(1);
        game.Click("Cards");
        game.Until(() => game.Shows("Front/Mark"));
        game.Wait(0.75);
        game.Picture("a rare card");
        game.Until(() => game.Shows("ContentPanel/BtnLuckySpin"));
        game.Wait(1);
        game.Picture("a bought pack");
        Assert.Equal(Album.Season.GetBrixaCardCollectProgressText(), game.Text("Counters/Album/Text"));
        Leave(game);
        AssertBooksAgree(game);
    }

    static void OpenManyPacks(PlayedGame game)
    {
        Give(game, ("NormalCardPack5", 30));
        OpenAlbum(game);
        game.Until(() => game.Shows("OpenAll/BtnOpenAll"));
        game.Wait(1);
        game.Click("OpenAll/BtnOpenAll");
        Above(game, "BrixaCardOpenAllDialog");
        var all = (BrixaCardOpenAllDialog)game.Dialogs[^1];
        // The dialog moves on to its second table by itself. Once it has come to rest, BtnPre
        // leads back to the first, which must still be showing 5 seconds later.
        game.Until(() => all.currentTableIndex == 1 && !all.IsSliding);
        game.Click("ButtonPanel/BtnPre");
        game.Wait(5);
        game.Picture("all packs at once");
        Assert.Equal(0, all.currentTableIndex);
        Home(game);
        game.Picture("the shelf");
        AssertBooksAgree(game);

        game.Click("Groups/Group0");
        Above(game, "BrixaCardsCardBookDialog");
        // Who leafs on quickly comes as far.
        game.Click("BtnRightArrow");
        // Goes straight to the input, as game.Click would wait first; so this click falls into the
        // turning of the page. From group 1, two clicks must still lead to group 3.
        game.Input.Click("BtnRightArrow");
        game.Wait(0.6);
        game.Picture("two groups on");
        Assert.Equal("GROUP 3 / 12", game.Text("ContentPanel/Page/Text"));
        Home(game);
        FromTheSide(game, "BtnHistory");
        Above(game, "BrixaCardHistoryDialog");
        Home(game);
        FromTheSide(game, "BtnSpare");
        Above(game, "FacebookCardListDialog");
        Assert.NotEmpty(game.Find("FacebookCardListDialog/ContentPanel/ScrollView/Viewport/Content").Children);
        Leave(game);
        game.Restart();
        // Groups 0 and 2 were looked at and have lost their mark. Group 1 was merely leafed past,
        // so it is still new, and the restart shows that this was kept.
        Assert.Equal([false, true, false], Album.Season.cardGroupList.Take(3).Select(static group => group.isNew));
    }

    static void PlayLuckySpins(PlayedGame game)
    {
        Change(game, static state => state.LuckySpins = 14);
        OpenAlbum(game);
        game.Click("Ledge/BtnLuckySpin");
        Above(game, "BrixaCardLuckySpinDialog");
        // Held for 1.2 seconds, the button goes on spinning by itself, from 14 down to 12 without
        // another press. The click that follows ends this: 4.5 seconds later there are still 12.
        game.Input.Press(game.Find("ContentPanel/BtnSpin"));
        game.Wait(1.2);
        game.Input.Release();
        game.Until(() => Album.Season.LuckySpinNum == 12);
        game.Click("ContentPanel/BtnSpin");
        game.Wait(2.5);
        game.Picture("a lucky spin");
        game.Wait(2);
        Assert.Equal("12 SPINS LEFT", game.Text("SpinLeftText"));
        game.Click("ContentPanel/SpinAll");
        Above(game, "BrixaCardLuckySpinAllDialog");
        game.Click("BrixaCardLuckySpinAllDialog/ContentPanel/BtnAccept");
        Above(game, "BrixaCardLuckySpinCreatJobDialog");
        game.Click("BrixaCardLuckySpinCreatJobDialog/ContentPanel/BtnAccept");
        Home(game);
        AssertBooksAgree(game);
    }

    /// <summary>What is put off, or left behind by "again", is still there when the machine closes.</summary>
    static void PlayHundredsOfSpins(PlayedGame game)
    {
        // Keeps the player's real counts while the album is made full for this chapter; they are
        // put back at its end.
        var held = (List<int>)[];
        game.Server.Setup.Change(game.Uid, call =>
        {
            held = [.. Event.StateOf(call)!.Counts];
            // With every card in the album no group becomes full on the way.
            (Event.StateOf(call)!.Counts, Event.StateOf(call)!.LuckySpins) =
                ([.. held.Select(static count => count + 1)], 200);
        });
        new LuckySpinRequest().Send();
        game.Click("Ledge/BtnLuckySpin");
        // The 200 spins are enough for two rounds of 100: this one and the one that BtnAgain
        // starts.
        game.Click("ContentPanel/Spin100");
        Above(game, "BrixaCardLuckySpinCreatJobDialog");
        game.Click("ContentPanel/BtnAgain");
        // Both waits are needed. The dialog of the first round is still on top right after the
        // click, so a wait for the second one alone would be content with the old one.
        game.Until(() => game.Dialogs is [.., BrixaCardLuckySpinDialog]);
        game.Until(() => game.Dialogs is [.., BrixaCardLuckySpinCreatJobDialog]);
        game.Wait(1);
        game.Click("BrixaCardLuckySpinCreatJobDialog/ContentPanel/BtnLater");
        game.Until(() => game.Dialogs is [.., BrixaCardLuckySpinDialog]);
        // Counted once and looked for twice: in the tray, as the sum of normal and gold packs, and
        // at the head of the dialog that opens them all.
        var packs = Album.Packs.Count;
        Assert.Equal(packs, game.Number("Tray/NormalPackage/Text") + game.Number("Tray/GoldPackage/Text"));
        game.Click("BrixaCardLuckySpinDialog/ContentPanel/BtnClose");
        game.Wait(1.5);
        game.Click("BrixaCardLuckySpinCreatJobDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Shows("OpenAll/BtnOpenAll"));
        game.Wait(1);
        game.Click("OpenAll/BtnOpenAll");
        Above(game, "BrixaCardOpenAllDialog");
        Assert.StartsWith($"{packs} PACKS", game.Text("SumText"));
        Home(game);
        AssertBooksAgree(game);
        Leave(game);
        // Puts back the counts kept above, so that the album has gaps again for the chapters to
        // come.
        Change(game, state => (state.Counts, state.LuckyCards, state.LuckySpins) = (held, 10, 1));
        game.Restart();
        OpenAlbum(game);
        Home(game);
    }

    static void TurnAStarWheel(PlayedGame game)
    {
        var stars = Album.Season.GetMoreStarCount();
        game.Click("Ledge/WheelStarPanel");
        Above(game, "BrixaCardsStarBonusDialog");
        game.Click("StarItem1/BtnStart");
        Above(game, "BrixaCardsStarSelectDialog");
        game.Click("BtnAutoSelect");
        game.Wait(1);
        game.Picture("spares are picked");
        // Both clicks go straight to the input with no wait between them, so Cancel is hit before
        // the screen can change. The wheel must open all the same.
        game.Input.Click("BrixaCardsStarSelectDialog/ContentPanel/BtnGo");
        // Too late to take the cards back.
        game.Input.Click("BrixaCardsStarSelectDialog/ContentPanel/BtnCancel");
        Above(game, "BrixaCardsStarWheelDialog");
        game.Click("ContentPanel/BtnSpin");
        game.Until(() => game.Shows("WinPanel/BtnCollect"));
        game.Wait(0.5);
        game.Picture("the wheel has won");
        // The wheel takes at least 40 stars. Spares are given whole, so the picked ones may come
        // to a few more than that.
        Assert.InRange(stars - Album.Season.GetMoreStarCount(), 40, 44);
        game.Click("WinPanel/BtnCollect");
        Home(game);
        AssertBooksAgree(game);
    }

    static void TurnTheMembersWheel(PlayedGame game)
    {
        // These 500 pay for the fourth wheel without any spares, which is why BtnGo is clicked
        // with nothing picked and the bank stands at 0 afterwards.
        Change(game, static state => state.BankedStars = 500);
        game.Click("Ledge/WheelStarPanel");
        Above(game, "BrixaCardsStarBonusDialog");
        Assert.True(game.Shows("StarItem4/Lock"));
        Home(game);
        Give(game, ("WinnerClub", 7));
        Home(game);
        game.Click("Ledge/WheelStarPanel");
        game.Wait(1);
        game.Picture("the wheels of a member");
        Assert.False(game.Shows("StarItem4/Lock"));
        game.Click("StarItem4/BtnStart");
        game.Click("BtnGo");
        game.Click("BrixaCardsStarWheelDialog/ContentPanel/BtnSpin");
        game.Click("WinPanel/BtnCollect");
        Home(game);
        game.Picture("no wheel left today");
        Assert.Equal(0, Album.Season.HistoryBrixaCardStar);
        // The two wheels of the day were this one and that of TurnAStarWheel; after Skip(1) the
        // text offers 2 again.
        Assert.True(game.Shows("WheelStarPanel/ExpirePanel"));
        AssertBooksAgree(game);
        game.Skip(1);
        Assert.Equal("2 LEFT TODAY", game.Text("WheelStarPanel/Left/Text"));
        Home(game);
    }

    static void CombineAWildCard(PlayedGame game)
    {
        Give(game, ("LuckyWildCardPuzzles", 250), ("GoldWildCardPuzzles", 40));
        FromTheSide(game, "BtnPuzzles");
        Above(game, "PersonalDetailDialog");
        game.Click("List/LuckyWildCardPuzzles");
        game.Click("BtnMax");
        Above(game, "WildPuzzlesCombineDialog");
        game.Click("WildPuzzlesCombineDialog/ContentPanel/BtnAccept");
        Above(game, "PuzzlesExchangeSuccessDialog");
        Assert.EndsWith(" LUCKY WILD CARDS", game.Text("PuzzlesExchangeSuccessDialog/ContentPanel/Text"));
        game.Click("PuzzlesExchangeSuccessDialog/ContentPanel/BtnAccept");
        Above(game, "BrixaCardNewWildDialog");
        // BtnMax has made 2 cards at 100 pieces each out of the 250, so 50 stay.
        Assert.Equal(50, PuzzlesManager.Instance.GetPuzzlesByType("LuckyWildCardPuzzles")!.count);

        // Put by, it waits in the album; what isn't used of it stays.
        Home(game);
        Give(game, ("OrdinaryWildCard", 1));
        BrixaCardGameManager.ShowWaiting();
        Home(game);
        FromTheSide(game, "BtnSeasons");
        // Turns at least once, even if the right title shows already, and then until the lucky
        // wild card is in front. The check on turns allows four clicks and fails after that, so a
        // title that doesn't come can't loop forever.
        for (var turns = 0; turns == 0 || game.Text("ContentPanel/Ribbon/Title") != "LUCKY WILD CARD"; turns++)
        {
            Assert.InRange(turns, 0, 3);
            game.Wait(1);
            game.Click("BtnOther");
            game.Wait(1);
        }
        var card = Album.Season.GetAllCardList().First(static card => card.IsAceCard() && !card.IsCollected());
        // An ace card has place 9 in its group, hence the fixed end of the name.
        game.Click($"Card{card.myBrixaCardGroup.index}_9/Card/BrixaCardItem");
        game.Picture("a card is picked");
        game.Click("BtnWildCard");
        Above(game, "BrixaCardAddAceCardsDialog");
        Home(game);
        // One of the two combined wild cards went into the album, so the chosen card is there once
        // and one wild card is left. cardCount is compared as a long, hence 1L.
        Assert.Equal((1, 1L), (card.count, BrixaCardGameManager.WildCards
            .Single(static wild => Equals(wild.para["cardType"], "LuckyWildCard")).para["cardCount"]));
        AssertBooksAgree(game);
    }

    static void FillTheAlbum(PlayedGame game)
    {
        Leave(game);
        // Takes cards 0 and 9 of the first group away and adds one to each other count. As a count
        // of 0 becomes 1, just these two are missing from the whole album.
        Change(game, static state =>
            (state.Counts, state.LuckyCards) =
                ([.. state.Counts.Select(static (count, card) => card is 0 or 9 ? 0 : count + 1)], 22));
        OpenAlbum(game);
        Home(game);
        game.Click("Groups/Group0");
        LookAt(game, 0, "BrixaCardStandardCardBackDialog");
        LookAt(game, 9, "BrixaCardLuckyCardBackDialog");
        game.Click("BtnRightArrow");
        game.Wait(0.6);
        // Nothing is missing in the second group, so the dialogs show fronts here, where the empty
        // places of the first group showed backs.
        LookAt(game, 8, "BrixaCardStandardCardFrontDialog");
        LookAt(game, 9, "BrixaCardLuckyCardFrontDialog");
        Home(game);
        game.Click("Ledge/BtnLuckyChallenge");
        game.Until(() => game.Dialogs[^1].Node.Name == "BrixaCardLuckyChallengeDoneDialog");
        Above(game, "BrixaCardLuckyChallengeDoneDialog");
        Leave(game);

        // Fills place 9 on the server alone; the client learns of it through the restart. Place 0
        // is then the last gap, and the wild card fills it.
        game.Server.Setup.Change(game.Uid, static call => Event.GiveCard(call, 0, 9, "Club_Gift"));
        game.Restart();
        Leave(game);
        Give(game, ("WildCardPack", 1));
        SlotEventPoint.OnCheckNewCardPackage();
        Above(game, "BrixaCardWildDialog");
        game.Click("Card0_0/Card/BrixaCardItem");
        game.Click("BtnWildCard");
        Above(game, "BrixaCardAddCardsDialog");

        // The prizes outlast a restart, and are paid once.
        var (coins, prizes) =
            (game.Coins, Album.Season.cardGroupList[0].GetCardGroupCoins() + Album.Season.GetAllGroupAwardCoins());
        game.Restart();
        OpenAlbum(game);
        Above(game, "BrixaCardSingleGroupSettlementDialog");
        Above(game, "BrixaCardAllGroupSettlementDialog");
        Home(game);
        game.Picture("the full album");
        game.Restart();
        OpenAlbum(game);
        Home(game);
        Assert.Equal(coins + prizes, game.Coins);
    }

    static void BeginTheNextSeason(PlayedGame game)
    {
        // Noted before the restart, because Album leads to the next season afterwards.
        var (season, stars, spins) = (Album.SeasonName, Album.Season.GetMoreStarCount(), Album.Season.LuckySpinNum);
        game.Restart(days: 100);
        Assert.NotEqual(season, Album.SeasonName);
        OpenAlbum(game);
        Above(game, "BrixaCardsSeasonalMeasuresDialog");
        Assert.Equal($"{stars}", game.Text("AwardPanel/Stars/Text"));
        Home(game);
        game.Picture("the second season");
        // Stars not spent move into the new season's bank, and its album begins with 4 cards. The
        // lucky spins come along and grow, so the check after this one asks for more than before.
        Assert.Equal((stars, 4),
            (Album.Season.HistoryBrixaCardStar, Album.Season.GetAllCardList().Sum(static card => card.count)));
        Assert.True(Album.Season.LuckySpinNum > spins);
        Leave(game);
    }

    /// <summary>Screens that the game keeps ready without opening them itself.</summary>
    static void ShowTheSpareForms(PlayedGame game)
    {
        foreach (var (screen, prize) in new (string, LuckyPrize)[] { ("Coins", new(250_000, 0, 0)),
            ("Package", new(0, 2, 1)) })
        {
            // Both dialogs share one class and get their prize through init, as no spin stands
            // behind them here.
            Album.OpenDialog($"BrixaCardLuckySpin{screen}Dialog",
                init: dialog => ((BrixaCardLuckySpinSettlementDialog)dialog).BrixaCardLuckySpinSettlementInit(prize));
            game.Meet($"BrixaCardLuckySpin{screen}Dialog");
            Leave(game);
        }
    }

    /// <summary>
    /// The server's side of the album, whereas the Album property leads to the client's.
    /// </summary>
    static AlbumEvent Event => FeatureTable.Get<AlbumEvent>();

    static void LookAt(PlayedGame game, int card, string dialog)
    {
        game.Click($"CardPanel/Item{card}");
        Above(game, dialog);
        // Place 8 has a card that can't be traded, so its dialog has one more button to try before
        // it is closed.
        if (card == 8)
        {
            game.Click("BtnNoTrade");
            game.Wait(0.5);
            game.Picture("not for trading");
        }
        game.Click($"{dialog}/ContentPanel/BtnClose");
    }

    static void FromTheSide(PlayedGame game, string button)
    {
        game.Click("Ledge/BtnSide");
        // Gives the side panel time to come in before a button on it is clicked.
        game.Wait(0.5);
        if (button == "BtnPuzzles") game.Picture("the side panel");
        game.Click("SidePanel/BG/" + button);
    }

    static void OpenAlbum(PlayedGame game)
    {
        game.CloseDialogs();
        game.Click("BrixaCardGameButton");
        // Lets dialogs that open together with the album come up before the caller goes on.
        game.Wait(1.5);
    }

    /// <summary>Meets a dialog without leaving the album, and answers those that come before it.</summary>
    static void Above(PlayedGame game, string dialog)
    {
        // Waits first and answers only if the dialog doesn't come to the top by itself; to answer
        // at once could close the very dialog that is awaited. IsTop goes by the node's name, as
        // several dialogs can share a class, and is false when nothing is open.
        if (!game.Within(3, IsTop)) AnswerUntil(game, IsTop);
        game.Meet(dialog);

        bool IsTop() => game.Dialogs is [.., var top] && top.Node.Name == dialog;
    }

    /// <summary>
    /// Answers one dialog at each look and tests the condition before and after, so it stops as
    /// soon as the condition holds. The album's main panel is left alone, since an answer to it
    /// would leave the album.
    /// </summary>
    static void AnswerUntil(PlayedGame game, Func<bool> condition) => game.Until(() =>
    {
        if (!condition() && game.Dialogs is not [.., BrixaCardsMainPanelDialog]) game.Answer();
        return condition();
    });

    /// <summary>Answers all that opens above the album, until nothing more comes.</summary>
    static void Home(PlayedGame game)
    {
        // One quiet stretch of 1.5 seconds ends the loop; until then, anything above the main
        // panel is answered. The album must be open or about to open, because AnswerUntil waits
        // for its panel.
        while (game.Within(1.5, () => game.Dialogs is not [BrixaCardsMainPanelDialog]))
            AnswerUntil(game, () => game.Dialogs is [BrixaCardsMainPanelDialog]);
    }

    /// <summary>
    /// Unlike Home, this closes the album too, and repeats until 1.5 seconds pass with no dialog
    /// open.
    /// </summary>
    static void Leave(PlayedGame game)
    {
        while (game.Within(1.5, () => game.Dialogs.Count > 0)) game.CloseDialogs();
    }

    /// <summary>As a gift that the player claims, so that its packs come with a reply.</summary>
    static void Give(PlayedGame game, params (string Kind, int Count)[] awards)
    {
        // The id joins the two halves: the server offers the awards under it, and the client's
        // request names it to claim them.
        var id = $"gift-{game.Now}";
        game.Server.Setup.Change(game.Uid, call =>
            Server.Live.Rewards.Offer(call, id, "", "",
                [.. awards.Select(static award => Server.Economy.Awards.Of(award.Kind, award.Count))]));
        // Adds 0 coins; the call is made for its EventID, which has the server hand out the gift
        // in its reply.
        Game.Account.UserProfile.Instance.IncreaseBalance(0, Game.Account.AddCoinType.activity,
            new() { ["EventID"] = id });
        game.Settle();
    }

    static void Change(PlayedGame game, Action<AlbumState> change)
    {
        game.Server.Setup.Change(game.Uid, call => change(Event.StateOf(call)!));
        // The client doesn't see a change made on the server directly, so it asks for its stock
        // before the story goes on.
        Album.AskStock();
        game.Settle();
    }

    /// <summary>
    /// Changes nothing, but uses the server's Change to read its state. The card counts must agree
    /// one by one and in the same order, and coins and lucky spins as well.
    /// </summary>
    static void AssertBooksAgree(PlayedGame game) => game.Server.Setup.Change(game.Uid, call =>
    {
        var state = Event.StateOf(call)!;
        Assert.Equal(state.Counts, Album.Season.GetAllCardList().Select(static card => card.count));
        Assert.Equal((call.Player.Coins, state.LuckySpins), (game.Coins, Album.Season.LuckySpinNum));
    });
}
