/*
 * Brings players to their last coins in ordinary machines and in the club, and checks what comes
 * next: a new level's bonus or a running feature first, then the house's gift, then the shop. Most
 * tests work alike: they set the balance to a known sum on the server and in the game, force a
 * spin that wins nothing and look at the dialogs met. PlayInClub prepares a club machine at its
 * lowest bet, and Hold and WinNothing set up the balance and the result. The balance must be set
 * while no spin runs, and the result before the spin starts.
 */
using Events.Tests.WinnerClub;
using Game.Account;
using Game.Actions;
using Game.Data;
using Game.Slots.Data;

namespace Events.Tests.Coins;

/// <summary>
/// Who has bet his last coins plays what they have won or earned first, and then gets the house's help for where he
/// sits.
/// </summary>
public sealed class OutOfCoinsTests
{
    /// <summary>Its small note still holds those coins when the next spin begins.</summary>
    [Theory]
    [InlineData(7, 0.5, false, false)]
    [InlineData(42, 1, true, false)]
    [InlineData(26, 0, true, true)]
    [InlineData(351, 0.1, false, false)]
    public void Nobody_is_out_of_coins_whom_a_new_level_pays(int level, double pause, bool highest, bool automatic) =>
        PlayedGame.Run(Seat.Newcomer with { Level = level, Coins = 100_000_000 }, game =>
        {
            game.Enter();
            if (highest) game.Click("BottomBar/BtnMaxBet");
            else while (BetConfig.GetInstance().CanFall()) game.Click("BottomBar/BtnLess");
            // Every prepared spin gets exactly this sum, so the bet leaves nothing and the next
            // spin depends on the level's bonus alone.
            var bet = UserProfile.Instance.currentBetNumber;
            // The offer for a thin balance comes once.
            SpinLast(rises: false);
            // This first losing spin uses up the thin-balance offer, which would otherwise be met
            // in the spin that matters.
            game.FinishSpin();
            game.CloseDialogs();
            game.Met.Clear();
            SpinLast(rises: true);
            // Taken while the prepared spin runs, so that a higher count later proves that another
            // has started.
            var spins = UserProfile.Instance.spinCount;
            game.Machine.autoRun = automatic;
            game.Until(() => !game.Machine.spinning);
            // The pauses from 0 to 1 second place the next spin at different moments of the
            // level's note.
            game.Wait(pause);
            if (!automatic) game.Click("BottomBar/BtnSpin");
            // Ends on a new spin or on any dialog, so a wrongly opened shop shows up in the next
            // check and not as a timeout.
            game.Within(6, () => UserProfile.Instance.spinCount > spins || game.Dialogs.Count > 0);
            // Level 7 must have become 8 with no dialog met on the way.
            Assert.Equal((level + 1, ""), (UserProfile.Instance.lv, string.Join(" ", game.Met)));
            Assert.True(game.Machine.spinning);
            // Automatic spins have to end first, or the balance would go on changing while it is
            // compared.
            game.Machine.autoRun = false;
            game.FinishSpin();
            game.CloseDialogs();
            game.Settle();
            // By now the server, the game and the number on the screen must agree, so the bonus
            // was neither lost nor counted twice.
            Assert.Equal((game.Coins, game.Coins),
                (game.Server.Setup.Read(game.Uid).Coins, game.Number("Middle/Coins")));

            void SpinLast(bool rises)
            {
                game.Settle();
                game.Server.Setup.Change(game.Uid, call =>
                {
                    call.Player.Coins = bet;
                    // One point short of the next level, so that this spin's bet is enough to
                    // reach it.
                    if (rises) call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1;
                });
                // The server's balance was changed behind the game's back; the game's own has to
                // follow, and the message makes the display catch up.
                UserProfile.Instance.SetBalance(bet);
                UserProfile.Instance.JustSendMessage();
                WinNothing();
                game.StartSpin();
            }
        });

    /// <summary>Free spins, a bonus, one that the machine leads to slowly, and a respin that may win nothing.</summary>
    [Theory]
    [InlineData("DorideZiz7")]
    [InlineData("DadurOzerar")]
    [InlineData("ZiziDovevu")]
    [InlineData("RizirozOzorIredAzor")]
    public void What_the_last_coins_have_won_comes_before_the_shop(string machine) => PlayedGame.Run(
        Seat.Newcomer with
        {
            Level = 90, Coins = 100_000_000, Seed = 7, Greeted = true,
            Prepare = Seat.Welcomed,
        }, game =>
        {
            game.CloseDialogs();
            game.Enter(machine);
            while (BetConfig.GetInstance().CanFall()) game.Click("BottomBar/BtnLess");
            var (won, helped, broken) = (0, 0, "");
            // Plays until two spins have led to a feature, whatever number of plain spins that
            // takes.
            for (var spins = 0; won < 2; spins++)
            {
                // Keeps a machine that leads to no feature from playing forever.
                Assert.True(spins < 300);
                HoldOneBet(game);
                game.Met.Clear();
                var wins = false;
                game.StartSpin();
                game.FinishSpin(() =>
                {
                    // The machine still owes something while free spins are left, while a bonus or
                    // feature runs, or when the award process has its trs flag set, which covers a
                    // feature that is still to begin.
                    var owes = game.Machine is { leftFreespinTime: > 0 } or { IsInBonusGame: true }
                        or { IsInFeatureGame: true } || game.Machine.machineController.machineData.awardProcess.trs;
                    wins |= owes;
                    // Looks only at the topmost dialog. Findings are gathered and not asserted
                    // here, so one run names each spin that went wrong.
                    if (owes && game.Dialogs is [.., var top] && top.Node.Name is "GiveOutOfCoinsRewardDialog"
                        or "NearlyOutOfCoinsDialog" or "ShopDialog") broken += $"{top.Node.Name} in spin {spins}";
                    // Never true, so the check sees the spin through to its end.
                    return false;
                });
                game.CloseDialogs();
                // The spin began with exactly one bet. If less is left after all dialogs, neither
                // a win nor the house has helped.
                if (game.Coins < UserProfile.Instance.currentBetNumber) broken += $"forgotten after spin {spins}";
                // Only spins without a feature count as helped, because there the gift has to
                // come.
                if (wins) won++;
                else if (game.Met.Contains("GiveOutOfCoinsRewardDialog")) helped++;
            }
            Assert.Equal("", broken);
            // Without a single helped spin the loop would have shown nothing about the gift.
            Assert.NotEqual(0, helped);
        });

    /// <summary>And no help yet today.</summary>
    static void HoldOneBet(PlayedGame game)
    {
        var bet = UserProfile.Instance.currentBetNumber;
        game.Settle();
        // Each spin needs the day's help anew, so its traces go from the server's record here and
        // from the game's event list below. Clearing only one side would leave the other believing
        // that it has been given.
        game.Server.Setup.Change(game.Uid, call =>
        {
            call.Player.Coins = bet;
            call.Player.Part("presents").Clear();
            call.Player.Part("events").Remove("OutOfCoins");
        });
        EventManager.Instance.RemoveServerEventByID("OutOfCoins");
        UserProfile.Instance.SetBalance(bet);
        UserProfile.Instance.JustSendMessage();
    }

    [Fact]
    public void Who_leaves_the_shop_without_coins_plays_on_at_a_bet_for_twenty_spins() => PlayedGame.Run(
        Seat.Newcomer with { Level = 12, Coins = 49_000 }, static game =>
        {
            game.Enter();
            game.Click("BottomBar/BtnMaxBet");
            // The highest bet is beyond 49,000 coins, so this click leads to the shop and not to a
            // spin.
            game.Click("BottomBar/BtnSpin");
            game.Meet("ShopDialog");
            game.CloseDialogs();
            // A twentieth of 49,000 is 2,450, and a bet of 2,000 stays below it: twenty spins cost
            // 40,000.
            Assert.Equal(2_000, UserProfile.Instance.currentBetNumber);
            game.Met.Clear();
            game.StartSpin();
            Assert.DoesNotContain("ShopDialog", game.Met);
        });

    [Fact]
    public void The_house_helps_whom_a_new_level_has_left_below_the_lowest_bet() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 32, Coins = 20_000,
            Prepare = static (server, uid) => server.Setup.Change(uid,
                static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1),
        }, game =>
        {
            game.Enter();
            while (BetConfig.GetInstance().CanFall()) game.Click("BottomBar/BtnLess");
            // Remembered before the spin, because the new level raises the lowest bet.
            var bet = UserProfile.Instance.currentBetNumber;
            game.Spin();
            game.CloseDialogs();
            Assert.Equal(33, UserProfile.Instance.lv);
            // Makes sure of the case under test: the old bet is no longer offered at level 33.
            Assert.True(bet < BetConfig.GetInstance().GetMinBet());
            // Spins without a win until not even the old bet can be paid. The result is forced
            // again before each spin.
            while (game.Coins >= bet)
            {
                WinNothing();
                game.Spin();
                game.CloseDialogs();
            }
            game.Click("BottomBar/BtnSpin");
            game.Meet("GiveMinBetCoinsDialog");
        });

    /// <summary>Its machines have a higher lowest bet.</summary>
    [Theory]
    [InlineData(200, 10)]
    [InlineData(90, 200_000)]
    public void The_next_spin_is_on_the_house_in_the_club_too(int level, long coins) => PlayInClub(level, game =>
    {
        // Both sums are too small for the club's lowest bet at their level, 10 almost empty and
        // 200,000 well filled but still short.
        Hold(game, coins);
        var bet = UserProfile.Instance.currentBetNumber;
        game.Click("BottomBar/BtnSpin");
        game.Meet("GiveMinBetCoinsDialog");
        Assert.Equal(bet, game.Number("GiveMinBetCoinsDialog/ContentPanel/CoinsText"));
        game.Click("GiveMinBetCoinsDialog/ContentPanel/BtnAccept");
        game.CloseDialogs();
        // The gift comes on top of what was left: with 10 coins and a bet of B the player then has
        // 10 + B, on both sides.
        Assert.Equal((coins + bet, coins + bet), (game.Coins, game.Server.Setup.Read(game.Uid).Coins));
        // Proves that the gift really pays for a spin.
        game.Spin();
    });

    [Fact]
    public void The_days_comfort_is_what_it_says_there() => PlayInClub(200, static game =>
    {
        Hold(game, UserProfile.Instance.currentBetNumber);
        WinNothing();
        game.Click("BottomBar/BtnSpin");
        game.Meet("GiveOutOfCoinsRewardDialog");
        // Read before the gift is accepted, so the sum promised in the dialog can be added to it.
        var (coins, gift) = (game.Coins, game.Number("GiveOutOfCoinsRewardDialog/ContentPanel/CoinsText"));
        game.Click("GiveOutOfCoinsRewardDialog/ContentPanel/BtnAccept");
        game.CloseDialogs();
        Assert.Equal((coins + gift, coins + gift), (game.Coins, game.Server.Setup.Read(game.Uid).Coins));
    });

    [Fact]
    public void The_shop_opens_once_after_it_though_the_last_coins_went_in_automatic_spins() => PlayInClub(200,
        static game =>
        {
            game.Click("BottomBar/BtnMaxBet");
            Hold(game, UserProfile.Instance.currentBetNumber);
            WinNothing();
            game.StartSpin();
            // Switched on only after the first spin has started, so the machine itself would begin
            // the next one with an empty balance.
            game.Machine.autoRun = true;
            game.Meet("GiveOutOfCoinsRewardDialog");
            game.Click("GiveOutOfCoinsRewardDialog/ContentPanel/BtnAccept");
            game.Meet("ShopDialog");
            game.CloseDialogs();
            // Time for a shop that wrongly opens again. The list of dialogs met then has to hold
            // it exactly once.
            game.Wait(3);
            Assert.Empty(game.Dialogs);
            Assert.Single(game.Met, "ShopDialog");
        });

    static void PlayInClub(int level, Action<PlayedGame> play) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = level, Events = ["WinnerClub"], Greeted = true,
            Prepare = Seat.Welcomed,
        }, game =>
        {
            game.CloseDialogs();
            game.Server.Setup.Give(game.Uid, "WinnerClub", 5);
            // The club's gift is made on the server, and the restart brings it into the game.
            game.Restart();
            game.CloseDialogs();
            // The bet is lowered after entering, since the club's machines have lowest bets of
            // their own.
            game.EnterClub();
            while (BetConfig.GetInstance().CanFall()) game.Click("BottomBar/BtnLess");
            play(game);
        });

    static void Hold(PlayedGame game, long coins)
    {
        // Lets what is still running finish first, so that it can't change the balance after it is
        // set.
        game.Settle();
        game.Server.Setup.Change(game.Uid, call => call.Player.Coins = coins);
        UserProfile.Instance.SetBalance(coins);
        UserProfile.Instance.JustSendMessage();
    }

    /// <summary>
    /// Forces the result through the group's settings in the game. They have to be loaded, so
    /// callers use it only once they are at a machine.
    /// </summary>
    static void WinNothing() =>
        SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "win0,0", ["Hit"] = true };
}
