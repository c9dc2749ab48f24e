/*
 * Plays the last minutes of a day and the first of the next, to check which gifts, boosters, sales
 * and spins cross midnight. PlayLate seats a player at 23:50 UTC, closes the opening dialogs and
 * hands over the game; the test acts, skips eleven minutes and then looks at the screen, the coins
 * or the dialogs met. Some tests take a seat of their own, because they need a newcomer, another
 * hour or whole days between two starts. The list of met dialogs grows as the game runs, so tests
 * that look at it clear it just before the moment that counts.
 */
using System.Globalization;
using Game.Account;
using Game.Bonuses.Videos;
using Game.Core;
using Game.Data;
using Game.Lobby.News;

namespace Events.Tests.Days;

/// <summary>Who plays past midnight: what a day has earned or sold outlasts it, and nothing else does.</summary>
public sealed class PlayPastMidnightTests
{
    /// <summary>The panels that show what was bought, and how long it lasts.</summary>
    [Theory]
    [InlineData("2026-05-24", "CashbackPanel")]
    [InlineData("2026-06-07", "RepeatWinPendantItem")]
    [InlineData("2026-06-09", "WinAgainPanel")]
    [InlineData("2026-05-27", "MegaWinner")]
    [InlineData("2026-06-02", "JackpotWinPanel")]
    [InlineData("2026-06-11", "UltimateWinnerSlotRightPendant")]
    public void A_booster_that_outlasts_its_promotion_stays_beside_the_reels(string day, string panel) =>
        PlayLate(day, game =>
        {
            // The purchase is made on the promotion's day, after 23:50, so the booster has nearly
            // all of its time left when the day ends.
            game.Buy("Shop_9_99");
            game.CloseDialogs();
            game.Enter();
            Assert.True(game.Shows(panel + "/UnLock"));
            // From 23:50 at the earliest, eleven minutes lead to 00:01 or later: the promotion's
            // day is over while the booster still runs.
            game.Skip(TimeSpan.FromMinutes(11));
            game.GoToLobby();
            game.Wait(25);
            game.Enter();
            Assert.True(game.Shows(panel + "/UnLock"));
            // A fresh start has to build the panel again from what was saved, so this catches a
            // booster that lived on just in the open game.
            game.Restart();
            game.Enter();
            Assert.True(game.Shows(panel + "/UnLock"));
        });

    /// <summary>
    /// The target dialog is open when its day ends. Closing it is the moment at which the sale
    /// could follow, so the check comes after that.
    /// </summary>
    [Fact]
    public void Nobody_is_sold_a_faster_way_to_a_goal_whose_time_is_up() => PlayLate("2026-04-26", static game =>
    {
        game.Click("LevelClashBuffPanel/Animation");
        game.Meet("LevelClashTargetDialog");
        game.Skip(TimeSpan.FromMinutes(11));
        // Forgets the dialogs met before midnight, as a sale shown in time would be no mistake.
        game.Met.Clear();
        game.CloseDialogs();
        Assert.DoesNotContain("LevelClashSaleDialog", game.Met);
    });

    /// <summary>
    /// The notice has to go by itself: nothing closes it between the skip over midnight and the
    /// check.
    /// </summary>
    [Theory]
    [InlineData("2026-06-04", "PiggyChallengeActivityDialog")]
    [InlineData("2026-06-07", "DoubleLuckyWheelActivityDialog")]
    public void Nobody_is_sent_to_buy_what_has_ended(string day, string notice) => PlayLate(day, game =>
    {
        // The command is put together from the dialog's name, for instance
        // OpenPiggyChallengeActivityDialog.
        game.Do("Open" + notice);
        game.Meet(notice);
        game.Skip(TimeSpan.FromMinutes(11));
        Assert.False(game.Shows(notice));
    });

    /// <summary>Automatic spins have earned balls before midnight, and are stopped after it.</summary>
    [Theory]
    [InlineData("2026-05-24", "BingoGameStartDialog")]
    [InlineData("2026-05-28", "TreasureHunterGameStartDialog")]
    public void Nobody_is_invited_to_an_event_that_has_ended_meanwhile(string day, string invitation) =>
        PlayLate(day, game =>
        {
            game.Enter();
            game.Click("BottomBar/BtnMaxBet");
            game.Spin();
            // Leads to about 23:56, so that the automatic spins begin on the event's day and the
            // 240 seconds of waiting below carry them over midnight.
            game.Skip(TimeSpan.FromMinutes(6));
            game.StartSpin();
            game.Machine.autoRun = true;
            game.Wait(240);
            // Cleared while the reels still run by themselves, so that what opens once they are
            // stopped is what counts.
            game.Met.Clear();
            game.Machine.autoRun = false;
            // Gives the last spin time to end and a late invitation time to open; without the wait
            // the check could pass too early.
            game.Wait(25);
            Assert.DoesNotContain(invitation, game.Met);
        });

    /// <summary>The lobby would begin the new day by itself, but only after a while without a touch.</summary>
    [Fact]
    public void Who_has_waited_for_the_daily_gift_gets_it_at_the_tap() => PlayLate("2026-06-01", static game =>
    {
        // Takes the old day's gift first, so that a button that is ready after midnight can mean
        // just the new day's gift.
        Collect();
        game.Skip(TimeSpan.FromMinutes(11));
        // This tap, and no idle time in the lobby, has to begin the new day. The button must then
        // be ready within the limit of 10.
        game.Click("BtnDailyBonus");
        game.Until(() => game.Shows("BtnDailyBonus/Ready"), 10);
        game.CloseDialogs();
        // Read after the dialogs are closed, so that coins from whatever the new day has opened
        // aren't taken for the gift's.
        var coins = game.Coins;
        Collect();
        Assert.True(game.Coins > coins);

        void Collect()
        {
            game.Click("BtnDailyBonus");
            game.Click("DailyBonusDialog/Ledge/BtnAccept");
            game.CloseDialogs();
        }
    });

    /// <summary>
    /// Here the window is open at midnight, and no tap follows: the end of the countdown alone must
    /// make the button ready.
    /// </summary>
    [Fact]
    public void So_does_who_has_watched_its_countdown() => PlayLate("2026-06-01", static game =>
    {
        game.Click("BtnDailyBonus");
        game.Click("DailyBonusDialog/Ledge/BtnAccept");
        game.CloseDialogs();
        // The gift is already taken, so this second tap opens the window that waits for the next
        // one.
        game.Click("BtnDailyBonus");
        game.Meet("DailyBonusDialog");
        game.Skip(TimeSpan.FromMinutes(11));
        game.Until(() => game.Shows("BtnDailyBonus/Ready"), 10);
    });

    /// <summary>
    /// The new day takes two taps: the first comes while the lobby still holds the old day, the
    /// second must find the list with the new day's gift.
    /// </summary>
    [Fact]
    public void The_next_gift_for_looking_at_all_events_comes_at_the_tap() => PlayLate("2026-06-01", static game =>
    {
        const string Gift = "EventListDialog/ContentPanel/Gift/";
        // Marks the valid events as looked at without turning the pages, since this test is about
        // the gift and not about the way to it.
        foreach (var entry in EventListDataManager.Instance.GetValidQMEventList())
            EventListDataManager.AddHasShownActivityDailogName(EventListDataManager.Label(entry));
        game.Click("BtnEvents");
        game.Click(Gift + "BtnCollect");
        game.CloseDialogs();
        game.Skip(TimeSpan.FromMinutes(11));
        game.Click("BtnEvents");
        // Lets the tap's effects arrive before the dialogs are closed; the list is then opened
        // afresh, so its title is read from a new window.
        game.Wait(5);
        game.CloseDialogs();
        game.Click("BtnEvents");
        Assert.Equal("DAILY GIFT", game.Text(Gift + "Title"));
    });

    /// <summary>Free coins begin the new day before the lobby does.</summary>
    [Fact]
    public void Each_silver_key_is_told_once() => PlayLate("2026-05-23", static game =>
    {
        // Uses up the old day's gift, so that the second Collect below can take the new day's.
        Collect();
        game.Skip(TimeSpan.FromMinutes(11));
        game.CloseDialogs();
        // Collecting the free coins is the first thing done after midnight, so the new day starts
        // here and not with the daily gift.
        game.Click("Hourly/BtnCollect");
        game.Click("SuperCoins/CollectPanel/BtnAccept");
        game.CloseDialogs();
        game.Met.Clear();
        Collect();
        // Other dialogs may have been met too; it is this one that must come up exactly once,
        // neither missing nor repeated.
        Assert.Single(game.Met, "LuckyVaultGameSilverKeyDialog");

        void Collect()
        {
            game.Click("BtnDailyBonus");
            game.Click("DailyBonusDialog/Ledge/BtnAccept");
            game.CloseDialogs();
        }
    });

    /// <param name="shown">The gift is on the screen at midnight; else the window for it hasn't been opened.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Gifts_for_videos_outlast_midnight(bool shown) => PlayLate("2026-05-20", game =>
    {
        // Two videos earn the gifts. Their sum is the 3,000,000 coins that both checks below
        // expect.
        for (var videos = 0; videos < 2; videos++)
        {
            game.Click("LobbyVideoButton/Offer");
            game.WatchVideo();
            game.CloseDialogs();
        }
        // Opening the window puts the gift on the screen before midnight. In the other case it is
        // left alone, and the restart below has to bring it.
        if (shown) game.Click("LobbyVideoGiftsButton/Offer");
        if (shown) game.Meet("SpecialRewardsSettlementDialog");
        // Taken before the gift is accepted in either case, so the difference at the end is the
        // whole gift.
        var coins = game.Coins;
        game.Skip(TimeSpan.FromMinutes(11));
        game.CloseDialogs();
        // A gift on the screen has been collected by closing the dialogs. One that was never
        // opened must come with the next start.
        if (!shown) game.Restart();
        game.CloseDialogs();
        Assert.Equal(coins + 3_000_000, game.Coins);
        // Another start must pay nothing more: the same sum is expected again, so a gift that is
        // paid twice shows here.
        game.Restart();
        game.CloseDialogs();
        Assert.Equal(coins + 3_000_000, game.Coins);
    });

    /// <param name="video">It is earned by a video that began before midnight, else it is the day's free one.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_special_spin_that_is_collected_late_leaves_the_new_day_its_own(bool video) =>
        PlayLate("2026-05-20", game =>
    {
        const string Spin = "SpecialRewardsMainDialog/ContentPanel/BtnSpin";
        // Takes the weight from prizes that aren't HCoins, because Collect expects the coins to
        // rise with each spin and another prize would leave them as they were.
        foreach (var prize in QMConfig.Instant.GetListValue("SpecialRewards", "RandomRewardList")!.OfType<Dict>())
            if (DictionaryUtil.GetStringValue(prize, "", "Value", "Type") != "HCoins") prize["Weight"] = 0L;
        game.Click("LobbyVideoGiftsButton/Offer");
        game.Click(Spin);
        // The free spin has to be used up first; the next tap then leads to a video instead of
        // straight to a prize.
        if (video)
        {
            Collect();
            game.Click(Spin);
        }
        // Stops halfway on purpose: the video is still running, or the prize is shown but not
        // accepted, when midnight comes.
        game.Meet(video ? "AdvertDialog" : "SpecialRewardsSettlementDialog");
        game.Skip(TimeSpan.FromMinutes(11));
        if (video) game.WatchVideo();
        Collect();
        // The new day's own spin. If the late prize had been booked on the new day, there would be
        // none left here.
        game.Click(Spin);
        Collect();
        // Once that spin is used too, the day has no other: the late one must not have added a
        // spin either.
        Assert.False(SpecialRewardsMainDialog.HasSpin);

        void Collect()
        {
            game.Meet("SpecialRewardsSettlementDialog");
            // Asks the server for the coins, so the check rests on what was booked and not on what
            // the screen counts up to.
            var coins = game.Server.Setup.Read(game.Uid).Coins;
            game.Click("SpecialRewardsSettlementDialog/ContentPanel/BtnAccept");
            game.Meet<SpecialRewardsMainDialog>();
            game.Settle();
            Assert.True(game.Server.Setup.Read(game.Uid).Coins > coins);
        }
    });

    /// <summary>The window is closed in the evening while it says what the free spin has won.</summary>
    [Fact]
    public void A_special_spin_that_nobody_has_collected_costs_the_next_day_nothing() => PlayedGame.Run(
        Seat.Seasoned with { Level = 180, ByCalendar = true }, static game =>
    {
        const string Spin = "SpecialRewardsMainDialog/ContentPanel/BtnSpin",
            Prize = "SpecialRewardsSettlementDialog";
        game.CloseDialogs();
        game.Click("LobbyVideoGiftsButton/Offer");
        game.Click(Spin);
        game.Meet(Prize);
        // Keeps the visible texts of the prize, to tell later whether the same prize comes back or
        // another was drawn.
        var won = Shown();
        // 0.8 days are 19.2 hours, so from the evening the next start falls on the following day
        // with the prize still not accepted.
        game.Restart(days: 0.8);
        game.CloseDialogs();
        game.Click("LobbyVideoGiftsButton/Offer");
        game.Meet(Prize);
        Assert.Equal(won, Shown());
        game.Click(Prize + "/ContentPanel/BtnAccept");
        game.Meet<SpecialRewardsMainDialog>();
        // The old prize is paid and the button still offers a spin, so the new day's free one
        // wasn't spent on it.
        Assert.Equal("SPIN", game.Text(Spin + "/Text"));
        game.Click(Spin);
        game.Meet(Prize);
        game.Click(Prize + "/ContentPanel/BtnAccept");
        game.Meet<SpecialRewardsMainDialog>();
        Assert.False(SpecialRewardsMainDialog.HasSpin);

        string Shown() => string.Concat(game.Find(Prize).GetAllBelow<Engine.Graphics.Label>(hidden: false)
            .Select(static label => label.Text));
    });

    /// <summary>Nobody has spun it, so nothing was won.</summary>
    [Fact]
    public void A_special_spin_that_was_left_out_pays_nothing_on_the_next_day() => PlayedGame.Run(
        Seat.Seasoned with { Level = 180, ByCalendar = true }, static game =>
    {
        const string Door = "LobbyVideoGiftsButton/Offer", Prize = "SpecialRewardsSettlementDialog";
        game.CloseDialogs();
        game.Click(Door);
        game.Click("SpecialRewardsMainDialog/ContentPanel/BtnSpin");
        game.Meet(Prize);
        game.Click(Prize + "/ContentPanel/BtnAccept");
        // Closes the dialogs and goes on by a day, twice. The day in between passes without a
        // spin, and that is the one that must leave no prize.
        for (var day = 0; day < 2; day++)
        {
            game.CloseDialogs();
            game.Restart(days: 1);
        }
        game.CloseDialogs();
        game.Met.Clear();
        game.Click(Door);
        game.Meet<SpecialRewardsMainDialog>();
        // Leaves a prize time to open over the main dialog; checking at once could miss it.
        game.Wait(5);
        Assert.DoesNotContain(Prize, game.Met);
    });

    /// <summary>Its second day in a row is worth more.</summary>
    [Fact]
    public void The_gift_for_looking_at_all_events_pays_what_it_showed() => PlayLate("2026-06-01", static game =>
    {
        const string Gift = "EventListDialog/ContentPanel/Gift/";
        LookAtAll();
        game.Click(Gift + "BtnCollect");
        game.CloseDialogs();
        // 0.999 days are about 86 seconds short of a full day. That makes up for the time already
        // played, so the second evening is again just before midnight.
        game.Restart(days: 0.999);
        game.CloseDialogs();
        LookAtAll();
        // The promise and the coins are both read before midnight, and the gift is collected after
        // it: the sum must be the one that was shown, not that of a new day.
        var (shown, before) = (game.Number(Gift + "Coins"), game.Coins);
        game.Skip(TimeSpan.FromMinutes(11));
        game.Click(Gift + "BtnCollect");
        Assert.Equal(shown, game.Coins - before);

        void LookAtAll()
        {
            game.Click("BtnEvents");
            var pages = game.Find("EventListDialog").GetBelow<EventListPages>()!;
            // Turns page after page until the button to collect appears. If it shows at once, no
            // page is turned.
            for (var page = 0; !game.Shows(Gift + "BtnCollect"); page++)
            {
                pages.TurnTo(page);
                game.Wait(1.2);
            }
        }
    });

    /// <summary>
    /// Begins at 23:45, and the skip of 15 minutes comes on top of the time played before it, so
    /// the gift shown on the old day is accepted on the new one.
    /// </summary>
    [Fact]
    public void So_does_the_days_gift_of_the_welcome_week() => PlayedGame.Run(
        Seat.Newcomer with { Greeted = true, Level = 45, Start = new(2026, 6, 2, 23, 45, 0, DateTimeKind.Utc) },
        static game =>
        {
            const string Gift = "WelcomeHomeMainDialog/ContentPanel/DailyReward/";
            game.CloseDialogs();
            game.Enter();
            game.GoToLobby();
            game.Click("WelcomeHomePendantItem");
            game.Meet("WelcomeHomeMainDialog");
            var gems = UserProfile.Instance.gems;
            game.Skip(TimeSpan.FromMinutes(15));
            game.Click(Gift + "BtnAccept");
            game.CloseDialogs();
            // The gift that was on the screen is worth five gems, and it is paid once.
            Assert.Equal(gems + 5, UserProfile.Instance.gems);
        });

    /// <param name="watched">Its window counts down to it; else the player taps for it.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_welcome_weeks_next_gift_comes_with_midnight_too(bool watched) => PlayedGame.Run(
        Seat.Newcomer with { Greeted = true, Level = 45, Start = new(2026, 6, 2, 23, 45, 0, DateTimeKind.Utc) },
        game =>
        {
            const string Door = "WelcomeHomePendantItem", Gift = "WelcomeHomeMainDialog/ContentPanel/DailyReward/";
            game.CloseDialogs();
            game.Enter();
            game.GoToLobby();
            game.Click(Door);
            // Takes the old day's gift, so that a button to accept it at the end can belong just
            // to the next one.
            game.Click(Gift + "BtnAccept");
            game.CloseDialogs();
            // Two ways into the new day: the window stays open over midnight and counts down, or
            // it is opened by the first tap after it.
            if (watched) game.Click(Door);
            game.Skip(TimeSpan.FromMinutes(15));
            if (!watched) game.Click(Door);
            game.Wait(5);
            game.CloseDialogs();
            // Opens the window again in both cases, so what is checked is a new window and not
            // remains of the old one.
            game.Click(Door);
            game.Meet("WelcomeHomeMainDialog");
            Assert.True(game.Shows(Gift + "BtnAccept"));
        });

    /// <summary>The clock was behind for a while. The day had begun before, and no lobby begins it anew.</summary>
    [Theory]
    [InlineData("WelcomeHomePendantItem", "WelcomeHomeMainDialog")]
    [InlineData("BtnDailyBonus", "DailyBonusDialog")]
    public void A_gift_that_was_had_opens_its_window_when_the_clock_is_right_again(string door, string window) =>
        PlayedGame.Run(Seat.Newcomer with { Greeted = true, Level = 45 }, game =>
        {
            game.CloseDialogs();
            game.Enter();
            game.GoToLobby();
            // Sets the clock three days back. The gift is then taken at that earlier time, before
            // the clock is put right again.
            game.Skip(days: -3);
            game.Click("WelcomeHomePendantItem");
            game.Click("WelcomeHomeMainDialog/ContentPanel/DailyReward/BtnAccept");
            game.CloseDialogs();
            game.Skip(days: 3);
            game.Met.Clear();
            game.Click(door);
            game.Wait(5);
            // Compares the whole list: the tap must open this window, once, and nothing before or
            // after it.
            Assert.Equal([window], game.Met);
        });

    /// <summary>
    /// Parsing alone leaves the kind of the time unspecified, so it is marked as UTC; otherwise
    /// 23:50 could be read as local time and midnight would be missed.
    /// </summary>
    static void PlayLate(string day, Action<PlayedGame> play) => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 180, ByCalendar = true,
        Start = DateTime.SpecifyKind(DateTime.Parse(day + " 23:50", CultureInfo.InvariantCulture), DateTimeKind.Utc),
    }, game =>
    {
        game.CloseDialogs();
        play(game);
    });
}
