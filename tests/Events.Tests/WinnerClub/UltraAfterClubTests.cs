/*
 * Guards the player's bet on his way between club machines and an ordinary one. A bet climbed on
 * the club's ladder must come down to the ordinary maximum, while an Ultra Bet chosen in
 * OrchardRiot must outlast a visit to the club. The tests compare the bet in UserProfile with the
 * top of BetConfig's ladder or with the bet noted earlier, after leaving by the lobby or by a
 * restart.
 */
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
            // Only the row with formerly changes the balance here, from 11,000,000,000 to
            // 12,500,000,000 coins; the others set the amount they began with.
            game.Server.Setup.SetCoins(game.Uid, coins);
            game.Restart();
            game.EnterClub();
            // The maximum is asked anew at each use. In the loop it is the club's, and in the last
            // assertion, now in OrchardRiot, the ordinary one.
            var ladder = BetConfig.GetInstance();
            while (UserProfile.Instance.currentBetNumber < ladder.GetMaxBetForCurrentLevel())
                game.Click("BottomBar/BtnMore");
            game.Spin();
            if (closes) game.Restart();
            else game.GoToLobby();
            game.Enter("OrchardRiot");
            Assert.Equal(ladder.GetMaxBetForCurrentLevel(), UserProfile.Instance.currentBetNumber);
        });

    /// <summary>It lies on the club's ladder, between two of its steps, or above it.</summary>
    [Theory]
    [InlineData(11_000_000_000, false)]
    [InlineData(11_000_000_000, true)]
    [InlineData(10_200_000_000, false)]
    [InlineData(20_000_000_000, false)]
    public void Who_came_at_the_Ultra_Bet_goes_on_at_it(long coins, bool closes) => Play(coins, game =>
    {
        game.Enter("OrchardRiot");
        game.Click("BottomBar/BtnUltraBet");
        // Noted before the club is entered, since the current bet may change there.
        var chosen = UserProfile.Instance.currentBetNumber;
        game.GoToLobby();
        game.EnterClub();
        game.Spin();
        if (closes) game.Restart();
        else game.GoToLobby();
        game.Enter("OrchardRiot");
        Assert.Equal(chosen, UserProfile.Instance.currentBetNumber);
    });

    /// <summary>The Ultra Bet goes with the coins: tomorrow's may be the bet that was climbed today.</summary>
    /// <param name="killed">Before a spin at that bet.</param>
    [Theory]
    [InlineData(12_100_000_000, false)]
    [InlineData(9_000_000_000, false)]
    [InlineData(11_500_000_000, true)]
    public void No_later_Ultra_Bet_is_one_that_was_climbed_in_the_club(long coins, bool killed) => Play(coins, game =>
    {
        game.EnterClub();
        var ladder = BetConfig.GetInstance();
        while (UserProfile.Instance.currentBetNumber < ladder.GetMaxBetForCurrentLevel())
            game.Click("BottomBar/BtnMore");
        if (killed) game.Restart(killed: true);
        else game.GoToLobby();
        // The next day starts with the same 11,500,000,000 coins in each row, whether the player
        // climbed the club's ladder with more, with less or with just as many.
        game.Server.Setup.SetCoins(game.Uid, 11_500_000_000);
        game.Restart(1);
        game.Enter("OrchardRiot");
        Assert.Equal(ladder.GetMaxBetForCurrentLevel(), UserProfile.Instance.currentBetNumber);
    });

    /// <summary>
    /// Shared start of the two tests above: level 145 with a membership already loaded by the
    /// restart. The callback has to enter its machines itself.
    /// </summary>
    static void Play(long coins, Action<PlayedGame> play) =>
        PlayedGame.Run(Seat.Seasoned with { Level = 145, Coins = coins, Events = ["WinnerClub"] }, game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 5);
            game.Restart();
            play(game);
        });
}
