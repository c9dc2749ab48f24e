/*
 * Checks that the bet named in the farm's invitation is the lowest one that calls the saucer, on a
 * usual machine and in the club.
 */
using Events.DefendFarm;
using Events.Tests.WinnerClub;
using Events.WinnerClub;
using Game.Account;
using Game.Slots.Data;

namespace Events.Tests.DefendFarm;

public sealed class FarmBetTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_bet_that_the_invitation_names_calls_the_saucer_on_any_machine(bool club) => PlayedGame.Run(
        Seat.Seasoned with { Level = 120, Events = ["DefendFarm", "WinnerClub"] }, game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 1);
            // The game has to start again before it knows of the club given on the server.
            game.Restart();
            game.CloseDialogs();
            game.Do("OpenDialog", new() { ["DialogName"] = "DefendFarmActivityDialog" });
            game.Meet("DefendFarmActivityDialog");
            game.Picture("invitation");
            var named = game.Number("DefendFarmActivityDialog/ContentPanel/Text");
            game.CloseDialogs();
            if (club) game.EnterClub();
            else game.Enter();
            var bets = BetConfig.GetInstance();
            // Where a machine has a lower bet, a spin at that must call nothing before the bet is
            // raised. Where none is lower, this half is left out.
            if (bets.FallTo(named - 1) && UserProfile.Instance.currentBetNumber < named)
            {
                game.Spin();
                Assert.False(DefendFarmManager.Instance.IsDefending);
                bets.RaiseBet(named);
            }
            // Both sides must agree before the spin: the bet in play and the manager's minimum for
            // this machine.
            Assert.Equal((named, named), (UserProfile.Instance.currentBetNumber,
                DefendFarmManager.Instance.GetDefendFarmMinBet()));
            game.Spin();
            Assert.True(DefendFarmManager.Instance.IsDefending);
        });
}
