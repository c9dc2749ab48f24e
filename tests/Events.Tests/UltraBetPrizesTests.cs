using Events.WinnerClub;
using Server.Events.Missions;
using Server.Features;

namespace Events.Tests;

/// <summary>The Ultra Bet is a 400th of the player's coins: what events pay by bets and levels mustn't double them.</summary>
public sealed class UltraBetPrizesTests
{
    /// <summary>The mine pays 900 average bets.</summary>
    [Fact]
    public void The_diamonds_are_worth_a_share_of_the_players_coins() => PlayedGame.Run(
        Seat.HighRoller with { Events = ["DiamondChallenge"] }, static game =>
        {
            game.Server.Setup.Change(game.Uid, static call =>
                FeatureTable.Get<DiamondChallenge>().StateOf(call)!.Points = 1210);
            game.Enter();
            game.Click("BottomBar/BtnUltraBet");
            game.Spin(60);
            game.Restart();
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
