/*
 * Tests the bet buttons and bet tips for a club member whose Ultra Bet lies within the club's
 * ladder, or whose bet is near the one that counts for the club. The ladder comes from BetConfig,
 * the Ultra Bet from UltraBetManager and the counting bet from WinnerClubManager.customBet, while
 * the bet in force is read from UserProfile. The first test walks the ladder to both ends and then
 * spins through a level-up; the others tap or spin and watch which tip is open.
 */
using Events.WinnerClub;
using Game.Account;
using Game.Slots.Data;
using Game.Slots.Panels;
using Server.Events.WinnerClub;
using Server.Features;

namespace Events.Tests.WinnerClub;

/// <summary>A club machine's ladder may go as far as the player's Ultra Bet, or beyond it.</summary>
public sealed class ClubBetTests
{
    [Theory]
    [InlineData(200, 24_000_000_000)]
    [InlineData(145, 11_000_000_000)]
    [InlineData(700, 360_000_000_000)]
    public void Plus_raises_and_minus_lowers_the_bet_though_the_ladder_passes_the_Ultra_Bet(int level, long coins) =>
        PlayedGame.Run(Seat.Seasoned with { Level = level, Coins = coins, Events = ["WinnerClub"] }, game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 1);
            game.Restart();
            game.CloseDialogs();
            // Both are noted outside the club, to be compared after the level-up inside it.
            var (ultra, counts) = (UltraBetManager.Instance.ultraBet, WinnerClubManager.Instance.customBet);
            game.EnterClub();
            var ladder = BetConfig.GetInstance().Open;
            Assert.InRange(ultra, ladder[0], ladder[^1]);

            while (BetConfig.GetInstance().CanRise()) Step("BottomBar/BtnMore", up: true);
            Assert.Equal(ladder[^1], Bet);
            while (BetConfig.GetInstance().CanFall()) Step("BottomBar/BtnLess", up: false);
            Assert.Equal(ladder[0], Bet);

            // The bet that the lounge names counts here too; a level-up leaves alone what other machines offer.
            game.Server.Setup.Change(game.Uid,
                static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
            // The bet is on the lowest step by now, so this one spin also shows that even the
            // bottom of the ladder reaches the bet that counts.
            game.Spin();
            // A player of level 200 must be at 201 with the Ultra Bet he had at 200.
            Assert.Equal((level + 1, ultra), (UserProfile.Instance.lv, UltraBetManager.Instance.ultraBet));
            Assert.Equal(counts, WinnerClubManager.Instance.customBet);
            Assert.True(Bet >= counts);
            // The server must have counted exactly the one spin above. The assertion runs inside
            // the callback, where the state can be reached.
            game.Server.Setup.Change(game.Uid, static call =>
                Assert.Equal(1, FeatureTable.Get<WinnerClubEvent>().StateOf(call)!.Spins));

            // The comparison is strict, so a button that leaves the bet as it was fails here
            // instead of keeping the loops above running for ever.
            void Step(string button, bool up)
            {
                var before = Bet;
                game.Click(button);
                Assert.True(up ? Bet > before : Bet < before, $"{button} leads from {before} to {Bet}");
            }
        });

    /// <summary>The player taps faster than tips come and go, or a new level asks for more than he bets.</summary>
    [Theory]
    [InlineData("BtnLess,BtnMore,BtnLess,BtnMore", 0)]
    [InlineData("BtnLess,BtnMore,BtnLess", 1)]
    [InlineData("", 1)]
    public void The_last_tip_tells_whether_the_bet_counts(string taps, int tooLow) => PlayedGame.Run(
        Seat.Seasoned with { Level = 27, Events = ["WinnerClub"] }, game =>
        {
            game.Enter();
            // Starts at exactly the bet that counts, so one tap on less is already too low. Less,
            // more, less ends one step below it; a further more leads back.
            BetConfig.GetInstance().UtraBetting(WinnerClubManager.Instance.customBet);
            game.Wait(5);
            foreach (var button in taps.Split(',', StringSplitOptions.RemoveEmptyEntries))
                game.Click("BottomBar/" + button);
            // Without taps the bet stays put and the level-up raises the bet that counts above it.
            if (taps == "")
            {
                game.Server.Setup.Change(game.Uid,
                    static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
                game.Spin();
            }
            Assert.Equal(tooLow > 0, Bet < WinnerClubManager.Instance.customBet);
            var last = "";
            // Returning false lets the watch run its full length. Whenever no tip is open the
            // former name is kept, so at the end it holds the tip that was seen last.
            game.Within(12, () =>
            {
                last = game.Stage.Root.GetAllBelow<WinnerClubBetTip>().Find(static tip => tip.open)?.Node.Name ?? last;
                return false;
            });
            Assert.Equal(tooLow > 0 ? "BetLock" : "BetCounts", last);
        });

    [Fact]
    public void Its_tip_is_gone_when_the_reels_stand() => PlayedGame.Run(
        Seat.Seasoned with { Level = 27, Events = ["WinnerClub"] }, static game =>
        {
            game.Enter();
            var tip = game.Stage.Root.GetAllBelow<BetChangeTip>()[0];
            game.Click("BottomBar/BtnMaxBet");
            // The tip has to be seen open before the spin, or its absence afterwards would prove
            // nothing.
            game.Until(() => tip.open);
            game.StartSpin();
            game.Until(() => !game.Machine.machineController.isSpining());
            Assert.False(tip.open);
        });

    static long Bet => UserProfile.Instance.currentBetNumber;
}
