/*
 * Checks that free cards, wheels, letters, hourly coins and daily gifts come when the game says,
 * and pay what it showed. A test usually plays inside PlayedGame.Run: it moves the clock close to
 * a limit, opens the gift, crosses the limit, and then compares shown numbers with the player that
 * the server has stored. Waiting lets an open dialog live through the change, while a restart
 * makes the game load its state again. HourlyStory.Gain serves where game and server must also
 * agree on the balance.
 */
using Engine.Objects;
using Game.Account;
using Game.Actions;
using Game.Bonuses.Hourly;
using Game.Bonuses;
using Game.Core;
using Game.Data;
using Game.Dialogs;
using Game.Inbox;
using Game.Rules;

namespace Game.Tests.Bonuses;

/// <summary>What is free says when it comes, and pays what it has shown.</summary>
public sealed class FreeGiftsTests
{
    /// <summary>
    /// Built anew at each use, so what a test changes with "with" stays its own.
    /// </summary>
    static Seat Sam => Seat.Newcomer with { Level = 24, Coins = 30_000_000 };

    /// <summary>After the day's free card, the page tells that only the golden one is left.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_list_of_events_promises_no_free_card_that_was_had(int seed) => PlayedGame.Run(
        Sam with { Events = ["ScratchBonus"], Seed = seed }, static game =>
    {
        const string page = "ScratchCardNoticeDialog/ContentPanel/";
        game.CloseDialogs();
        // The state with a free card still to be had, to compare with the one after it and with
        // the next day's.
        var free = Page();
        game.Click(page + "BtnAccept");
        game.Click("ScratchCardGameDialog/ContentPanel/BtnAccept");
        game.Click("CollectBonusDialog/ContentPanel/BtnCollect");
        game.CloseDialogs();
        var had = Page();
        game.Click(page + "BtnAccept");
        game.Meet("ScratchCardGamePayDialog");
        // A pair differs if either the text or the button does, so one of them is enough to tell
        // that the free card is gone.
        Assert.NotEqual(free, had);
        game.CloseDialogs();
        // A new day brings a new free card, so the page must read exactly as it did at first.
        game.Restart(days: 1);
        game.CloseDialogs();
        Assert.Equal(free, Page());

        (string, string) Page()
        {
            game.Click("BtnEvents");
            game.Meet("EventListDialog");
            return (game.Text(page + "Text"), game.Text(page + "BtnAccept"));
        }
    });

    /// <summary>After the gift, the next step of the row is for sale.</summary>
    [Fact]
    public void The_banner_of_home_offers_promises_no_free_coins_that_were_had() => PlayedGame.Run(
        Sam with { Greeted = true, Prepare = Seat.Welcomed }, static game =>
    {
        game.CloseDialogs();
        Assert.Equal("FREE COINS", Banner());
        game.Do("OpenWelcomeHomeOfferDialog");
        game.Click("WelcomeHomeOfferDialog/ContentPanel/Items/Item0/Doing/BtnAccept");
        game.CloseDialogs();
        Assert.Equal("100% MORE", Banner());
        // The new game has to know from stored data that the gift was taken, not from what the old
        // one remembered.
        game.Restart();
        game.CloseDialogs();
        Assert.Equal("100% MORE", Banner());

        string Banner()
        {
            // The banner need not be on show at once, so its text is read only after it has
            // appeared.
            game.Until(() => game.Shows("WelcomeHomeOfferAd"), most: 200);
            return game.Text("WelcomeHomeOfferAd/Label/Text");
        }
    });

    /// <summary>It was opened in time, and ends while it is played.</summary>
    [Theory]
    [InlineData(4, "WealthWheelGameDialog")]
    [InlineData(9, "HourlyWheelDialog")]
    [InlineData(14, "LotteryGameDialog")]
    public void A_free_game_that_ends_while_it_is_played_pays(long visits, string name) => PlayedGame.Run(
        Sam with
        {
            Greeted = true, Prepare = (server, uid) => server.Setup.Change(uid, call =>
            {
                call.SetGroup("welcome", true);
                // One visit short of the one that brings the game: with 4 stored, the restart a
                // day later makes it the fifth.
                call.Player.Part("greetings")["visits"] = visits;
            }),
        }, game =>
    {
        game.Server.Setup.Change(game.Uid, Seat.FillStart);
        game.Restart(days: 1);
        game.CloseDialogs();
        // Stops a minute before the ten days are over. The wait of 60 seconds below then carries
        // the open game past its end, and only after that is it accepted.
        game.Skip(TimeSpan.FromDays(10) - TimeSpan.FromSeconds(60));
        game.Meet(name);
        var before = Booked();
        game.Wait(60);
        game.Click(name + "/ContentPanel/BtnAccept");
        game.CloseDialogs();
        game.Settle();
        // The prize may be coins, gems or a booster, so a change in any of the three counts as
        // paid.
        Assert.NotEqual(before, Booked());

        (long, long, int) Booked()
        {
            var player = game.Server.Setup.Read(game.Uid);
            return (player.Coins, player.Gems, player.Part("buff").Count);
        }
    });

    [Theory]
    [InlineData(5)]
    [InlineData(70)]
    [InlineData(8 * 3600)]
    public void A_free_card_of_the_last_day_pays_also_after_midnight(int seconds) => PlayedGame.Run(
        Sam with { Events = ["ScratchBonus"] }, game =>
    {
        // Filled by the server's own calendar with the end of the running round, in milliseconds.
        // The skip stops 60 seconds before it, and the wait of 25 leaves about 35.
        var end = 0L;
        game.Server.Setup.Change(game.Uid, call =>
            end = call.World.Calendar.RoundOf("ScratchBonus", call.Now)!.Value.End);
        game.Skip(TimeSpan.FromMilliseconds(end - game.Now) - TimeSpan.FromSeconds(60));
        game.Wait(25);
        game.CloseDialogs();
        game.Do("OpenScratchCardGameDialog");
        // Of about 35 seconds left, 5 keep the card within its round, 70 end about half a minute
        // after it, and eight hours far beyond.
        game.Skip(TimeSpan.FromSeconds(seconds));
        var coins = game.Server.Setup.Read(game.Uid).Coins;
        game.Click("ScratchCardGameDialog/ContentPanel/BtnAccept");
        // Has to be read before the click that closes the dialog; the server must then have booked
        // just this sum.
        var shown = game.Number("CollectBonusDialog/ContentPanel/RewardText");
        game.Click("CollectBonusDialog/ContentPanel/BtnCollect");
        game.Settle();
        Assert.Equal(coins + shown, game.Server.Setup.Read(game.Uid).Coins);
    });

    [Fact]
    public void Yesterdays_free_card_costs_none_of_today() => PlayedGame.Run(
        Sam with { Events = ["ScratchBonus"] }, static game =>
    {
        // The remainder is the time since midnight, so this stops 15 seconds before the next one.
        // At 20:00:00 the remainder is 72,000,000, and the skip of 14,385,000 leads to 23:59:45.
        game.Skip(TimeSpan.FromMilliseconds(86_400_000 - game.Now % 86_400_000 - 15_000));
        game.Do("OpenScratchCardGameDialog");
        // Takes the open card about five seconds into the new day before it is played.
        game.Wait(20);
        game.Click("ScratchCardGameDialog/ContentPanel/BtnAccept");
        game.Click("CollectBonusDialog/ContentPanel/BtnCollect");
        game.CloseDialogs();
        game.Wait(40);
        game.CloseDialogs();
        game.Do("OpenScratchCardGameDialog");
        // The first card opened after midnight is free again, and the next opening leads to the
        // paid one. So yesterday's card has used up nothing, and the new day still gives just one.
        game.Find("ScratchCardGameDialog");
        game.CloseDialogs();
        game.Do("OpenScratchCardGameDialog");
        game.Find("ScratchCardGamePayDialog");
        game.CloseDialogs();
    });

    /// <summary>What makes the hourly coins come sooner ends before they are due, after that, or much later.</summary>
    [Theory]
    [InlineData("OneHRSpeedy", 20)]
    [InlineData("Turbo", 12)]
    [InlineData("Turbo", 40)]
    [InlineData("Turbo", 90)]
    public void The_wait_for_them_never_grows_and_ready_coins_stay_ready(string buff, int minutes) =>
        PlayedGame.Run(Sam, game =>
        {
            // Given before the collect, because the wait is reckoned from the boosters that run at
            // that time.
            game.Server.Setup.Give(game.Uid, buff, minutes);
            game.Restart();
            game.CloseDialogs();
            Collect();
            game.Wait(2);
            game.CloseDialogs();
            var due = UserProfile.Instance.GetHourlyBonusTimer();
            // A booster shortens the wait only if it lasts until the shortened wait is over. Half
            // of 60 is 30, so one that ends after 12 or 20 minutes leaves 60, while 40 or 90
            // minutes give 30. Rounding absorbs the seconds that have passed since the collect.
            Assert.Equal(minutes > 30 ? 30 : 60, Math.Round((due - ServerTime.Now).TotalMinutes));
            // Thirteen steps of five minutes, 65 in all, pass the end of the shorter boosters and
            // the due time itself. The due time must not move at any of them.
            for (var waited = 0; waited <= 60; waited += 5)
            {
                game.Skip(TimeSpan.FromMinutes(5));
                Assert.Equal(due, UserProfile.Instance.GetHourlyBonusTimer());
            }
            var coins = game.Server.Setup.Read(game.Uid).Coins;
            // Up to here the due time was only compared; this shows that the coins can really be
            // collected.
            Collect();
            game.Settle();
            Assert.True(game.Server.Setup.Read(game.Uid).Coins > coins);

            void Collect()
            {
                game.Click("Hourly/BtnCollect");
                game.Click("SuperCoins/CollectPanel/BtnAccept");
            }
        });

    /// <summary>Its letter has gone with the day's last video.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_inbox_counts_no_letter_of_a_video_that_cant_be_watched(int seed) => PlayedGame.Run(
        Sam with { Events = ["Videos"], Seed = seed, Greeted = true, Prepare = static (server, uid) =>
            server.Setup.Change(uid, static call => call.SetGroup("welcome", true)) }, static game =>
    {
        game.Restart(days: 1);
        game.CloseDialogs();
        // With a limit of one, the video watched next is the day's last.
        QMConfig.Instant.GetDictionaryValue("AdServer")!["RewardTotalLimit"] = 1L;
        game.Click("LobbyVideoButton/Offer");
        game.WatchVideo();
        game.CloseDialogs();
        game.Wait(2);
        var letters = EventManager.Instance.GetInboxQmEventCount();
        // The badge must show what the manager counts once the video's letter has gone.
        Assert.Equal(letters, game.Number("BtnMail/Badge"));
    });

    /// <summary>He watches it from its letter, which then is the only one left.</summary>
    [Fact]
    public void The_letter_of_the_last_video_leaves_the_open_inbox() => PlayedGame.Run(
        Sam with { Events = ["Videos"], Greeted = true }, static game =>
    {
        game.CloseDialogs();
        game.Restart(days: 1);
        game.CloseDialogs();
        QMConfig.Instant.GetDictionaryValue("AdServer")!["RewardTotalLimit"] = 1L;
        game.Click("BtnMail");
        game.Meet("PersonalDetailDialog");
        game.Wait(1);
        // Clears the letters that only need collecting. The button is looked up anew each time
        // because a collected row goes, and the loop ends when no visible row says COLLECT.
        while (Find("COLLECT") is { } gift)
        {
            game.Click(gift);
            game.Wait(3);
        }
        game.Click(Find("WATCH")!);
        game.WatchVideo();
        game.Click("WatchAnotherVideoDialog/ContentPanel/BtnAcceptCollect");
        game.Wait(3);
        Assert.Null(Find("WATCH"));

        // Looks through the visible rows for the first whose accept button has this text, and
        // gives null if there is none. The last check relies on that null.
        Node? Find(string button) => game.Stage.Root.GetAllBelow<InboxItemUI>(hidden: false)
            .Select(static row => row.Node.Find("BtnAccept")!)
            .FirstOrDefault(node => node.Get<Engine.Graphics.Label>("Text")!.Text == button);
    });

    /// <summary>He sits down twenty minutes after midnight, and hasn't been here the day before.</summary>
    [Fact]
    public void Who_comes_after_midnight_gets_one_free_card() => PlayedGame.Run(Sam with
    {
        Events = ["ScratchBonus"],
        Start = new DateTime(2030, 1, 15, 0, 20, 0, DateTimeKind.Utc),
    }, static game =>
    {
        Play();
        // Two days on, so that a whole day without a visit lies between. It must not leave a
        // second free card behind.
        game.Restart(days: 2);
        Play();
        game.Do("OpenScratchCardGameDialog");
        // Gives a wrongly offered card the time to open, as its absence proves nothing right after
        // the action.
        game.Wait(1.5);
        Assert.False(game.Shows("ScratchCardGameDialog"), "another free card");
        game.CloseDialogs();

        void Play()
        {
            game.CloseDialogs();
            game.Do("OpenScratchCardGameDialog");
            game.Click("ScratchCardGameDialog/ContentPanel/BtnAccept");
            game.Click("CollectBonusDialog/ContentPanel/BtnCollect");
            game.CloseDialogs();
        }
    });

    /// <summary>
    /// Its ten days began when he played over a midnight, so they end right after one. He plays it in its last minute.
    /// </summary>
    [Theory]
    [InlineData(9, "HourlyWheelDialog")]
    [InlineData(14, "LotteryGameDialog")]
    public void A_letters_free_game_pays_also_when_it_ends_with_the_day(long visits, string name) => PlayedGame.Run(
        Sam with
        {
            Greeted = true, Prepare = (server, uid) => server.Setup.Change(uid, call =>
            {
                call.SetGroup("welcome", true);
                call.Player.Part("greetings")["visits"] = visits;
            }),
        }, game =>
    {
        // Over midnight in the open game: the letter comes with the new day.
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, Seat.FillStart);
        // Five seconds before midnight; the wait of 60 then brings the letter about 55 seconds
        // into the new day. That is why its ten days also end just after a midnight.
        game.Skip(TimeSpan.FromMilliseconds(86_400_000 - game.Now % 86_400_000 - 5_000));
        game.Wait(60);
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, Seat.FillStart);
        // Ten days later he comes in the evening.
        game.Restart(days: 9.9);
        game.CloseDialogs();
        // After 9.9 days it is about 21:36, and this goes on to 40 seconds before midnight. The
        // wait of 60 seconds further down then ends some 20 seconds after it.
        game.Skip(TimeSpan.FromMilliseconds(86_400_000 - game.Now % 86_400_000 - 40_000));
        game.CloseDialogs();
        game.Click("BtnMail");
        game.Meet("PersonalDetailDialog");
        game.Wait(1);
        var before = game.Server.Setup.Read(game.Uid).Coins;
        // First throws when no visible letter speaks of a free game, so this also checks that the
        // letter is still offered in its last minute.
        game.Click(game.Stage.Root.GetAllBelow<InboxItemUI>(hidden: false)
            .First(static row => row.Node.Get<Engine.Graphics.Label>("Text")!.Text.Contains("free game"))
            .Node.Find("BtnAccept")!);
        // The game has been opened in time but is accepted only after its letter has ended.
        game.Wait(60);
        game.Click(name + "/ContentPanel/BtnAccept");
        game.CloseDialogs();
        game.Settle();
        Assert.True(game.Server.Setup.Read(game.Uid).Coins > before);
    });

    /// <summary>Minutes: of the boosters' ends after the last collect, and of the wait. Two together quarter it.</summary>
    [Theory]
    [InlineData(28, 20, 15)]
    [InlineData(20, 25, 15)]
    [InlineData(28, 14, 60)]
    [InlineData(40, 14, 30)]
    [InlineData(40, 15, 15)]
    [InlineData(29, 0, 60)]
    public void The_wait_is_a_quarter_while_two_boosters_run(int one, int other, int wait) =>
        Assert.Equal(wait, HourlyWait.Due(0, 60, [one, other]));

    /// <summary>With what a VIP and a booster get on top.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(30_000, 2)]
    public void The_lottery_says_what_its_best_ball_pays(int vipPoints, double booster) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 140, Prepare = (server, uid) =>
            {
                // The case with 0 points and factor 1 leaves the player as he is, and so checks
                // the plain amount.
                if (vipPoints > 0) server.Setup.Give(uid, "VipPoint", vipPoints);
                // Written into the stored boosters directly, with an end one day of milliseconds
                // ahead, so that it runs through the whole test.
                if (booster > 1) server.Setup.Change(uid, call => call.Player.Part("buff")["DailyRewardBooster"] =
                    new Dict
                    {
                        ["EndTime"] = call.Now + 86_400_000, ["ExtraData"] = new Dict { ["Multiplier"] = booster },
                    });
            },
        }, game =>
    {
        game.Click("BottomBar/Hourly/BtnCollect");
        game.Meet<LobbyBottomAwardDialog>();
        // What the hourly centre promises, read before the win below is opened and booked.
        var said = game.Number("Lottery/CommonPanel/CoinsText");
        // The same dialog shows and books every lottery win.
        DialogManager.OpenAtOnce<CollectBonusDialog>(null, static dialog =>
            dialog.Collect(AddCoinType.LotteryBonus, LotteryGameDialog.BaseCoins(), 100, null, null));
        game.Wait(2);
        Assert.Equal(game.Number("CollectBonusDialog/ContentPanel/RewardText"), said);
    });

    /// <summary>The VIP level's factor flies to today's coins and raises them before anybody collects.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(2, "DoubleDailyBonusRewards")]
    public void Todays_gift_says_what_it_pays_a_vip(int vip, params string[] events) => PlayedGame.Run(
        Seat.Seasoned with { Events = events }, game =>
    {
        // Changed on the server, so the game must restart to load the new level.
        game.Server.Setup.Change(game.Uid, call => call.Player.VipLevel = vip);
        game.Restart();
        game.CloseDialogs();
        game.Do("OpenDailyBonus");
        // The factor needs time to arrive; an earlier reading could catch the coins before they
        // are raised.
        game.Wait(6);
        var told = game.Number("DailyItem1/Coins");
        Assert.Equal(told, HourlyStory.Gain(game, () => game.Click("DailyBonusDialog/Ledge/BtnAccept")));
    });

    /// <summary>A tap on the coins above it leads to the shop, and a pack may bring a VIP level.</summary>
    [Fact]
    public void The_daily_bonus_shows_what_a_new_VIP_level_makes_of_it() => PlayedGame.Run(Sam, static game =>
    {
        game.CloseDialogs();
        game.Click("BtnDailyBonus");
        game.Click("DailyBonusDialog/Top/Coins");
        game.Pay("Credits1/BuyBtn");
        // The level must have risen and the daily dialog be back before the amount is read, or the
        // old level's sum would be compared.
        game.Meet("VipLevelUpDialog");
        game.Meet("DailyBonusDialog");
        // Arguments are evaluated from left to right, so the label is read before the click that
        // collects it.
        Assert.Equal(game.Number("DailyItem1/Coins"),
            HourlyStory.Gain(game, () => game.Click("DailyBonusDialog/Ledge/BtnAccept")));
    });
}
