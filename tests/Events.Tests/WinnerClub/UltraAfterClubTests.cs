using Game.Account;
using Game.Slots.Data;

namespace Events.Tests.WinnerClub;

public sealed class UltraAfterClubTests
{
    /// <summary>The club's ladder may go as far as the player's Ultra Bet, which he hasn't chosen.</summary>
    [Theory]
    [InlineData(145, 11_000_000_000, false, false)]
    [InlineData(300, 60_000_000_000, false, false)]
    [InlineData(145, 12_500_000_000, true, false)]
    [InlineData(100, 6_000_000_000, false, true)]
    [InlineData(300, 60_000_000_000, false, true)]
    public void Who_leaves_a_club_machine_bets_no_more_than_others_offer(int level, long coins, bool formerly,
        bool closes) =>
        PlayedGame.Run(Seat.Seasoned with
        {
            Level = level, Coins = formerly ? 11_000_000_000 : coins, Events = ["WinnerClub"],
        }, game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 5);
            game.Server.Setup.SetCoins(game.Uid, coins);
            game.Restart();
            game.EnterClub();
            var ladder = BetConfig.GetInstance();
            while (UserProfile.Instance.currentBetNumber < ladder.GetMaxBetForCurrentLevel())
                game.Click("BottomBar/BtnMore");
            game.Spin();
            if (closes) game.Restart();
            else game.GoToLobby();
            game.Enter("OrchardRiot");
            Assert.Equal(ladder.GetMaxBetForCurrentLevel(), UserProfile.Instance.currentBetNumber);
        });
}
