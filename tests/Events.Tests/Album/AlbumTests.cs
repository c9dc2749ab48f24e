/*
 * Checks single rules of the card album, mostly each in a played game of its own. A test sets up
 * the server's state through game.Server.Setup, with Event as the way to the album there, and then
 * looks at what the client shows, sounds or is granted; the one on how long an album takes runs on
 * the server alone. Tap and Ratchets serve the tests of sound, which must act while a spin is
 * still running. After a direct change on the server the client needs AskStock or a restart to
 * know of it.
 */
using Engine.Input;
using Events.Album;
using Events.Album.Book;
using Events.Album.Spin;
using Game.Account;
using Game.Actions.Awards;
using Game.Audio;
using Game.Data;
using Game.Features.Kit;
using Game.Slots.Data;
using Game.Slots.Kit;
using Game.Slots.Runtime;
using Server.Economy;
using Server.Events.Album;
using Server.Events.Tournaments;
using Server.Features;

namespace Events.Tests.Album;

public sealed class AlbumTests
{
    /// <summary>
    /// A player for whom the album is open; a test that needs a closed one takes the same seat at
    /// level 9.
    /// </summary>
    static readonly Seat Collector = Seat.Seasoned with { Level = 30, Events = ["Album"] };

    static AlbumEvent Event => FeatureTable.Get<AlbumEvent>();

    /// <summary>
    /// A Roman numeral at the end becomes a number, so XIV gives 10 + 4 = 14. The last case ends in
    /// a plain word, which stays as it is.
    /// </summary>
    [Theory]
    [InlineData("Spring_XIV", "Spring 14")]
    [InlineData("Big_Win_IX", "Big Win 9")]
    [InlineData("Big_Win", "Big Win")]
    public void A_season_is_titled_by_its_numeral(string name, string title) =>
        Assert.Equal(title, BrixaCardSeasonText.Title(name));

    [Fact]
    public void The_rules_promise_all_stars_that_go_on() => PlayedGame.Run(Collector, static game =>
    {
        // A high stock, so that a limit on the stars that go on would show: after 84 days at least
        // 1500 must be left, and the rules may not speak of "Up to".
        game.Server.Setup.Change(game.Uid, static call => Event.StateOf(call)!.BankedStars = 1500);
        game.Restart();
        game.CloseDialogs();
        game.Do("OpenDialog", new() { ["DialogName"] = nameof(BrixaCardsRulesDialog) });
        var rule = game.Text("Page3/Season/Text");
        game.CloseDialogs();
        game.Restart(days: 84);
        Assert.True(BrixaCardGameManager.Instance.Season.GetMoreStarCount() >= 1500);
        Assert.DoesNotContain("Up to", rule, StringComparison.Ordinal);
    });

    /// <summary>By the cards in them, as each would be shown alone.</summary>
    [Fact]
    public void Packs_that_look_alike_are_shown_as_one() => PlayedGame.Run(Collector, static _ =>
    {
        var goods = AwardNodeManager.RewardObjectListToAwardNode([.. new[] { "GoldCardPack2", "Gems", "GoldCardPack4" }
            .Select(static kind => new Dict { ["Type"] = kind, ["Count"] = 2 })]);
        var cards = goods.Where(static award => award.Type != "Gems").Sum(static award => award.GetCount());
        // There are 2 + 2 gold packs, so a sum above 4 shows that GetCount counts the cards in
        // them and not the packs. Gathered must then give this sum in one entry and leave the gems
        // at 2.
        Assert.True(cards > 4);
        Assert.Equivalent(new[] { ("Gold Pack Cards", cards), ("Gems", 2) },
            Rewards.Gathered(goods).Select(static award => (award.InWords(), award.GetCount())), strict: true);
    });

    /// <summary>
    /// As the economy's buyer has it: each day 1,100 spins at the top bet, three levels, a gold pack and four others
    /// from events and lucky spins; four wild cards in all. One album is luck, so it takes the middle of seven.
    /// </summary>
    [Fact]
    public void An_hour_a_day_fills_the_album_late_in_its_season() => PlayedGame.Run(Collector, game =>
    {
        var days = new int[7];
        game.Server.Setup.Change(game.Uid, call =>
        {
            var (state, bet) = (Event.StateOf(call)!, Bets.Highest(call));
            // Each album starts with 120 empty places, and each pass of the inner loop is one day.
            // It ends when no more than 4 cards are missing, which the four wild cards would fill.
            for (var album = 0; album < days.Length; album++)
                for (state.Counts = [.. new int[120]]; state.Counts.Count(static n => n == 0) > 4; days[album]++)
                {
                    // The first three of the day's 1100 spins bring the three levels.
                    for (var i = 0; i < 1100; i++)
                        Event.OnSpin(call, new Spin("", bet, bet, 0) { LevelUps = i < 3 ? 1 : 0 });
                    Awards.Give(call, [Awards.Of("NormalCardPack3", 4), Awards.Of("GoldCardPack", 1)]);
                    call.Reply.Clear();
                }
        });
        // The fourth of seven sorted numbers is the middle one, so up to three very lucky or
        // unlucky albums don't decide the result.
        Assert.InRange(days.Order().ElementAt(3), 42, 84);
    });

    [Fact]
    public void Packs_won_too_early_wait_for_the_album() => PlayedGame.Run(Collector with { Level = 9 }, game =>
    {
        var album = BrixaCardGameManager.Instance;
        game.Server.Setup.Give(game.Uid, "NormalCardPack3", 2);
        // One point short of level 10, so a single spin opens the album; before it, IsGameReady
        // must be false although packs are held.
        game.Server.Setup.Change(game.Uid, static call => call.Player.Exp = call.World.Levels.Exp(9) - 1);
        Assert.False(album.IsGameReady());
        game.Enter();
        game.Spin();
        game.GoToLobby();
        Assert.True(album.IsGameReady());
        // One comes on the way home; the others lie there.
        game.Click("BrixaCardGameButton");
        while (game.Within(1.5, () => game.Dialogs.Count > 0)) game.CloseDialogs();
        Assert.Contains("BrixaCardAddAceCardBagDialog", game.Met);
        game.Server.Setup.Change(game.Uid, call =>
            Assert.Equal(Event.StateOf(call)!.Counts, album.Season.GetAllCardList().Select(static card => card.count)));
        // The two early packs hold 3 cards each, which makes the 6. The 4 is what a new album
        // begins with, and 2 to 4 more come on the way, so 12 to 14 in all.
        Assert.InRange(album.Season.GetAllCardList().Sum(static card => card.count), 4 + 6 + 2, 4 + 6 + 4);
    });

    [Fact]
    public void A_season_that_ends_during_play_hands_over_to_the_next() => PlayedGame.Run(Collector, game =>
    {
        var album = BrixaCardGameManager.Instance;
        var first = album.SeasonName;
        game.Enter();
        // Skips to one minute after the season's end. game.Now counts milliseconds from the Unix
        // epoch, so the expiry is turned into UTC before the two are subtracted.
        game.Skip(album.GetExpireDateTime().ToUniversalTime().AddMinutes(1)
            - DateTime.UnixEpoch.AddMilliseconds(game.Now));
        game.CloseDialogs();
        // Asks for the instance again instead of using the one kept above.
        Assert.NotEqual(first, BrixaCardGameManager.Instance.SeasonName);
        game.Click("SlotBrixaCardButton");
        game.Until(() => game.Dialogs is [BrixaCardsMainPanelDialog, ..]);
        // The spares that he has picked for a wheel are stars by now.
        const string picked = """{ "starCount": 40, "cardList": [{ "groupIndex": 0, "name": "0", "cardIndex": 0 }] }""";
        // Sends a pick from the old season. The reply is left unused, as the dialog that tells of
        // the end is what counts.
        BrixaCardGameManager.Instance.Ask(AddCoinType.brixaCardWheel, Json.ParseDict(picked)!, static _ => { });
        game.Meet("TimeIsUpDialog");
    });

    /// <summary>Answers take so long that the machine below still runs when the lucky spin has ended.</summary>
    [Fact]
    public void Reels_are_heard_unless_something_lies_above_them() => PlayedGame.Run(Collector, static game =>
    {
        game.Server.Setup.Change(game.Uid, static call => Event.StateOf(call)!.LuckySpins = 9);
        BrixaCardGameManager.Instance.AskStock();
        game.Enter("VodOrevozAzazov");
        // Slow answers keep the reels of the machine turning while the lucky spin is opened,
        // played and closed above it.
        game.Lag = static () => (900, 900);
        Tap("BottomBar/BtnSpin");
        var below = Ratchets;
        BrixaCardGameManager.Instance.Open<BrixaCardLuckySpinDialog>();
        game.Wait(1);
        Assert.Equal("", Ratchets);
        game.Lag = static () => (150, 150);
        Tap("ContentPanel/BtnSpin");
        var lucky = Ratchets;
        // One check for two things: the lucky spin is heard at all, and with another ratchet than
        // the machine's.
        Assert.DoesNotContain(lucky, new[] { "", below });
        Tap("ContentPanel/BtnInfo");
        game.Wait(1);
        Assert.Equal("", Ratchets);
        game.Input.Tap(Key.Escape);
        // With the info closed, the reels beneath it must be heard again within a second, with the
        // same ratchet as before.
        game.Until(() => Ratchets == lucky, 1);
        game.Until(() => game.Shows("ContentPanel/WinPanel"));
        Assert.Equal("", Ratchets);
        game.Wait(1);
        game.Lag = null;
        game.Input.Tap(Key.Escape);
        // Its prizes are told next, and nothing cracks in between.
        Assert.False(game.Within(1, static () => Ratchets != ""));
        // The machine below has been running all the time; its ratchet is paused, not stopped, so
        // it can go on when nothing lies above it.
        Assert.Equal((GameState.RUNNING, true),
            (game.Machine.machineController.State, AudioManager.Instance.FindAudio(below)?.Paused));
        game.CloseDialogs();
        game.FinishSpin();
        Assert.Equal("", Ratchets);

        void Tap(string path) => AlbumTests.Tap(game, path);
    });

    /// <summary>Three ratchets take turns, so that the third lucky spin has the one of the machine below.</summary>
    [Fact]
    public void Reels_above_others_have_a_ratchet_of_their_own() => PlayedGame.Run(Collector, static game =>
    {
        game.Server.Setup.Change(game.Uid, static call => Event.StateOf(call)!.LuckySpins = 9);
        BrixaCardGameManager.Instance.AskStock();
        game.Enter("VodOrevozAzazov");
        game.Lag = static () => (900, 900);
        Tap(game, "BottomBar/BtnSpin");
        // Keeps the player itself and not the clip's name, because the third lucky spin uses the
        // same clip and the name would no longer tell the two apart.
        var below = AudioManager.Instance.EffectAudioSourceQueue.Single(static player => player.Clip?.HeldFrom != null);
        game.Lag = static () => (20, 20);
        BrixaCardGameManager.Instance.Open<BrixaCardLuckySpinDialog>();
        game.Wait(1);
        for (var i = 0; i < 3; i++)
        {
            Tap(game, "ContentPanel/BtnSpin");
            Assert.NotEqual("", Ratchets);
            game.Until(() => game.Shows("ContentPanel/WinPanel"));
            game.Wait(1);
            // After each win nothing sounds and the machine's player is still paused, also after
            // the third spin, which shares its clip.
            Assert.Equal(("", true), (Ratchets, below.Paused));
        }
        // Now the lucky spin is the slow one, so the machine below comes to rest while the reels
        // above it still turn.
        game.Lag = static () => (900, 900);
        Tap(game, "ContentPanel/BtnSpin");
        var lucky = Ratchets;
        game.Until(() => game.Machine.machineController.State == GameState.READY, 40);
        game.Wait(0.2);
        // The end of the spin below must let go of its own paused player and leave the ratchet of
        // the lucky spin sounding.
        Assert.Equal((lucky, false), (Ratchets, below.Paused));
        Assert.NotEqual("", lucky);
        game.Until(() => game.Shows("ContentPanel/WinPanel"), 40);
        Assert.Equal("", Ratchets);
        game.Lag = null;
        game.CloseDialogs();
        game.FinishSpin();
    });

    /// <summary>The hands of a game would wait until all is answered.</summary>
    static void Tap(PlayedGame game, string path)
    {
        // Presses and lets go straight on the input, so it works while reels turn; 0.2 seconds let
        // the click take effect.
        game.Input.Press(game.Find(path));
        game.Input.Release();
        game.Wait(0.2);
    }

    /// <summary>
    /// Names the ratchets that sound now, told from other effects by HeldFrom. Empty means silence,
    /// and two at once would give two names and fail the comparisons.
    /// </summary>
    static string Ratchets => string.Join(' ', AudioManager.Instance.EffectAudioSourceQueue
        .Where(static player => player.Playing && player.Clip!.HeldFrom != null)
        .Select(static player => player.Clip!.Name));

    [Fact]
    public void A_lucky_spin_stops_on_what_it_pays_and_counts_in_the_tournament() =>
        PlayedGame.Run(Seat.HighRoller with { Events = ["Album", "Tournament"] }, game =>
        {
            var album = BrixaCardGameManager.Instance;
            game.Server.Setup.Change(game.Uid, static call => Event.StateOf(call)!.LuckySpins = 9);
            album.AskStock();
            album.Open<BrixaCardLuckySpinDialog>();
            var machine = game.Meet<BrixaCardLuckySpinDialog>().Node.GetBelow<InnerMachineController>()!;
            // Whose spins the client would steer to a loss.
            BetConfig.GetInstance().UtraBetting();
            // Makes sure that the steering is really in force; without it the spins below would
            // prove nothing.
            Assert.True(UltraBetManager.Instance.CheckSpinIsUseUltraBet());
            long points = 0;
            for (var i = 0; i < 8; i++)
            {
                game.Click("ContentPanel/BtnSpin");
                game.Wait(0.2);
                game.Until(() => game.Shows("ContentPanel/WinPanel"));
                // Reads the middle symbol of each reel, display row 1, from left to right.
                var line = machine.Reels.ConvertAll(static reel =>
                    reel.Elements.Single(static cell => cell.IndexOfDisplay == 1).symbolValue);
                // Counts equal symbols from the left: A A B gives 2 and A B A gives 1. Below 2 the
                // spin is worth 1 point, otherwise what the season lists for a pair or three of
                // the first symbol.
                var same = line.TakeWhile(symbol => symbol == line[0]).Count();
                points += same < 2 ? 1
                    : DictionaryUtil.GetIntByKey(album.Season.LuckySymbols[line[0]], same == 2 ? "Pair" : "Three");
            }
            game.Server.Setup.Change(game.Uid, call =>
            {
                Assert.Equal(points, FeatureTable.Get<TournamentEvent>().StateOf(call)!.Points);
                // One of the 9 spins is left after 8. It is taken away on the server without
                // telling the client, so the next click sends a spin that will be refused.
                Event.StateOf(call)!.LuckySpins = 0;
            });

            // A refused spin lets the reels come to rest, and the player leave.
            var coins = game.Coins;
            game.Click("ContentPanel/BtnSpin");
            game.Wait(4);
            game.Errors.Expect("hr refused");
            game.Errors.Forgive("\"code\":200");
            game.Errors.Forgive("OOPSTDialog");
            Assert.Equal((false, false, coins), (machine.isSpining(), game.Shows("ContentPanel/WinPanel"), game.Coins));
            game.CloseDialogs();
        });

    [Fact]
    public void What_the_player_does_not_hold_is_refused_and_costs_nothing() => PlayedGame.Run(Collector, game =>
    {
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Two copies of card 0 make one spare, and 538 stars would pay for either wheel asked
            // for below, so a refusal there has other grounds than an empty bank.
            var state = Event.StateOf(call)!;
            (state.Counts[0], state.Counts[8], state.BankedStars, state.LuckySpins) = (2, 2, 538, 1);
            Awards.Give(call, [Awards.Of("GoldWildCard", 1)]);
        });
        // Keeps the album's state as text, to compare it whole after the requests, and the id
        // under which the wild card lies among the events.
        var (before, coins, wild) = ("", game.Coins, "");
        game.Server.Setup.Change(game.Uid, call => (before, wild) =
            (Json.Write(call.Player.State["BrixaCardGame"]),
                call.Player.Part("events").Keys.Single(static id => id.Contains("wild"))));

        const string First = """{ "groupIndex": 0, "name": "0", "cardIndex": 0 }""";
        // Among the cases: the wheel for 500 stars, which is locked to those outside the club; the
        // same card given twice though just one copy is spare; two lucky spins where one is held;
        // and a card asked for without naming a wild card.
        foreach (var (reason, body) in new[]
        {
            (AddCoinType.brixaCardWheel,
                $$"""{ "starCount": 40, "HistoryBrixaCardStar": 38, "cardList": [{{First}}] }"""),
            (AddCoinType.brixaCardWheel, """{ "starCount": 500, "HistoryBrixaCardStar": 500 }"""),
            (AddCoinType.brixaCardWheel,
                $$"""{ "starCount": 40, "HistoryBrixaCardStar": 38, "cardList": [{{First}}, {{First}}] }"""),
            (AddCoinType.brixaCardLuckSpin, """{ "LuckySpinNum": 2 }"""),
            (AddCoinType.brixaCardWild, $$"""{ "EventID": "{{wild}}", "newCardList": [{{First}}] }"""),
            (AddCoinType.brixaCardWild, $$"""{ "newCard": {{First}} }"""),
        })
        {
            bool? granted = null;
            // Three states: null while no answer has come, then true or false. A refusal reaches
            // the callback as a null reply.
            BrixaCardGameManager.Instance.Ask(reason, Json.ParseDict(body)!, reply => granted = reply != null);
            game.Until(() => granted != null);
            Assert.False(granted, body);
            game.Errors.Expect("hr refused");
            game.Errors.Forgive("\"code\":200");
            game.Errors.Forgive("OOPSTDialog");
            game.CloseDialogs();
        }

        game.Server.Setup.Change(game.Uid, call =>
        {
            // Compared after all six requests, so a cost taken by any of them would show.
            Assert.Equal((before, coins), (Json.Write(call.Player.State["BrixaCardGame"]), call.Player.Coins));
            // The first take leaves one copy of card 0, which is no spare, so the second fails.
            // Card 8 is refused in spite of its two copies, as it can't be traded. ToList makes
            // the takes happen here, in this order.
            Assert.Equal([true, false, false],
                new[] { 0, 0, 8 }.Select(card => Event.TakeSpare(call, 0, card)).ToList());
        });
    });

    /// <summary>The clans' awards are made before the album is known.</summary>
    [Fact]
    public void The_hall_tells_how_many_cards_a_chest_holds() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 90, Events = ["Album", "Clans"] }, game =>
        {
            // The chests stand in the hall of a clan, so the player has to join one before Chest2
            // can be clicked.
            game.Click("LobbyBrixaClanButton");
            game.Meet("BrixaClanMainDialog");
            game.Click("ClubItem/BtnJoin");
            game.Meet("BrixaClanClubMainDialog");
            game.Click("Chest2");
            Assert.Equal("X3", game.Text("Chest2/TipsPanel/Animation/AwardPanel/AwardNodeUI_3"));
        });
}
