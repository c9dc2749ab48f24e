using Events.WinnerClub;
using Server.Events.Missions;
using Server.Features;

namespace Events.Tests.Levels;

/// <summary>The Ultra Bet is a 400th of the player's coins: what events pay by bets and levels mustn't double them.</summary>
public sealed class UltraBetPrizeTests
{
    /// <summary>The mine pays 900 average bets.</summary>
    /// <param name="earlier">The average bet that an earlier version has left behind.</param>
    /// <param name="returns">He comes back before the season's end too.</param>
    [Theory]
    [InlineData(0, true)]
    [InlineData(2_250_000_000, true)]
    [InlineData(2_250_000_000, false)]
    public void The_diamonds_are_worth_a_share_of_the_players_coins(long earlier, bool returns) => PlayedGame.Run(
        Seat.HighRoller with { Events = ["DiamondChallenge"] }, game =>
        {
            game.Server.Setup.Change(game.Uid, call =>
            {
                var mine = FeatureTable.Get<DiamondChallenge>().StateOf(call)!;
                mine.Points = 1210;
                if (earlier > 0) call.Player.State["averageBet"] = (double)(mine.Bet = earlier);
            });
            game.Enter();
            game.Click("BottomBar/BtnUltraBet");
            game.Spin(60);
            if (returns) game.Restart();
            var coins = game.Coins;
            game.Restart(days: 15);
            game.Meet("MissionDiamondChallengeAwardDialog");
            game.CloseDialogs();
            Assert.InRange(game.Coins - coins, 1, coins / 10);
        });

    /// <summary>A member reaches a level every few spins, and each level brings a booster.</summary>
    [Fact]
    public void Most_spins_are_without_the_winner_booster() => PlayedGame.Run(Seat.HighRoller with
    {
        Events = ["WinnerClub", "WinnerBooster"],
        Prepare = static (server, uid) => server.Setup.Give(uid, "WinnerClub", 30),
    }, static game =>
    {
        game.Enter();
        game.Click("BottomBar/BtnUltraBet");
        var boosted = 0;
        for (var spin = 0; spin < 60; spin++)
        {
            game.StartSpin();
            if (WinnerBoosterPanel.Booster.Buff != null) boosted++;
            if (!game.FinishSpin(() => game.Dialogs is [.., WinnerBoosterMainDialog])) continue;
            game.Click("WinnerBoosterMainDialog/ContentPanel/BtnAccept");
            game.FinishSpin();
        }
        Assert.InRange(boosted, 0, 30);
    });
}
