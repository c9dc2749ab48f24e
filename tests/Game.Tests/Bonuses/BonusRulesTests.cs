/*
 * Checks single rules of the bonuses, gifts and questions, mostly on a fresh PlayedGame that is
 * disposed of at the end; the address check alone needs no game. A test typically sets the
 * player's record on the server, restarts so that the client loads it, then clicks through dialogs
 * and moves the clock with Skip or Restart. Payments are judged by HourlyStory.Gain or by
 * comparing the client's coins with the server's. Many tests also repeat a step to show that
 * nothing is paid or asked twice.
 */
using Engine.Objects;
using Game.Account;
using Game.Actions;
using Game.Core;
using Game.Bonuses;
using Game.Bonuses.Asking;
using Game.Bonuses.Hourly;
using Game.Rules;
using Game.Slots.Data;
using Server.Economy;

namespace Game.Tests.Bonuses;

public sealed class BonusRulesTests
{
    [Fact]
    public void Higher_bets_fill_the_multiplier_in_fewer_spins()
    {
        using var game = new PlayedGame();
        // Counts and bets pair up in order: bet 23 needs 8 spins, 20 needs 15, 19 already 29, and
        // 0 needs 328. Bet 24 lies above the last bound, 23, and gets 2000, which is why it stands
        // at the end.
        Assert.Equal([8, 10, 13, 15, 29, 187, 200, 222, 328, 2000],
            new[] { 23, 22, 21, 20, 19, 7, 6, 5, 0,
                24 }.Select(bet => LobbyBottomAwardMgr.SpinsForBet(bet, 0, 20, 23)));
        Assert.Equal(65_000, LotteryGameDialog.BaseCoins());

        var centre = LobbyBottomAwardMgr.Instance;
        // Progress a hair below a whole step must count as that step, so 2.9999 becomes 3. More
        // than half a day later, 0.6 days, it has run out and is 0 again.
        centre.SetmMultiplierProgressValue(2.9999f);
        centre.UpdatemSliderValue([]);
        Assert.Equal(3, centre.mMultiplierProgressValue);
        game.Skip(days: 0.6);
        Assert.Equal(0, centre.mMultiplierProgressValue);
    }

    [Fact]
    public void The_server_pays_no_wheel_or_lottery_that_is_not_due()
    {
        using var game = new PlayedGame();
        // Asks for 1000 coins directly, without the dialogs that would hold such a request back,
        // so the refusal has to come from the server. Each row gives the reason and one extra
        // entry sent with it; an empty key stands where the reason needs none, and "none" is the
        // id of no event.
        foreach (var (reason, key, value) in new (AddCoinType, string, object)[]
        {
            (AddCoinType.hourly, "source", "HourlyRewardMegaWheel"), (AddCoinType.LotteryBonus, "isSignUp", true),
            (AddCoinType.MegaWheelGame, "EventID", "none"), (AddCoinType.luckytimes, "", ""),
            (AddCoinType.emailReward, "", ""),
            (AddCoinType.LotteryBonus, "EventID", "none"), (AddCoinType.DealWheel, "", ""),
        })
            Assert.Equal(0, HourlyStory.Gain(game,
                () => UserProfile.Instance.IncreaseBalance(1000, reason, new() { [key] = value })));
    }

    [Fact]
    public void A_clock_that_is_set_right_in_the_open_game_locks_no_bonus()
    {
        using var game = new PlayedGame();
        game.Skip(days: 0.2);
        game.Click("Hourly/BtnCollect");
        game.Click("SuperCoins/CollectPanel/BtnAccept");
        game.CloseDialogs();
        // The bonus was collected with the clock 4.8 hours ahead, so its time now lies in the
        // future. It must be locked after 30 seconds but open after 61 minutes; counting from the
        // stored time would hold it for nearly six hours.
        game.Skip(days: -0.2);
        game.Wait(30);
        Assert.False(LobbyBottomAwardMgr.IsSuperCoinsCollcet());
        game.Skip(TimeSpan.FromMinutes(61));
        Assert.True(LobbyBottomAwardMgr.IsSuperCoinsCollcet());
    }

    [Fact]
    public void The_quick_bonus_counts_to_its_own_wheel_and_lottery()
    {
        using var game = new PlayedGame();
        LobbyBottomAwardMgr.Instance.SetmMultiplierProgressValue(4);
        game.Enter();
        game.Click("TopBar/BtnMenu");
        // Four collections of one plain bonus each, with a little over an hour between them, fill
        // the counter. The fifth press then opens the wheel instead of paying.
        for (var collects = 0; collects < 4; collects++)
        {
            Assert.Equal(UserProfile.Instance.timelyBonus,
                HourlyStory.Gain(game, () => game.Click("QuickBonus/BtnAccept")));
            game.Skip(TimeSpan.FromMinutes(61));
        }
        game.Click("QuickBonus/BtnAccept");
        game.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
        // The smallest wedge is worth two bonuses, and the day's multiplier counts.
        Assert.True(HourlyStory.Gain(game, () => game.Find("WInCoins")) >= 10 * UserProfile.Instance.timelyBonus);
        Assert.False(MidShufflePanel.isCollect);
    }

    [Fact]
    public void A_power_wheel_that_is_bought_in_a_machine_turns_after_all_that_it_brings()
    {
        using var game = new PlayedGame(Seat.Newcomer with { Level = 38 });
        // Five collections make the wheel due, and 900 VIP points bring the player close enough to
        // the next level for the purchase to lift him over it. The restart below makes the client
        // load both.
        game.Server.Setup.Change(game.Uid, static call =>
        {
            call.SetGroup("hourly", 5L);
            call.Player.VipPoints = 900;
        });
        game.Restart();
        game.Enter();
        game.Click("TopBar/BtnMenu");
        game.Click("QuickBonus/BtnAccept");
        HourlyStory.Buy(game, "PowerWheelSaleDialog/ContentPanel/BtnAccept");
        game.Click("PurchaseSuccessDialog/ContentPanel/BtnAccept");
        game.Meet("VipLevelUpDialog");
        // The bought wheel has to hold back while the level-up dialog is open and may come after
        // it is accepted.
        Assert.DoesNotContain("HourlyWheelDialog", game.Met);
        game.Click("VipLevelUpDialog/ContentPanel/BtnAccept");
        game.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
    }

    [Fact]
    public void The_power_wheel_shows_its_days_and_its_tip_while_the_quick_bonus_waits()
    {
        using var game = new PlayedGame();
        // The length counts in minutes: 1800 are 30 hours, a day and a quarter, which the panel
        // rounds up to 2 days.
        game.Server.Setup.Give(game.Uid, "PowerWheel", 30 * 60);
        game.Restart();
        game.Enter();
        game.Click("TopBar/BtnMenu");
        game.Wait(1);
        // While the bonus can be collected the power wheel is not mentioned. Its days appear once
        // the bonus has been taken and the wait begins.
        Assert.False(game.Shows("QuickBonus/Buff/Power"));
        game.Click("QuickBonus/BtnAccept");
        Assert.Equal("Power Wheel for 2 days", game.Text("QuickBonus/Buff/Power"));
        game.Wait(0.3);
        game.Click("QuickBonus");
        game.Until(() => game.Text("QuickBonus/Tip").Contains("X2"));
    }

    [Fact]
    public void Another_players_lucky_purchase_is_told_beside_the_reels()
    {
        using var game = new PlayedGame(Seat.Newcomer with { Level = 5, Events = ["LuckyTimes"] });
        game.Enter();
        // The condition acts as well as looks: every check lets the server's purchase feature run
        // its listening step again, until news of a lucky purchase comes up. Shows is asked before
        // Text, so the text is not read while the panel is hidden.
        game.Until(() =>
        {
            game.Server.Setup.Change(game.Uid,
                Server.Features.FeatureTable.Get<Server.Bonuses.PurchaseBonuses>().OnListening);
            return game.Shows("Lucky/AnimationPanel/Content")
                && game.Text("Lucky/AnimationPanel/Content").Contains("LUCKY TIMES");
        });
    }

    [Fact]
    public void A_video_ends_every_second_wait_and_pays_for_the_deal_wheel()
    {
        using var game = new PlayedGame(Seat.Newcomer with
        {
            Prepare = static (server, uid) => server.Setup.Change(uid, call => call.SetGroup("hourlyCoinsNum", 5L)),
        });
        // Has to be in place before the first offer of a video, which then counts as watched as
        // soon as it is shown.
        game.Stage.SetService<IRewardVideos>(new Videos());
        Game.Platform.AppStatistics.GetInstance().AddShowTime("OnPlayDealWheelGame");
        game.Click("Hourly/BtnCollect");
        game.Click("LuckyCoins/CollectPanel/BtnAccept");
        game.Click("LuckyCoins/AdPanel/BtnAccept");
        // The first collection began a wait and the video ended it, so this second one pays at
        // once. No video is offered for the wait that follows, as they serve every second one.
        Assert.True(HourlyStory.Gain(game, () => game.Click("LuckyCoins/CollectPanel/BtnAccept")) > 0);
        Assert.False(game.Within(1, () => game.Shows("LuckyCoins/AdPanel")));

        game.Click("MegaWheel/CollectPanel/BtnAccept");
        game.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
        game.Click("SettlementPanel/ContentPanel/BtnAccept");
        game.Click("DealWheelDialog/ContentPanel/BtnBuy");
        // The deal wheel's price is a video here; this gives its message time to arrive before the
        // spin.
        game.Wait(0.3);
        game.Click("DealWheelDialog/ContentPanel/BtnSpin");
        Assert.Equal(game.Number("WInCoins"),
            HourlyStory.Gain(game, () => game.Click("SettlementPanel/ContentPanel/BtnAccept")));
    }

    [Theory]
    [InlineData(5, "WealthWheelGameDialog")]
    [InlineData(10, "HourlyWheelDialog")]
    [InlineData(15, "LotteryGameDialog")]
    public void A_free_game_comes_once(long day, string dialog)
    {
        using var game = new PlayedGame(Seat.Newcomer with
        {
            Greeted = true,
            Prepare = (server, uid) => server.Setup.Change(uid, call =>
            {
                // The welcome is marked as done so that its own gifts do not come between. With
                // visits set to day - 1, the restart one day later makes it the wanted visit: 4
                // stored for day 5.
                call.SetGroup("welcome", true);
                call.Player.Part("greetings")["visits"] = day - 1;
            }),
        });
        game.Restart(days: 1);
        game.Meet(dialog);
        HourlyStory.Gain(game, game.CloseDialogs);
        // A second start on the same day must open no dialog for three seconds, so the free game
        // is not offered again.
        game.Restart();
        Assert.False(game.Within(3, () => game.Dialogs.Count > 0));
    }

    [Fact]
    public void A_regular_is_asked_for_a_rating_after_a_big_win_until_he_has_answered()
    {
        using var game = new PlayedGame(Seat.Newcomer with
        {
            Greeted = true, Level = 12,
            Prepare = Seat.Welcomed,
        });
        game.Restart(days: 1);
        game.Restart(days: 1);
        game.Restart(days: 1);
        // This case has to come first: the helper puts the store address into the configuration
        // and does not take it out, so a later call would find it there.
        Assert.False(IsAsked(storePage: false));
        Assert.False(IsAsked(automatic: true));
        Assert.True(IsAsked());
        game.Click("EvaluationDialog/ContentPanel/BtnAccept");
        game.Click("EvaluationRateUsDialog/ContentPanel/BtnAccept");
        game.Restart();
        Assert.False(IsAsked());

        bool IsAsked(bool storePage = true, bool automatic = false)
        {
            game.Enter();
            game.Machine.autoRun = automatic;
            if (storePage)
                QMConfig.Instant.Data!["AppURL"] = new Data.Dict { [TypeUtil.OSNameBulid] = "https://example.com/" };
            // One big win need not bring the question, so up to 100 are reported with 0.2 seconds
            // each to answer. Any stops at the first question, while an expected false goes
            // through the whole hundred.
            var asked = Enumerable.Range(0, 100).Any(_ =>
            {
                EventManager.Instance.DoEvent("OnBigWinClose", false, null, null);
                return game.Within(0.2, () => game.Shows("EvaluationDialog"));
            });
            game.Machine.autoRun = false;
            return asked;
        }
    }

    [Fact]
    public void The_house_gives_something_each_week_and_thanks_who_has_bought()
    {
        using var game = new PlayedGame(Seat.Newcomer with
        {
            Greeted = true, Level = 20,
            Prepare = Seat.Welcomed,
        });
        game.CloseDialogs();
        game.Buy("Shop_4_99");
        // On each Monday and the day after.
        for (var visit = 0; visit < 8; visit++)
        {
            // Steps of 6 days and 1 day in turn make a week for every two visits, so the eight
            // visits cover four weeks.
            game.Restart(days: visit % 2 == 0 ? 6 : 1);
            foreach (var machine in (string[])["OrchardRiot", "CloverKettle"])
            {
                game.Enter(machine);
                game.Spin(2);
                game.GoToLobby();
            }
        }
        // Names are sorted, so the test fixes which gifts came and how often, but not on which
        // day. The weekly coins come twice in four weeks, the other three gifts once.
        Assert.Equal(["GiveGemsDialog", "GiveRewardDialog", "HighPayGiveCoinsDialog", "WeekGiveCoinsDialog",
            "WeekGiveCoinsDialog"], game.Met.FindAll(static name => name.Contains("Give")).Order());
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Coins);
    }

    [Fact]
    public void Who_runs_out_of_coins_is_helped_once_a_day()
    {
        using var game = new PlayedGame(Seat.Newcomer with
        {
            Greeted = true, Level = 30,
            Prepare = Seat.Welcomed,
        });
        const string help = "GiveOutOfCoinsRewardDialog";
        game.CloseDialogs();
        // Changes the server's record; the client knows of the small balance after the restart
        // that follows.
        game.Server.Setup.Change(game.Uid, static call => call.Player.Coins = 8_500);
        game.Restart();
        game.Enter();
        Lose();
        // It waits for who closes the game before he takes it. The smallest bet helps him on meanwhile.
        game.Restart(killed: true);
        game.Enter();
        // The help was left untaken when the game was killed, so the player still has too little
        // for a spin. This press brings the smaller gift of a minimum bet, and losing that leads
        // back to the waiting help.
        game.Click("BottomBar/BtnSpin");
        game.Click("GiveMinBetCoinsDialog/ContentPanel/BtnAccept");
        game.Wait(2);
        Lose();
        // Both numbers are read before the accept, so the sum can be checked on the client and on
        // the server. The gift has to lie between 80,000 and 800,000 coins.
        var (coins, gift) = (game.Coins, game.Number("GiveOutOfCoinsRewardDialog/ContentPanel/CoinsText"));
        game.Click("GiveOutOfCoinsRewardDialog/ContentPanel/BtnAccept");
        game.Meet("ShopDialog");
        Assert.InRange(gift, 10 * 8_000, 100 * 8_000);
        Assert.Equal((coins + gift, coins + gift), (game.Coins, game.Server.Setup.Read(game.Uid).Coins));

        // Fixes the outcome of the next spin in the group's configuration, as a chance win would
        // put off the help, then spins and waits for the dialog.
        void Lose()
        {
            SlotServices.Current.GroupConfig!["Rtp"] = new Data.Dict { ["StatusName"] = "win0,0", ["Hit"] = true };
            game.Click("BottomBar/BtnSpin");
            game.Meet(help);
        }
    }

    [Fact]
    public void The_VIP_gift_waits_in_the_inbox_for_one_day()
    {
        using var game = new PlayedGame(Seat.Newcomer with
        {
            Greeted = true, Prepare = (server, uid) => server.Setup.Change(uid, call => call.SetGroup("welcome", true)),
        });
        game.Restart(days: 1);
        game.Restart(days: 1);
        game.CloseDialogs();
        // Two days have passed and each could have left a gift. Single fails on two letters as
        // well as on none, so yesterday's must be gone.
        var letter = Assert.Single(Game.Actions.EventManager.Instance.GetInboxQmEvent(),
            letter => letter.eventID.StartsWith("VipGift"));
        Assert.Equal(10_000, HourlyStory.Gain(game, () =>
        {
            letter.GetButtonAction()!.doAction();
            // The wait belongs inside Gain, so that coins arriving a little after the action are
            // still measured.
            game.Wait(2);
        }));
    }

    [Fact]
    public void What_was_promised_to_who_comes_back_outlasts_his_next_absence()
    {
        using var game = new PlayedGame(Seat.Seasoned with { Greeted = true, Level = 30 });
        game.CloseDialogs();
        // The second absence falls while the promise from the first is still being paid out, which
        // is the case under test.
        foreach (var away in new[] { 20, 4 })
        {
            game.Restart(days: away);
            game.Click("WelcomeBackDialog/ContentPanel/BtnAccept");
            game.CloseDialogs();
        }
        // Holds nothing until the callback below fills it with the server's record of the promise:
        // the coins still owed and the days they are spread over.
        var left = new Data.Dict();
        game.Server.Setup.Change(game.Uid, call => left = (Data.Dict)call.Player.Part("greetings")["comeback"]!);
        // One of the first ten days has been paid; twice as much as at once comes for the four days away.
        var bonus = UserProfile.Instance.timelyBonus;
        Assert.Equal(((9 + 4) * bonus, 9L), (left["coins"], left["days"]));
    }

    [Fact]
    public void A_daily_bonus_whose_reply_is_lost_is_paid_once()
    {
        using var game = new PlayedGame();
        game.Click("BtnDailyBonus");
        game.Meet("DailyBonusDialog");
        var before = game.Coins;
        // Set after the dialog has opened, so that it meets the claim and not the opening. The
        // server books the bonus but its answer is lost, which leaves the client not knowing
        // whether it was paid.
        game.Server.Faults = static path =>
            path.EndsWith("hr", StringComparison.Ordinal) ? Server.Fault.LoseReply : Server.Fault.None;
        game.Click("DailyBonusDialog/Ledge/BtnAccept");
        game.Server.Faults = null;
        game.Errors.Expect("SlotUpdataAsset");
        game.CloseDialogs();
        // Loads the balance as the server holds it. One claim is worth two timely bonuses, so a
        // second booking would show as four.
        game.Restart();
        Assert.Equal(before + 2 * UserProfile.Instance.timelyBonus, game.Coins);
    }

    [Fact]
    public void The_days_tile_keeps_what_it_paid_when_the_VIP_level_rises()
    {
        using var game = new PlayedGame();
        var before = game.Coins;
        game.Click("BtnDailyBonus");
        game.Click("DailyBonusDialog/Ledge/BtnAccept");
        game.CloseDialogs();
        // Turned into the same text the tile uses, since the comparison below is between texts and
        // not numbers.
        var paid = BonusViews.Coins(game.Coins - before);
        game.Server.Setup.Change(game.Uid, static call => VipPoints.Add(call, 5000));
        // The first round looks at the running game and the second at one loaded afresh, so
        // neither may work out the tile again from the higher VIP level.
        foreach (var restarts in new[] { false, true })
        {
            if (restarts) game.Restart();
            game.CloseDialogs();
            game.Click("BtnDailyBonus");
            Assert.Equal(paid, game.Text("DailyBonusDialog/ContentPanel/DailyItem1/Coins"));
            game.CloseDialogs();
        }
    }

    /// <summary>
    /// A quoted name with a space and an address in brackets are valid; a double dot, a dot before
    /// the @ and a one-letter ending are not. The last row has eight labels of twelve letters and
    /// then a "!": a pattern that backtracks could try splits of them for a very long time before
    /// it says no.
    /// </summary>
    [Theory]
    [InlineData("ann.lee+slots@mail.example.com", true)]
    [InlineData("\"ann lee\"@[10.0.0.1]", true)]
    [InlineData("ann..lee@example.com", false)]
    [InlineData("ann.@example.com", false)]
    [InlineData("ann@example.c", false)]
    [InlineData("ann@aaaaaaaaaaaa.aaaaaaaaaaaa.aaaaaaaaaaaa.aaaaaaaaaaaa."
        + "aaaaaaaaaaaa.aaaaaaaaaaaa.aaaaaaaaaaaa.aaaaaaaaaaaa.!", false)]
    public void Addresses_are_checked(string text, bool valid) => Assert.Equal(valid, EmailAddress.IsValid(text));

    /// <summary>
    /// Takes the place of the video service: each placement is ready, and showing one reports it as
    /// watched at once without playing anything.
    /// </summary>
    sealed class Videos : IRewardVideos
    {
        public bool IsSatisfy(string placement) => true;

        /// <summary>
        /// Builds the message name the game listens for. "WheelReward" in a placement is shortened
        /// to "Wheel", so DealWheelReward would give OnWatchDealWheelAdMsg; other placements go in
        /// unchanged.
        /// </summary>
        public void Show(string placement, Node owner) =>
            Stage.Current.Bus.Send($"OnWatch{placement.Replace("WheelReward", "Wheel")}AdMsg", new QMAction());
    }
}
