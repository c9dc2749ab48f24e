/*
 * Checks how dialogs that fall due together are spread over a session: at arrival, on the way in,
 * after spins and on the way home. Tests bring the server's state to a threshold, often one
 * experience point short of a level, and then spin or walk until the dialogs come. Some read
 * game.Met, the names met since the start or the last Clear; others pass an Interruptions onlooker
 * to the seat, wrap each step in During and examine its rows, whose Crowds flag must stay false.
 */
using Engine.Graphics;
using Engine.Input;
using Events.Missions;
using Events.Missions.Daily;
using Events.Missions.Growth;
using Events.Tests.Missions;
using Game.Account;
using Game.Actions;
using Game.Inbox;
using Game.Slots.Runtime;
using Server.Economy;
using Support.Wear;

namespace Events.Tests.Pace;

/// <summary>Moments at which much wants to be shown at once.</summary>
public sealed class ManyAtOnceTests
{
    /// <summary>
    /// A property, so each use builds a new seat, which the tests then narrow with their own level
    /// and events.
    /// </summary>
    static Seat Known => Seat.Newcomer with
    {
        Greeted = true,
        Prepare = Seat.Welcomed,
    };

    [Fact]
    public void A_newcomer_is_told_of_each_feature_by_itself()
    {
        var unasked = new Interruptions();
        using var game = new PlayedGame(Seat.Newcomer with { Greeted = true, ByCalendar = true, Onlooker = unasked });
        unasked.During(game, "arrival");
        // Bounded by the level and not by a number of spins, so it ends only when spinning has
        // brought the player to level 14.
        while (UserProfile.Instance.lv < 14)
        {
            if (UserProfile.Instance.coin > 2_000_000) Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
            unasked.During(game, "spin", () => game.Spin(), pause: 0.5);
        }
        Assert.All(unasked.Rows, static row => Assert.False(row.Crowds, row.ToString()));
        var road = unasked.Rows.FindAll(static row => row.Dialogs.Any(static d => d.Name == "GrowthTaskMainDialog"));
        // The milestones must be spread over at least four separate rows, and at most one may
        // still be due at the end; a backlog would fail even if no row was crowded.
        Assert.InRange(road.Count, 4, 12);
        Assert.InRange(GrowthTaskManager.Instance.Due.Count, 0, 1);
    }

    /// <summary>
    /// The start lies a day and a half before the given date, and two restarts of one day each
    /// bring the player to about noon on that date, when the invitation is expected.
    /// </summary>
    [Theory]
    [InlineData("2030-02-03", "BrixaQuestActivityDialog")]
    [InlineData("2030-02-06", "NewGameReleaseDialog")]
    public void The_daily_bonus_waits_while_the_player_follows_an_invitation(string date, string invitation) =>
        PlayedGame.Run(Known with
        {
            Level = 60, ByCalendar = true,
            Start = DateTime.SpecifyKind(DateTime.Parse(date).AddDays(-1.5), DateTimeKind.Utc),
        }, game =>
        {
            game.CloseDialogs();
            game.Restart(days: 1);
            game.CloseDialogs();
            game.Restart(days: 1);
            game.Meet(invitation);
            game.Click(invitation + "/ContentPanel/BtnAccept");
            game.Wait(4);
            Assert.False(game.Shows("DailyBonusDialog"));
            // One invitation may lead away from the lobby and another may stay there; only in the
            // first case is there a way home to click before the bonus can come.
            if (game.Scene != "Lobby") game.Click("TopBar/Left/BtnHome");
            game.Meet("DailyBonusDialog");
        });

    [Theory]
    [InlineData("SkyRace", "SkyRaceActivityDialog", "SkyRaceMainDialog")]
    [InlineData("PickAdventure", "SecPickGameActivityDialog", "SecPickGameMainPanelDIalog")]
    [InlineData("DailyMissionChallenge", "DailyMissionChallengeActivityDialog", "MissionMainPanelDialog")]
    public void So_it_does_where_an_event_opens_in_its_own_way(string name, string invitation, string main) =>
        PlayedGame.Run(Seat.Seasoned with { Events = [name], Greeted = true }, game =>
        {
            game.CloseDialogs();
            game.Restart(days: 1);
            game.Click(invitation + "/ContentPanel/BtnAccept");
            game.Meet(main);
            game.Wait(2);
            // Met is asked here and not Shows, so a bonus that had come up and gone again would
            // fail too. Closing the event's own dialog is what must bring the bonus.
            Assert.DoesNotContain("DailyBonusDialog", game.Met);
            game.CloseDialogs();
            Assert.Contains("DailyBonusDialog", game.Met);
        });

    [Fact]
    public void A_milestone_doesnt_break_into_automatic_spins_and_comes_on_the_way_back()
    {
        using var game = new PlayedGame(Known with { Level = 2, ByCalendar = true });
        game.Enter();
        game.Wait(4);
        game.CloseDialogs();
        game.Server.Setup.SetLevel(game.Uid, 3);
        game.Spin();
        game.Machine.autoRun = true;
        // The message is sent by hand with autoRun already on, so that the milestone has its
        // occasion in the middle of the run. It must stay hidden for 60 seconds and appear only
        // after the walk to the lobby.
        game.Stage.Bus.Send("OnLevelCloseMsg");
        game.StartSpin();
        Assert.False(game.Within(60, () => game.Shows("GrowthTaskMainDialog")));
        game.Machine.autoRun = false;
        game.FinishSpin();
        game.GoToLobby();
        Assert.Contains("GrowthTaskMainDialog", game.Met);
    }

    /// <summary>The level's small note still shows as he leaves. The daily bonus was left open before.</summary>
    [Fact]
    public void A_milestone_of_an_earlier_day_comes_on_the_way_home_and_the_last_spins_level_adds_nothing()
    {
        using var game = new PlayedGame(Known with { ByCalendar = true });
        game.Meet("DailyBonusDialog");
        // Level 5 with one point less than Exp(5) means that the next spin reaches level 6, while
        // the milestone of level 5 is still untold.
        game.Server.Setup.Change(game.Uid, static call =>
        {
            call.Player.Level = 5;
            call.Player.Exp = call.World.Levels.Exp(5) - 1;
        });
        game.Restart();
        game.Enter();
        // The daily bonus was met on the first start, so without this the last assertion would
        // fail on that old entry.
        game.Met.Clear();
        game.StartSpin();
        // Clicked without FinishSpin, so the player leaves while the last spin's level is still
        // being told.
        game.Click("TopBar/Left/BtnHome");
        game.Meet("GrowthTaskMainDialog");
        game.CloseDialogs();
        Assert.DoesNotContain("DailyBonusDialog", game.Met);
    }

    [Fact]
    public void What_a_mission_has_brought_besides_comes_in_turns_of_its_own()
    {
        var unasked = new Interruptions();
        using var game = new PlayedGame(Known with
        {
            Level = 78, Events = ["DailyMission", "MissionPass", "HatCarnival"], Onlooker = unasked,
        });
        game.NearlyFinishMission();
        unasked.During(game, "way in", () => game.Enter());
        // Spins until the carnival's score has been shown. The mission's settlement must have come
        // by then, and the rows prove that the two did not crowd one another.
        while (!game.Met.Contains("HatCarnivalScoreDialog"))
            unasked.During(game, "spin", () => game.Spin(), pause: 0.5);
        Assert.Contains("DailyMissionSettlementDialog", game.Met);
        Assert.All(unasked.Rows, static row => Assert.False(row.Crowds, row.ToString()));
    }

    /// <summary>Spins before its window would count for no mission.</summary>
    [Fact]
    public void A_mission_that_is_done_doesnt_wait_for_other_news() => PlayedGame.Run(
        Known with { Level = 30, Events = ["DailyMission", "MissionPass"] }, static game =>
    {
        game.CloseDialogs();
        game.NearlyFinishMission();
        game.Enter();
        var told = false;
        // A probe: its callback runs when an announcement gets its turn. Waiting for it uses up
        // that turn before the mission is finished, so the settlement has to come although other
        // news has just been told.
        BetweenSpins.Announce(() => told = true);
        game.Until(() => told);
        game.SpinUntil(static () => DailyMissionManager.Instance.GetCurrentMission()!.IsTaskCollect());
        game.FinishSpin();
        game.Spin();
        Assert.True(game.Within(10, () => game.Met.Contains("DailyMissionSettlementDialog")));
    });

    [Fact]
    public void A_mission_isnt_announced_after_its_window() => PlayedGame.Run(
        Known with { Level = 30, Events = ["DailyMission", "MissionPass"] }, static game =>
    {
        game.CloseDialogs();
        game.NearlyFinishMission();
        game.Enter();
        // Its notices come first.
        game.Server.Setup.Change(game.Uid,
            static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
        game.SpinUntil(() => game.Met.Contains("DailyMissionSettlementDialog"));
        game.CloseDialogs();
        // Searches the whole stage for an open tip for 20 seconds. Within returns false when none
        // appears, which is the wanted outcome.
        Assert.False(game.Within(20,
            () => game.Stage.Root.GetAllBelow<MissionTip>().Exists(static tip => tip.open)));
    });

    /// <summary>The longest that follows a spin; its rules, which only a tap opens, aren't part of it.</summary>
    [Fact]
    public void The_level_clashs_game_is_five_windows_with_its_offer()
    {
        var unasked = new Interruptions();
        using var game = new PlayedGame(Known with { Level = 22, Events = ["LevelClash"], Onlooker = unasked });
        unasked.During(game, "way in", () => game.Enter());
        // Brings the task and the level to their thresholds together, so that the game's windows
        // and those of a new level compete after the same spins.
        game.Server.Setup.Change(game.Uid, static call =>
        {
            new Server.Live.TaskList("LevelClash").All(call)[0].Data["currentx"] = 5L;
            call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1;
        });
        while (!game.Met.Contains("LevelClashGameDialog"))
            unasked.During(game, "spin", () => game.Spin(), pause: 0.5);
        // The loop stops with the spin that opened the game, so the last row is that spin's.
        // Comparing a pair shows both the number of windows and the flag when it fails.
        Assert.Equal((5, false), (unasked.Rows[^1].Dialogs.Count, unasked.Rows[^1].Crowds));
    }

    [Fact]
    public void What_automatic_spins_announce_again_and_again_comes_once_at_home()
    {
        using var game = new PlayedGame(Known with { Level = 20, Events = ["BingoGame"] });
        game.Enter();
        game.Machine.autoRun = true;
        var news = 0;
        for (var spin = 0; spin < 3; spin++)
        {
            // The same local function is announced three times, and it must run once. The second
            // trip to the lobby below would reveal a copy that was left waiting.
            BetweenSpins.Announce(Tell);
            game.Wait(1);
        }
        Assert.Equal(0, news);
        game.Machine.autoRun = false;
        game.GoToLobby();
        game.Enter();
        game.GoToLobby();
        Assert.Equal(1, news);

        void Tell() => news++;
    }

    /// <summary>Every spin wins a little. What may come between automatic ones finds its moment all the same.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void News_lets_a_small_win_count(bool automatic) => PlayedGame.Run(Known with { Level = 20 }, game =>
    {
        game.Enter();
        game.Wait(31);
        game.CloseDialogs();
        (bool Won, bool Counts)? seen = null;
        // Called for its side effect as well: it sets up the winning result before the first spin.
        // Without this call that spin would be played with whatever was configured before.
        Assert.False(IsTold());
        game.Machine.autoRun = automatic;
        game.StartSpin();
        // Looks at the machine at the very moment the news is delivered. The expected pair (true,
        // false) means that the spin has won and the machine no longer shows the win.
        BetweenSpins.Announce(leaves: automatic, news: () => seen =
            (game.Machine.machineController.machineData.awardResult.isAwarded(), game.Machine.ShowsWin));
        game.Until(IsTold);
        Assert.Equal((true, false), seen);
        game.Machine.autoRun = false;

        // Runs at every poll, answering dialogs and writing the result setting again, so that each
        // further spin wins too. It turns true once the news has filled seen.
        bool IsTold()
        {
            game.Answer();
            Game.Slots.Data.SlotServices.Current.GroupConfig!["Rtp"] =
                new Game.Data.Dict { ["StatusName"] = "win0.3,1.9", ["Hit"] = true };
            return seen != null;
        }
    });

    /// <summary>
    /// Three ways through the celebration: left alone, answered with a video, and joined by a VIP
    /// level, which 999 points bring and 0 points do not.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(false, 999)]
    public void A_celebrated_level_doesnt_end_automatic_spins(bool video, long vipPoints)
    {
        using var game = new PlayedGame(Known with { Level = 39, Events = ["Videos"] });
        game.Enter();
        game.Server.Setup.Change(game.Uid, call => (call.Player.Exp, call.Player.VipPoints) =
            (call.World.Levels.Exp(39) - 1, vipPoints));
        game.Machine.autoRun = true;
        game.StartSpin();
        game.Until(() => game.Shows("LevelUpDialog"));
        Assert.Equal(vipPoints > 0, game.Met.Contains("VipLevelUpDialog"));
        if (video)
        {
            game.Click("LevelUpDialog/ContentPanel/BtnAds");
            game.WatchVideo();
        }
        // Counted while the level's dialog is up or the video has just ended. One more spin within
        // 20 seconds shows that the run resumes, although the test itself closes no dialog.
        var spins = UserProfile.Instance.spinCount;
        game.Until(() => UserProfile.Instance.spinCount > spins, most: 20);
        Assert.True(game.Machine.autoRun);
    }

    [Fact]
    public void Who_closes_a_window_just_before_it_leads_on_meets_nothing_more()
    {
        using var game = new PlayedGame(Seat.Seasoned with { Events = ["BrixaCardGame"] });
        game.CloseDialogs();
        game.Input.Click(game.Find("BrixaCardGameButton"));
        // Found before the wait, so that the click at 0.7 seconds hits the button at once and
        // comes before the window leads on.
        var close = game.Find("BrixaCardsMainPanelDialog/Top/BtnClose");
        game.Wait(0.7);
        game.Met.Clear();
        game.Input.Click(close);
        game.Wait(3);
        Assert.Empty(game.Met);
        // The same path without the early closing does reach the rules, which proves that the
        // empty list above was not due to nothing being pending.
        game.Click("BrixaCardGameButton");
        game.Meet("BrixaCardsRulesDialog");
    }

    [Fact]
    public void Of_a_kind_one_prize_comes_each_day_and_the_others_wait_in_the_inbox()
    {
        using var game = new PlayedGame(Known);
        game.CloseDialogs();
        // Four prizes of one gem each. From g gems the first start pays one (g+1), spins and the
        // way home add none, the letter taken by hand makes g+2 and the next day's start g+3; the
        // fourth still waits.
        game.Server.Setup.Change(game.Uid, static call =>
        {
            foreach (var id in "abcd")
                Server.Live.Rewards.Offer(call, $"Tournament{id}", "OpenComebackGift", "EnterApp,BackLobby",
                    [Awards.Of("Coins", 1000), Awards.Of("Gems", 1)]);
        });
        // Read after the offers were made, so the differences below count only what has been
        // collected.
        var gems = game.Server.Setup.Read(game.Uid).Gems;
        game.Restart();
        game.CloseDialogs();
        Assert.Equal(gems + 1, game.Server.Setup.Read(game.Uid).Gems);
        game.Enter();
        game.Spin(2);
        game.GoToLobby();
        Assert.Equal(gems + 1, game.Server.Setup.Read(game.Uid).Gems);

        game.Click("BtnMail");
        game.Wait(2);
        var letter = game.Stage.Root.GetAllBelow<InboxItemUI>()
            .First(static row => row.Node.Find("Text")!.Get<Label>()!.Text == "Your prize from a tournament.");
        game.Click(letter.Node.Find("BtnAccept")!);
        game.Restart(days: 1);
        game.CloseDialogs();
        Assert.Equal(gems + 3, game.Server.Setup.Read(game.Uid).Gems);
        Assert.Equal(2, game.Met.Count(static name => name == "ComebackGiftDialog"));
    }

    /// <summary>No other prize waits, so the way back has room for it.</summary>
    [Fact]
    public void What_falls_due_beside_the_reels_doesnt_wait_for_the_way_back() => PlayedGame.Run(
        Known with { Level = 30, Events = ["RepeatWin"] }, static game =>
    {
        game.Enter();
        game.Buy("Shop_1_99");
        game.CloseDialogs();
        // The run is already full before the spin, and the test never goes to the lobby, so the
        // reward has to appear at the machine.
        game.Server.Setup.Change(game.Uid, static call =>
            call.Player.Part("RepeatWin")["currentCoins"] = call.Player.Part("RepeatWin")["targetCoins"]);
        game.StartSpin();
        game.Meet("RepeatWinRewardDialog");
    });

    [Fact]
    public void A_prize_that_was_closed_doesnt_come_after_each_machine_without_a_spin()
    {
        using var game = new PlayedGame(Known with { Level = 150 });
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Two prizes of one kind are waiting, yet only one window may come in the whole
            // session. The single spin precedes the loop, so the four rounds of leaving and
            // entering contain none.
            foreach (var id in "ab")
                Server.Live.Rewards.Offer(call, $"TopWinner{id}", "OpenGift", "EnterApp,BackLobby",
                    [Awards.Of("Coins", 1000)], new() { ["TitleText"] = "FINAL RANKS", ["ActionText"] = "COLLECT" });
        });
        game.Restart();
        game.CloseDialogs();
        game.Enter();
        game.Spin();
        for (var machine = 0; machine < 4; machine++)
        {
            game.GoToLobby();
            game.Enter();
        }
        Assert.Single(game.Met, "ActivityDialog");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hundredth_level_makes_one_offer(bool newMachine)
    {
        var unasked = new Interruptions();
        using var game = new PlayedGame(Known with
        {
            Level = 100, Coins = 1_000_000_000, Onlooker = unasked, Events = newMachine ? ["NewMachine"] : [],
        });
        unasked.During(game, "way in", () => game.Enter());
        game.Server.Setup.Change(game.Uid, static call => call.Player.Exp = call.World.Levels.Exp(100) - 1);
        unasked.During(game, "spin", () => game.Spin(), pause: 5);
        // Exactly one dialog in the row of the levelling spin may sell something, and it must be
        // the level's bundle even when the new machine event is on.
        Assert.StartsWith("LevelBundleDialog",
            Assert.Single(unasked.Rows[^1].Dialogs, static dialog => dialog.Sells).Name);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void It_comes_on_the_way_home_after_automatic_spins(bool newMachine, bool bought)
    {
        using var game = new PlayedGame(Known with
        {
            Level = 100, Coins = 1_000_000_000, Events = newMachine ? ["NewMachine"] : [], Seed = 3,
        });
        game.Enter();
        game.Server.Setup.Change(game.Uid, static call => call.Player.Exp = call.World.Levels.Exp(100) - 1);
        game.Machine.autoRun = true;
        game.StartSpin();
        var spins = UserProfile.Instance.spinCount;
        // Waits for four more spins after the count was taken, so the level has been reached well
        // inside the run before autoRun is switched off.
        game.Until(() => UserProfile.Instance.spinCount > spins + 3, most: 200);
        game.Machine.autoRun = false;
        if (bought)
        {
            // Opens the bundle by its event and pays for it. Met is cleared afterwards, so that
            // this window is not mistaken for one on the way home, where none is expected any
            // more.
            EventManager.Instance.DoEvent("OnLevelBundle");
            game.Pay("LevelBundleDialog/ContentPanel/BtnAccept");
            game.CloseDialogs();
            game.Met.Clear();
        }
        game.GoToLobby();
        Assert.Equal(bought ? [] : ["LevelBundleDialog"],
            game.Met.Where(static name => name.Contains("Offer") || name.Contains("Bundle")));
    }

    [Fact]
    public void It_waits_for_the_end_of_free_spins()
    {
        var seat = Seat.Seasoned with { Level = 100 };
        var before = 0;
        // A rehearsal that counts the spins finished before one brings free spins: if the third
        // does, before is 2. The second run uses the same seat and relies on its spins falling out
        // the same way.
        PlayedGame.Run(seat, game =>
        {
            game.Enter();
            for (game.StartSpin(); game.Machine.leftFreespinTime == 0; game.StartSpin(), before++) game.FinishSpin();
        });
        PlayedGame.Run(seat, game =>
        {
            game.Enter();
            game.Spin(before);
            // Set just before the spin that brings the free spins, so that it also lifts the
            // player from level 100 to 101. The assertion after it confirms both, since otherwise
            // the test would prove nothing.
            game.Server.Setup.Change(game.Uid, static call => call.Player.Exp = call.World.Levels.Exp(100) - 1);
            game.StartSpin();
            Assert.True(game.Machine.leftFreespinTime > 0 && UserProfile.Instance.lv == 101);
            game.Met.Clear();
            // Stops as soon as the free spins' closing dialog has been met, so any offer found up
            // to here came too early. The second FinishSpin then lets the rest play out.
            game.FinishSpin(() => game.Met.Contains("FreespinEndDialog"));
            Assert.DoesNotContain(game.Met, IsOffer);
            game.FinishSpin();
            game.Wait(1);
            game.CloseDialogs();
            Assert.Equal("LevelBundleDialog", Assert.Single(game.Met, IsOffer));
        });

        static bool IsOffer(string name) => name.Contains("Offer") || name.Contains("Bundle");
    }

    /// <summary>He closes the window while a win is shown. The lucky vault brings a key with each daily bonus.</summary>
    [Theory]
    [InlineData("2030-01-28")]
    [InlineData("2030-02-23")]
    public void A_start_stays_short_when_it_tells_of_a_win(string evening)
    {
        var unasked = new Interruptions();
        using var game = new PlayedGame(Seat.Seasoned with
        {
            Level = 120, ByCalendar = true, Greeted = true, Onlooker = unasked,
            Start = DateTime.SpecifyKind(DateTime.Parse(evening + " 17:00"), DateTimeKind.Utc),
            Prepare = Seat.Welcomed,
        });
        unasked.During(game, "arrival");
        unasked.During(game, "way in", () => game.Enter());
        // Spins until one has won. There is no FinishSpin, so the restart below comes half a
        // second into the winning spin.
        for (var won = 0.0; won == 0; won = game.Machine.onceSpinWinCoins)
        {
            game.StartSpin();
            game.Wait(0.5);
        }
        unasked.Begin();
        game.Restart(days: 1);
        unasked.During(game, "arrival");
        Assert.Contains("PlayedOutDialog", game.Met);
        // The last row belongs to the arrival after the restart. Its length has a lower bound too,
        // as the dialog about the win must be in it.
        Assert.InRange(unasked.Rows[^1].Length, 1, 3);
    }
}
