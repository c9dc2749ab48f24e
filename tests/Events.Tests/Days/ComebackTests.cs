/*
 * Plays accounts that return after days or weeks and checks what waits for them: letters, summed
 * prizes, signs of buffs and the way into a vault. PlayedGame.Run starts a game from a Seat, and
 * the tests then alternate Restart, which moves the clock on, with CloseDialogs, which clears what
 * the arrival has opened. Results are read on two sides, from the client's managers and labels and
 * from the player's state through Server.Setup. Tests that change the server's state do so before
 * a Restart, so that the next arrival builds on it.
 */
using Engine.Graphics;
using Engine.Objects;
using Game.Account;
using Game.Actions;
using Game.Bonuses.Welcome;
using Game.Data;
using Game.Dialogs;
using Server.Events.Missions;
using Server.Features;

namespace Events.Tests.Days;

/// <summary>Who comes back after weeks.</summary>
public sealed class ComebackTests
{
    /// <summary>
    /// Starts on 9 January 2030 at 18:00 UTC, so 45 days later it is 23 February. Tests that need
    /// the calendar's events put their own Start and ByCalendar over it by a further "with".
    /// </summary>
    static Seat Away(params string[] events) => Seat.Seasoned with
    {
        Level = 120, Greeted = true, Events = events, Start = new(2030, 1, 9, 18, 0, 0, DateTimeKind.Utc),
        Prepare = Seat.Welcomed,
    };

    [Fact]
    public void The_letter_tells_of_the_coins_that_are_still_to_come() => PlayedGame.Run(Away(), static game =>
    {
        game.CloseDialogs();
        game.Restart(days: 45);
        game.Meet<WelcomeBackDialog>();
        game.CloseDialogs();
        var share = UserProfile.Instance.timelyBonus;
        // The shares are counted by visits and not by the calendar: each round skips two days, yet
        // only one share goes. With ten left the record must hold ten days of one share each, with
        // nine left nine, until the tenth restart leaves no letter at all.
        for (var left = 10; left > 0; left--)
        {
            var record = ActivityRecord()!;
            var days = record.GetIntValueFromExtraDataByKey("backDay");
            Assert.Equal((left * share, left), (record.Count * days, days));
            Assert.Single(Letters());
            // He doesn't come every day.
            game.Restart(days: 2);
            game.CloseDialogs();
        }
        Assert.Empty(Letters());

        // Null when there is no such record, in which case the loop above fails at its first use.
        static Game.Actions.Activities.ActivityRecordNode? ActivityRecord() =>
            Game.Actions.Activities.ActivityRecordManager.Instance.GetActivityRecordNodeByKey("Welcomeback");

        static IEnumerable<QMEvent> Letters() => EventManager.Instance.GetInboxQmEvent()
            .Where(static letter => letter.eventID == "ComebackTip");
    });

    /// <summary>On the day of his return and three more he takes none.</summary>
    [Fact]
    public void The_shares_of_several_days_come_together() => PlayedGame.Run(Away(), static game =>
    {
        game.CloseDialogs();
        game.Restart(days: 45);
        game.Meet<WelcomeBackDialog>();
        game.CloseDialogs();
        var share = UserProfile.Instance.timelyBonus;
        // No dialog is closed between these restarts, so nothing is collected on the way. The day
        // of the return and three more make the 4 shares expected below, in one letter.
        for (var day = 0; day < 3; day++) game.Restart(days: 1);
        var events = game.Server.Setup.Read(game.Uid).Part("events");
        // The coins of a letter lie in the parameters of its button's action. Letters without that
        // path count as 0 and so can't match.
        Assert.Contains(4 * share, events.Values.Select(static entry =>
            DictionaryUtil.GetLongValue((Dict)entry!, 0, "Para", "ButtonAction", "Para", "Count")));
        // None of them is told once more, with a button that pays nothing.
        Assert.DoesNotContain(EventManager.Instance.GetInboxQmEvent(), letter => !events.ContainsKey(letter.eventID));
    });

    /// <summary>A letter names each kind once, or nobody can read it.</summary>
    [Fact]
    public void What_a_pass_has_left_is_summed_up() => PlayedGame.Run(Away("MissionPass"), static game =>
    {
        game.CloseDialogs();
        // The stars have to be there before the long absence, during which the pass ends and
        // leaves its unclaimed prizes to a letter.
        game.Server.Setup.Give(game.Uid, "MissionStar", 20_000);
        game.Restart(days: 45);
        game.CloseDialogs();
        game.Click("TopBar/Right/BtnMenu");
        game.Click("BtnInbox");
        var letter = game.Find("PersonalDetailDialog").GetAllBelow<Game.Inbox.InboxItemUI>().Single(static item =>
            item.Node.Get<Label>("Text")!.Text.EndsWith("Star Voyage.", StringComparison.Ordinal));
        game.Picture("pass letter");
        // Cuts each award behind its last digit, so that only its kind is left: "5 Gems + 20 Gems"
        // would give " Gems" twice and fail below. An award without a digit stays whole, as
        // LastIndexOfAny then gives -1.
        var kinds = letter.Node.Get<Label>("Gain")!.Text.Split(" + ")
            .Select(static award => award[(award.LastIndexOfAny([.. "0123456789"]) + 1)..]).ToList();
        Assert.Equal(kinds.Distinct(), kinds);
    });

    [Fact]
    public void The_star_loses_its_sign_when_double_XP_ends() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 120 }, static game =>
    {
        game.Server.Setup.Give(game.Uid, "DoubleXp", 1);
        game.Restart();
        game.CloseDialogs();
        Assert.True(game.Shows("Units/Double"));
        // The game stays open while the buff runs out, so the sign has to go by itself and not
        // through a new start.
        game.Wait(70);
        Assert.False(game.Shows("Units/Double"));
    });

    [Fact]
    public void What_runs_out_in_the_lobby_leaves_no_sign_there() =>
        PlayedGame.Run(Seat.Seasoned with { Events = ["WinnerClub", "Travel"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "Turbo", 1);
            game.Server.Setup.Give(game.Uid, "WinnerClub", 1);
            // The entry exists only once the club has been given, so this has to follow Give. The
            // new end lies 60_000 after the server's present time, which the wait of 70 below
            // passes.
            game.Server.Setup.Change(game.Uid, static call =>
                ((Dict)call.Player.Part("buff")["WinnerClub"]!)["EndTime"] = call.Now + 60_000);
            game.Restart();
            game.CloseDialogs();
            // Both change in one wait: Turbo's sign goes out, and the travel game, open while the
            // club lasts, gets its lock back.
            Assert.Equal((true, false), Signs());
            game.Wait(70);
            Assert.Equal((false, true), Signs());

            (bool Faster, bool Locked) Signs() =>
                (game.Shows("Turbo/On"), game.Shows("LobbyFantacyTravelGameButton/Lock"));
        });

    /// <summary>The vault's last day: no more keys can be had.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(38)]
    public void Nobody_is_led_to_a_vault_without_a_key(int away) => PlayedGame.Run(
        Away() with { ByCalendar = true, Start = new(2029, 12, 26, 18, 0, 0, DateTimeKind.Utc) }, game =>
    {
        game.CloseDialogs();
        // Forgets the dialogs of the first visit, so that only those of the return are judged.
        game.Met.Clear();
        // From 26 December, 10 days lead to 5 January and 38 days to 2 February.
        game.Restart(days: away);
        game.CloseDialogs();
        game.Picture("arrived");
        Assert.DoesNotContain("LuckyVaultGamePanelDialog", game.Met);
    });

    /// <summary>Who comes daily has opened the silver vault, and never won a gold key.</summary>
    [Fact]
    public void Nor_to_one_that_is_left_when_the_other_is_open() => PlayedGame.Run(
        Away() with { ByCalendar = true, Start = new(2030, 1, 4, 18, 0, 0, DateTimeKind.Utc) }, static game =>
    {
        game.CloseDialogs();
        // Marks the seventh place of the silver vault, index 6, as emptied. The state must exist
        // on 4 January already; the restart then leads to 5 January, the same day as the shorter
        // absence above.
        game.Server.Setup.Change(game.Uid, static call =>
            FeatureTable.Get<Server.Events.LuckyVault.LuckyVaultEvent>().StateOf(call)!.Silver[6] = "Empty");
        game.Met.Clear();
        game.Restart(days: 1);
        game.CloseDialogs();
        Assert.DoesNotContain("LuckyVaultGamePanelDialog", game.Met);
    });

    /// <summary>He looks in after the season, leaves in a hurry, and stays away for a summer.</summary>
    [Fact]
    public void A_prize_waits_for_as_long_as_its_player_is_away() => PlayedGame.Run(
        Seat.Seasoned with { Level = 120, Events = ["MissionPass"] }, static game =>
    {
        game.Server.Setup.Give(game.Uid, "MissionStar", 20_000);
        game.Restart(days: 45);
        // Read without closing a dialog first, so the prize is still untouched. The second absence
        // makes it 115 days in all, and the sum must not have changed by a coin.
        var waiting = Coins(game);
        Assert.True(waiting > 100_000_000);
        game.Restart(days: 70);
        Assert.Equal(waiting, Coins(game));

        // Adds up the button coins of the letters whose key starts with "MissionPass"; one that
        // pays no coins adds 0.
        static long Coins(PlayedGame game) => game.Server.Setup.Read(game.Uid).Part("events")
            .Where(static entry => entry.Key.StartsWith("MissionPass", StringComparison.Ordinal))
            .Sum(static entry =>
                DictionaryUtil.GetLongValue((Dict)entry.Value!, 0L, "Para", "ButtonAction", "Para", "Count"));
    });

    /// <summary>Friends' small gifts wait for a week. Who never opens his inbox doesn't gather them for ever.</summary>
    [Fact]
    public void Letters_of_friends_end_after_their_week() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 60, Greeted = true,
        Prepare = static (server, uid) => server.Setup.Change(uid, static call =>
        {
            call.SetGroup("welcome", true);
            call.Player.Part("friends")["joined"] = true;
        }),
    }, static game =>
    {
        var most = 0;
        for (var day = 0; day < 25; day++)
        {
            game.CloseDialogs();
            game.Restart(days: 1);
            // Keeps the highest count of any day, since the last day alone could hide an earlier
            // heap. Without an end, 25 days of three gifts would reach 75, far over the limit of
            // 30; the lower limit of 3 proves that gifts come at all.
            most = Math.Max(most, game.Server.Setup.Read(game.Uid).Part("events").Keys
                .Count(static id => id.StartsWith("gift-", StringComparison.Ordinal)));
        }
        // Three a day, and one day more for what has just ended.
        Assert.InRange(most, 3, 3 * 10);
    });
}
