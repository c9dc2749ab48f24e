/*
 * Lets a player save up lotteries, cards, letters and event currency, and checks that nothing
 * saved is lost unseen. The stories prepare the server's state through Setup, let the game load
 * it, and compare what the screen or the game's managers show with what was put in or is stored.
 * Where something does run out, the story looks for the text or the time that says so.
 */
using Engine.Graphics;
using Events.Album;
using Game.Actions;
using Game.Bonuses.Hourly;
using Game.Core;
using Game.Inbox;
using Server.Economy;
using Server.Events.Album;
using Server.Features;

namespace Events.Tests.Rounds;

/// <summary>Who saves what he has won finds it undiminished, or is told until when it lasts.</summary>
public sealed class SavedUpTests
{
    /// <summary>After a while of saving, the centre's lottery and that of the days of play both wait.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_menus_lottery_leaves_that_of_the_centre(bool fromTheMenu) => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 150,
        Prepare = static (server, uid) => server.Setup.Change(uid, static call =>
        {
            // Both counts are set to 3 before the game first loads, so that each lottery has
            // something waiting and neither can be mistaken for the other.
            call.SetGroup("hourlyWheelNum", 3L);
            call.SetGroup("lotterySignUp", 3L);
        }),
    }, game =>
    {
        if (fromTheMenu)
        {
            game.Enter();
            game.Click("TopBar/BtnMenu");
            // The quick bonus button may stand for different things, so its text is checked before
            // it is tapped.
            Assert.Equal("LOTTO", game.Text("QuickBonus/BtnAccept"));
            game.Click("QuickBonus/BtnAccept");
        }
        else
        {
            game.Click("Hourly/BtnCollect");
            game.Meet<LobbyBottomAwardDialog>();
            game.Click("Lottery/CollectPanel/BtnAccept");
        }
        game.Click("LotteryGameDialog/ContentPanel/BtnAccept");
        game.Click("CollectBonusDialog/ContentPanel/BtnCollect");
        game.CloseDialogs();
        // The lottery that was played drops to 0 and the other keeps its 3. From the menu that
        // gives (3, 0), from the centre (0, 3); a mix-up of the two would swap the pair.
        Assert.Equal(fromTheMenu ? (3, 0) : (0, 3), (GroupConfig.hourlyWheelNum, GroupConfig.lotterySignUp));
    });

    [Fact]
    public void All_their_stars_come_along_into_the_next_season() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 150, Events = ["Album"],
    }, static game =>
    {
        game.CloseDialogs();
        // Some thousand spins and three new levels a day.
        foreach (var (pack, count) in new[]
        {
            ("NormalCardPack", 440), ("NormalCardPack2", 280), ("NormalCardPack3", 140),
        })
            game.Server.Setup.Change(game.Uid, call =>
            {
                // Given in bulk on the server, 860 packs in three kinds, since opening them one by
                // one would take too long to play.
                Awards.Give(call, [Awards.Of(pack, count)]);
                call.Player.Part("events").Clear();
            });
        game.Restart();
        game.CloseDialogs();
        // Read from the game after the restart, so that it includes the packs, and before the 85
        // days pass, because Season then stands for another one.
        var stars = BrixaCardGameManager.Instance.Season.GetMoreStarCount();
        game.Restart(days: 85);
        game.CloseDialogs();
        Assert.Equal(stars, Banked(game));
    });

    /// <summary>
    /// Change is used here only to read: StateOf needs a call, and the lambda carries the number
    /// out through the local. A player without album state fails at the null-forgiving access.
    /// </summary>
    static int Banked(PlayedGame game)
    {
        var stars = 0;
        game.Server.Setup.Change(game.Uid, call => stars = FeatureTable.Get<AlbumEvent>().StateOf(call)!.BankedStars);
        return stars;
    }

    [Fact]
    public void A_gift_that_ends_within_a_month_says_so()
    {
        using var game = new PlayedGame(Seat.Seasoned with
        {
            Level = 150, Greeted = true, Events = ["Album", "Videos"],
            Prepare = static (server, uid) => server.Setup.Change(uid, static call =>
            {
                call.SetGroup("welcome", true);
                // With six days already counted, the restart one day later brings the letter of
                // the next day into the inbox.
                call.Player.Part("letters")["days"] = 6L;
            }),
        });
        game.CloseDialogs();
        game.Restart(days: 1);
        game.CloseDialogs();
        // The number of events meant for the inbox is what the rows are measured against, so a
        // gift that gets no row is noticed too.
        var gifts = EventManager.Instance.GetInboxQmEvent().Count;
        game.Click("BtnMail");
        game.Meet("PersonalDetailDialog");
        game.Wait(1);
        var rows = game.Stage.Root.GetAllBelow<InboxItemUI>(hidden: false);
        Assert.Equal(gifts, rows.Count);
        // A row must show its time of expiry. Its text is the message, so that a failure tells
        // which gift it was.
        Assert.All(rows, static row => Assert.True(row.Node.Find("ExpireTime")!.Active,
            row.Node.Get<Label>("Text")!.Text));
    }

    [Fact]
    public void A_full_bag_says_that_it_goes_with_the_event() => PlayedGame.Run(Seat.Seasoned with
    {
        Events = ["Bingo", "TreasureHunt", "CircleRoad", "Cooking", "PickAdventure", "Snakes"],
    }, static game =>
    {
        // One notice for each of the six events in the seat. They are opened by name, which spares
        // filling six bags.
        foreach (var notice in new[]
        {
            "BingoGameBallCallOverSpinCountDialog", "TreasureHunterGameDiceOverSpinCountDialog",
            "CircleRoadGameDiceOverSpinCountDialog", "CookingMasterMaximumCurrencyDialog",
            "SecPickGameKeyOverSpinCountDialog", "SnakeLadderGameDiceOverSpinCountDialog",
        })
        {
            game.Do("OpenDialog", new() { ["DialogName"] = notice });
            // One visible label with these words is enough, and the match is sensitive to case.
            Assert.Contains(game.Meet(notice).Node.GetAllBelow<Label>(hidden: false),
                static label => label.Text.Contains("when the event ends"));
            game.CloseDialogs();
        }
    });
}
