using Engine.Controls;
using Engine.Graphics;
using Events.CircleRoad;
using Game.Account;
using Game.Actions;
using Game.Bonuses.Daily;
using Game.Bonuses.Hourly;
using Game.Core;
using Game.Lobby;
using Game.Slots.Runtime;
using Game.Startup;

namespace Events.Tests.Days;

/// <summary>A game that stays open over the server's midnight goes on like one that is opened anew.</summary>
public sealed class NewDayInOpenGameTests
{
    static readonly TimeSpan Night = TimeSpan.FromMinutes(11);

    /// <summary>The nights in which most begins and ends, and one within a week.</summary>
    [Theory]
    [InlineData("2030-12-22")]
    [InlineData("2030-12-29")]
    [InlineData("2031-01-01")]
    public void A_new_day_brings_its_events_and_gifts(string date)
    {
        var open = Play(date, static game =>
        {
            game.Skip(Night);
            game.CloseDialogs();
            game.Met.Clear();
            Assert.True(game.Within(30, () => game.Scene == "Loading"));
            game.Until(() => game.Scene == "Lobby");
        });
        Assert.Equal(open, Play(date, static game => game.Restart(Night.TotalDays)));
    }

    [Fact]
    public void In_a_machine_the_day_brings_its_goal_and_the_rest_on_the_way_home()
    {
        using var game = Late("2031-01-03");
        game.Enter();
        // The milestones of his level are told before a day begins on the way home.
        game.GoToLobby();
        game.Enter();
        game.Server.Setup.Give(game.Uid, "Turbo", 600);
        BuffDataManager.Instance.RefreshBuff(game.Server.Setup.Read(game.Uid).State);
        game.Spin();
        LobbyBottomAwardMgr.Instance.SetmMultiplierProgressValue(1);
        var goal = CircleRoadGameManager.Instance.Dash.Task!.token;
        game.Skip(Night);
        Assert.Equal(0, LobbyBottomAwardMgr.Instance.mMultiplierProgressValue);
        game.Spin();
        Assert.NotEqual(goal, CircleRoadGameManager.Instance.Dash.Task!.token);
        game.Wait(30);
        Assert.NotEqual("Lobby", game.Scene);
        game.GoToLobby();
        game.CloseDialogs();
        Assert.Contains("DailyBonusDialog", game.Met);
    }

    [Fact]
    public void Who_stays_in_his_machine_gets_the_days_bonus_after_a_big_win()
    {
        using var game = Late("2031-01-03");
        game.Enter();
        game.Skip(Night);
        game.SpinFor(20, 49);
        game.CloseDialogs();
        Assert.Contains("DailyBonusDialog", game.Met);
    }

    /// <summary>The spin has brought a small level too, which is told while the bonus still shows.</summary>
    [Fact]
    public void A_level_beside_the_big_win_doesnt_bring_it_again()
    {
        using var game = Late("2031-01-03");
        game.Enter();
        game.Skip(Night);
        game.SpinFor(0, 4);
        SlotEventPoint.OnBigWinClose();
        game.Meet("DailyBonusDialog");
        SlotEventPoint.OnLevelClose();
        game.CloseDialogs();
        Assert.Single(game.Met, "DailyBonusDialog");
    }

    /// <summary>Nobody taps anything, until a day has also opened a chest.</summary>
    [Fact]
    public void Automatic_spins_take_the_days_bonus_and_go_on()
    {
        using var game = Late("2031-01-03");
        game.Enter();
        game.Machine.autoRun = true;
        game.Click("BottomBar/BtnSpin");
        while (!game.Met.Contains("DailyBonusAwardDialog"))
        {
            game.Skip(days: 1);
            game.Met.Clear();
            game.Until(() => game.Met.Contains("DailyBonusDialog"), 900);
            var spins = UserProfile.Instance.spinCount;
            game.Until(() => UserProfile.Instance.spinCount > spins + 1, 90);
        }
    }

    [Fact]
    public void A_newcomer_who_leaves_the_game_open_gets_his_second_days_bonus()
    {
        using var game = new PlayedGame(Seat.Newcomer with { Greeted = true });
        game.CloseDialogs();
        game.GoToLobby();
        game.Skip(days: 1);
        game.Meet("DailyBonusDialog");
    }

    [Fact]
    public void A_game_that_rested_for_days_greets_the_player_again()
    {
        using var game = Late("2031-01-03");
        GameStart.Rest(game.Stage, true);
        game.Stage.Clock.Skip(TimeSpan.FromDays(5));
        GameStart.Rest(game.Stage, false);
        game.Until(() => game.Scene == "Loading");
        game.EnterLobby();
        game.CloseDialogs();
        Assert.Contains("DailyBonusDialog", game.Met);
        Assert.Contains("WelcomeBackDialog", game.Met);
    }

    /// <summary>He stays in his machine over three nights, and spins after so many of them.</summary>
    [Theory]
    [InlineData(1, false, "DAY 1")]
    [InlineData(3, true, "TODAY")]
    public void Who_plays_on_in_a_machine_was_never_away(int nights, bool welcomed, string firstGift)
    {
        using var game = Late("2031-01-03");
        game.Enter();
        // The milestones of his level are told before a day begins on the way home.
        game.GoToLobby();
        game.Enter();
        for (var night = 0; night < 3; night += nights)
        {
            game.Skip(days: nights);
            // A big win would bring the gift at once.
            game.SpinFor(0, 4);
        }
        game.GoToLobby(closeDialogs: false);
        var bonus = game.Meet("DailyBonusDialog").Node.GetAllBelow<Label>(hidden: false);
        Assert.Equal(firstGift, bonus.First(static label => label.Text is "DAY 1" or "TODAY").Text);
        Assert.Equal(welcomed, game.Met.Contains("WelcomeBackDialog"));
    }

    /// <summary>He spins in the machine that he has left open, each time after so many days.</summary>
    [Theory]
    [InlineData(false, 2, 1)]
    [InlineData(false, 1, 2, 1)]
    [InlineData(false, 2, 2, 1)]
    [InlineData(true, 3, 1)]
    [InlineData(true, 1, 3, 1)]
    public void A_day_without_a_spin_in_an_open_machine_is_no_absence(bool welcomed, params int[] days)
    {
        using var game = Late("2031-01-03");
        game.Enter();
        // The milestones of his level are told before a day begins on the way home.
        game.GoToLobby();
        game.Enter();
        foreach (var later in days)
        {
            game.Skip(days: later);
            game.Spin();
        }
        game.GoToLobby();
        Assert.Equal(welcomed, game.Met.Contains("WelcomeBackDialog"));
    }

    [Fact]
    public void Reels_that_run_while_the_window_is_minimised_go_on_where_they_stood()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        game.Enter();
        game.StartSpin();
        game.Wait(0.9); // The first has landed.
        GameStart.Rest(game.Stage, true);
        game.Stage.Clock.Skip(TimeSpan.FromMinutes(2));
        GameStart.Rest(game.Stage, false);
        game.Wait(0.6);
        Assert.Equal(GameState.STOPPING, game.Machine.machineController.State);
        game.FinishSpin();
    }

    [Theory]
    [InlineData(-1, 1)]
    [InlineData(1, -1, 1)]
    public void A_clock_that_was_wrong_for_a_day_and_is_right_again_leaves_the_lobby_in_peace(params int[] shifts)
    {
        using var game = Late("2031-01-03");
        foreach (var days in shifts) game.Restart(days);
        game.CloseDialogs();
        var stage = game.Stage;
        game.Wait(40);
        Assert.Same(stage, game.Stage);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    public void The_next_gift_comes_when_it_is_told_though_the_clock_was_ahead(int days)
    {
        using var game = Late("2031-01-03");
        foreach (var step in new[] { days, -days })
        {
            game.Restart(step);
            game.CloseDialogs();
        }
        Assert.False(Greets((BtnDailyBonus.NextGift - ServerTime.Now).TotalMinutes - 2));
        Assert.True(Greets(4));

        bool Greets(double minutes)
        {
            game.Met.Clear();
            game.Restart(minutes / 1440);
            game.CloseDialogs();
            return game.Met.Contains("DailyBonusDialog");
        }
    }

    static PlayedGame Late(string date)
    {
        var game = new PlayedGame(Seat.Seasoned with
        {
            Level = 300, ByCalendar = true, Greeted = true,
            Start = DateTime.SpecifyKind(DateTime.Parse(date + " 23:50"), DateTimeKind.Utc),
            Prepare = Seat.Welcomed,
        });
        game.CloseDialogs();
        // The tip about stamps comes until it has been read.
        game.Wait(15);
        game.Met.Clear();
        return game;
    }

    /// <summary>What meets the player, his coins, what he can tap in the lobby, and how long it lasts.</summary>
    static string Play(string date, Action<PlayedGame> overnight)
    {
        using var game = Late(date);
        overnight(game);
        game.CloseDialogs();
        game.Wait(3);
        return string.Join('\n', game.Met.Append($"{game.Coins}").Concat(game.Stage.Root
            .GetAllBelow<Button>(hidden: false).SelectMany(static button => button.Node
                .GetAllBelow<Label>(hidden: false).Select(static label => label.Text.Split(':')[0])
                .Where(static text => text.Any(char.IsDigit)).Prepend("")
                .Select(text => $"{button.Node.Parent!.Name}/{button.Node.Name} {text}"))
            // The banners take turns.
            .Where(static line => !line.StartsWith("Strip/", StringComparison.Ordinal)).Distinct().Order()));
    }
}
