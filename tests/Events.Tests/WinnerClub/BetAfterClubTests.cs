/*
 * Checks that the bet a player has in an ordinary machine is the same after a visit to a club
 * machine with another ladder. Play seats the player with a level, coins and the club, and hands
 * over a game with its dialogs closed. The tests note a bet in OrchardRiot, go through the club,
 * and then compare it with what BetElsewhere finds there. That helper needs the lobby to start
 * from and ends in it, so it can be called before and after the visit. The bet itself is read from
 * the one UserProfile instance.
 */
using Events.WinnerClub;
using Game.Account;
using Game.Core;
using Game.Lobby;
using Game.Slots.Data;

namespace Events.Tests.WinnerClub;

/// <summary>The club's ladder is another one. What the player bets elsewhere doesn't come from there.</summary>
public sealed class BetAfterClubTests
{
    const string Machines = "WinnerClubMainDialog/ContentPanel/List/Viewport/Content/";

    /// <summary>
    /// Read afresh at each use, so a bet that is to be compared later has to be copied into a local
    /// before the scene changes.
    /// </summary>
    static long Bet => UserProfile.Instance.currentBetNumber;

    /// <param name="coins">The club's highest bet is also the Ultra Bet, or that of tomorrow.</param>
    [Theory]
    [InlineData(145, 11_000_000_000, "leaves")]
    [InlineData(300, 60_000_000_000, "leaves")]
    [InlineData(145, 12_500_000_000, "leaves")]
    [InlineData(145, 9_000_000_000, "leaves")]
    [InlineData(100, 6_000_000_000, "closes")]
    [InlineData(300, 60_000_000_000, "closes")]
    [InlineData(145, 11_500_000_000, "kills")]
    public void A_bet_that_was_climbed_in_the_club_stays_there(int level, long coins, string ends) =>
        Play(level, coins, game =>
        {
            // Taken before the club is entered, since climbing its ladder moves the same
            // currentBetNumber that is read here.
            var before = BetElsewhere(game);
            game.EnterClub();
            var ladder = BetConfig.GetInstance();
            while (Bet < ladder.GetMaxBetForCurrentLevel()) game.Click("BottomBar/BtnMore");
            // Under "kills" no spin follows the climb, so that row covers a top bet that was
            // chosen but not played.
            if (ends != "kills") game.Spin();
            if (ends == "leaves") game.GoToLobby();
            else game.Restart(killed: ends == "kills");
            Assert.Equal(before, BetElsewhere(game));
            // The rows end with the same purse, whatever they began with: 6,000,000,000 grows to
            // 11,500,000,000 and 60,000,000,000 shrinks to it. The bet elsewhere must be unmoved
            // by that and by another restart.
            game.Server.Setup.SetCoins(game.Uid, 11_500_000_000);
            game.Restart(1);
            Assert.Equal(before, BetElsewhere(game));
        });

    [Theory]
    [InlineData(100, 6_000_000_000)]
    [InlineData(145, 11_000_000_000)]
    public void So_does_one_that_was_chosen_on_the_way_in(int level, long coins) => Play(level, coins, static game =>
    {
        var before = BetElsewhere(game);
        game.Click("LobbyWinnerClubBtn");
        game.Meet<WinnerClubMainDialog>();
        game.Click(Machines + "SugarVolcano");
        // The fourth choice is the one that equals the Ultra Bet, which the assertion after
        // loading confirms. If the order of the choices changes, this index has to follow.
        game.Click(game.Meet<CommonJackpotBetSelectDialog>().Node.Find("ContentPanel/Bets")!.Children[3]);
        game.Until(() => game.Scene == "SugarVolcano" && !LoadingDialog.IsLoading);
        Assert.Equal(UltraBetManager.Instance.ultraBet, Bet);
        game.GoToLobby();
        Assert.Equal(before, BetElsewhere(game));
    });

    /// <summary>The club's lowest bet is higher, and may rise with the next level.</summary>
    [Theory]
    [InlineData(40, false)]
    [InlineData(200, false)]
    [InlineData(45, true)]
    [InlineData(199, true)]
    [InlineData(609, true)]
    public void A_small_bet_is_as_small_after_the_club(int level, bool rises) => Play(level, 5_000_000_000, game =>
    {
        game.Enter("OrchardRiot");
        while (BetConfig.GetInstance().CanFall()) game.Click("BottomBar/BtnLess");
        // A new level may also take the lowest bet away.
        for (var steps = 0; steps < 2; steps++) game.Click("BottomBar/BtnMore");
        // The third step from the bottom, as the loop above ends at the lowest bet and two taps go
        // up from there.
        var chosen = Bet;
        game.GoToLobby();
        game.EnterClub();
        // Only the experience changes here. The level itself rises with the spin that follows, so
        // this has to come before it and inside the club.
        if (rises) RiseNow(game);
        game.Spin();
        game.GoToLobby();
        Assert.Equal(chosen, BetElsewhere(game));
    });

    /// <summary>It lies on the club's ladder, between two of its steps, or above it.</summary>
    /// <param name="happens">A level-up opens a step beyond it; a window that was minimised for long starts over.</param>
    [Theory]
    [InlineData(145, 11_000_000_000, "")]
    [InlineData(145, 10_200_000_000, "")]
    [InlineData(145, 20_000_000_000, "")]
    [InlineData(145, 11_000_000_000, "closed")]
    [InlineData(145, 11_000_000_000, "minimised")]
    [InlineData(144, 10_200_000_000, "level")]
    [InlineData(199, 27_000_000_000, "level")]
    public void Who_came_at_the_Ultra_Bet_goes_on_at_it(int level, long coins, string happens) =>
        Play(level, coins, game =>
        {
            game.Enter("OrchardRiot");
            game.Click("BottomBar/BtnUltraBet");
            // The bet after the tap on the Ultra Bet button, copied before the club puts another
            // one in its place.
            var chosen = Bet;
            game.GoToLobby();
            game.EnterClub();
            if (happens == "level") RiseNow(game);
            game.Spin();
            switch (happens)
            {
                case "closed":
                    game.Restart();
                    break;
                case "minimised":
                    // The clock has to jump before the game begins anew, so that the new beginning
                    // sees 40 minutes gone by.
                    game.Stage.Clock.Skip(TimeSpan.FromMinutes(40));
                    game.BeginAnew();
                    break;
                default:
                    game.GoToLobby();
                    break;
            }
            Assert.Equal(chosen, BetElsewhere(game));
        });

    /// <summary>
    /// Leaves the player one point short of what the level table gives for his present level, so
    /// the next spin that earns experience lifts him by one level.
    /// </summary>
    static void RiseNow(PlayedGame game) => game.Server.Setup.Change(game.Uid,
        static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);

    /// <summary>
    /// Not a mere read: it enters OrchardRiot, copies the bet there before leaving, and comes back
    /// to the lobby with the dialogs closed.
    /// </summary>
    static long BetElsewhere(PlayedGame game)
    {
        game.Enter("OrchardRiot");
        var bet = Bet;
        game.GoToLobby();
        game.CloseDialogs();
        return bet;
    }

    static void Play(int level, long coins, Action<PlayedGame> play) =>
        PlayedGame.Run(Seat.Seasoned with { Level = level, Coins = coins, Events = ["WinnerClub"] }, game =>
        {
            // The club is given on the server while the game already runs, so the restart must
            // come after it. Closing the dialogs leaves the lobby free for the clicks of the test.
            game.Server.Setup.Give(game.Uid, "WinnerClub", 5);
            game.Restart();
            game.CloseDialogs();
            play(game);
        });
}
