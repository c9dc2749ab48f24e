using Engine.Input;
using Events.WinnerClub;
using Server.Economy;
using Server.Live;

namespace Events.Tests.WinnerClub;

public sealed class WelcomeTests
{
    /// <summary>Automatic spins have earned the card, which runs out in three days.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Who_goes_home_is_welcomed_there_whatever_else_waits_and_comes_in(int prizes) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 60, Events = ["WinnerClub"], Greeted = true, Prepare = Seat.Welcomed,
        }, game =>
    {
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, call =>
        {
            for (var prize = 0; prize < prizes; prize++)
                Rewards.Offer(call, $"Tournament{prize}", "OpenComebackGift", "EnterApp,BackLobby",
                    [Awards.Of("Coins", 1000)]);
        });
        game.Enter();
        game.StartSpin();
        game.Machine.autoRun = true;
        game.Server.Setup.Change(game.Uid, static call =>
        {
            call.Player.Record["winnerClubPoint"] = 4_999L;
            call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1;
        });
        game.Until(WinnerClubManager.IsHaveWinnerClubMemeber);
        game.Wait(20);
        game.Machine.autoRun = false;
        game.FinishSpin();
        game.Input.Click("TopBar/Left/BtnHome");
        game.Meet<WinnerClubWelcomeDialog>();
        Assert.Equal("Lobby", game.Scene);
        game.Click("WinnerClubWelcomeDialog/ContentPanel/BtnAccept");
        game.Meet<WinnerClubMainDialog>();
        game.CloseDialogs();
        Assert.Single(game.Met, nameof(WinnerClubWelcomeDialog));
        Assert.Single(game.Met, nameof(WinnerClubMainDialog));
    });
}
