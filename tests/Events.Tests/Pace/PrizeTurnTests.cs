using Engine.Input;
using Game.Account;
using Game.Actions;
using Server.Economy;
using Server.Events.Tournaments;
using Server.Features;
using Server.Live;

namespace Events.Tests.Pace;

public sealed class PrizeTurnTests
{
    static readonly Seat Player = Seat.Seasoned with
    {
        Level = 28, ByCalendar = true, Greeted = true, Prepare = Seat.Welcomed,
    };

    static void Offer(PlayedGame game, string action, int count = 1) => game.Server.Setup.Change(game.Uid, call =>
    {
        for (var i = 0; i < count; i++)
            Rewards.Offer(call, $"{action}{i}", action, "EnterApp,BackLobby", [Awards.Of("Coins", 1000)]);
    });

    /// <summary>The prize was to come on the way back, which he never takes.</summary>
    [Fact]
    public void Who_closes_the_game_in_a_machine_meets_his_prize_at_the_next_start_of_the_day() => PlayedGame.Run(
        Player, static game =>
        {
            game.Enter();
            Offer(game, "OpenComebackGift");
            game.Spin();
            game.Met.Clear();
            for (var start = 0; start < 2; start++)
            {
                game.Restart(days: 0.1);
                game.Enter();
                game.Spin();
            }
            Assert.Contains("ComebackGiftDialog", game.Met);
        });

    /// <summary>Also behind the notice of a win that he has left the day before.</summary>
    [Fact]
    public void Who_closes_the_game_on_the_days_bonus_meets_it_again() => PlayedGame.Run(
        Seat.Newcomer with { Greeted = true, Prepare = Seat.Welcomed }, static game =>
    {
        game.Enter();
        game.SpinUntil(() => game.Machine is { spinning: true, onceSpinWinCoins: > 0 });
        game.Restart(days: 1);
        game.Meet("PlayedOutDialog");
        game.Meet("DailyBonusDialog");
        game.Restart();
        game.Meet("DailyBonusDialog");
    });

    /// <summary>The back key's question came before it, and counted as the day's welcome.</summary>
    [Fact]
    public void So_does_a_newcomer_who_leaves_at_the_first_sight_of_the_lobby() => PlayedGame.Run(
        Seat.Newcomer with { Greeted = true }, static game =>
    {
        game.Input.Tap(Key.Escape);
        game.Click("AndroidBackConfirmDialog/ContentPanel/BtnCancel");
        game.Restart();
        game.Meet("WelcomeDialog");
    });

    /// <summary>As a mission's GO and the next stop of a quest do.</summary>
    [Fact]
    public void A_prize_waits_for_the_way_back_while_one_machine_leads_into_another() => PlayedGame.Run(
        Player, static game =>
        {
            Offer(game, "OpenComebackGift");
            game.Restart();
            game.Enter("OrchardRiot");
            game.Spin();
            IMachineOpener.Current.OpenSceneExchange("CloverKettle", new QMAction());
            game.Until(() => game.Scene == "CloverKettle" && game.Dialogs.Count == 0);
            game.Spin();
            game.GoToLobby();
            Assert.Single(game.Met, "ComebackGiftDialog");
        });

    /// <summary>Prizes of the same midnight lie in the inbox meanwhile; the end of a race doesn't.</summary>
    [Fact]
    public void The_end_of_an_event_is_told_at_the_first_start_after_it() => PlayedGame.Run(Player, static game =>
    {
        Offer(game, "OpenComebackGift", 3);
        game.Server.Setup.Change(game.Uid,
            static call => Rewards.TellEnd(call, "SkyRace", 1, "SkyRaceEndDialog", "The event is over."));
        game.Restart(days: 1);
        game.Enter();
        Assert.Single(game.Met, "SkyRaceEndDialog");
    });

    /// <summary>It was to come on the way into a machine, but in the morning he only takes the daily bonus.</summary>
    [Fact]
    public void Who_plays_in_the_evening_is_told_then() => PlayedGame.Run(Player, static game =>
    {
        game.Server.Setup.Change(game.Uid,
            static call => Rewards.TellEnd(call, "SkyRace", 1, "SkyRaceEndDialog", "The event is over."));
        game.Restart(days: 0.8);
        game.CloseDialogs();
        game.Restart(days: 0.5);
        game.Enter();
        Assert.Single(game.Met, "SkyRaceEndDialog");
    });

    /// <summary>Each start has other news that goes before them, and he never looks into his inbox.</summary>
    [Fact]
    public void Prizes_that_have_waited_for_days_come_together() => PlayedGame.Run(Player, static game =>
    {
        Offer(game, "OpenMissionPointSettlement", 4);
        for (var start = 0; start < 4; start++, game.CloseDialogs()) game.Restart(days: 2);
        Assert.Contains("BonusKeptDialog", game.Met);
        // Taken in a game that was killed before the server heard of it.
        var coins = game.Coins;
        UserProfile.Instance.IncreaseBalance(1000, AddCoinType.activity,
            new() { ["EventID"] = "OpenMissionPointSettlement3" });
        game.Settle();
        Assert.Equal(coins, game.Server.Setup.Read(game.Uid).Coins);
    });

    /// <summary>That spin's notice, an invitation and the daily bonus have filled each start.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void So_do_those_of_who_always_closes_the_game_on_a_win(int prizes) => PlayedGame.Run(
        Player, game =>
        {
            game.CloseDialogs();
            Offer(game, "OpenComebackGift", prizes);
            game.Met.Clear();
            for (var day = 0; day < 5; day++)
            {
                game.Enter();
                game.SpinUntil(() => game.Machine is { spinning: true, onceSpinWinCoins: > 0 });
                game.Restart(days: 1);
                game.CloseDialogs();
            }
            Assert.Contains(game.Met, static window => window is "ComebackGiftDialog" or "BonusKeptDialog");
        });

    /// <summary>He closes the game before a tournament ends, and its prize goes to the inbox.</summary>
    [Fact]
    public void So_do_those_of_tournaments() => PlayedGame.Run(Player, static game =>
    {
        for (var day = 0; day < 2; day++, game.Restart(days: 1))
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<TournamentEvent>().StateOf(call)!.Points = 1L << 40);
        game.Restart(days: 5);
        Assert.DoesNotContain(game.Server.Setup.Read(game.Uid).Part("events").Keys,
            static id => id.StartsWith("Tournament", StringComparison.Ordinal));
    });

    [Fact]
    public void Old_tournaments_dont_keep_a_prize_from_its_turn() => PlayedGame.Run(Player, static game =>
    {
        Offer(game, "OpenTouramentWinDialog", 5);
        game.Restart(days: 1);
        Offer(game, "OpenComebackGift");
        game.Restart();
        game.Enter();
        game.Spin();
        game.GoToLobby();
        Assert.Contains("ComebackGiftDialog", game.Met);
    });
}
