/*
 * Plays jackpots in the whole game and compares the plates, the win dialog, the player's coins and
 * the server's records. Several tests go through Bring, which has a Scout find spins that lead to
 * the wanted jackpot, replays them, and returns the plate before the last spin with the sum the
 * dialog counted to. Plate reads one level's sum at any time. The shared jackpot is drawn by the
 * server, so its test plays freely until it comes, on a copy of the content that fills the pools
 * fast.
 */
using Game.Account;
using Game.Data;
using Game.Features.Kit;
using Game.Slots.Bonus;
using Game.Slots.Data;
using Support.Machines;

namespace Themes.Tests;

/// <summary>A jackpot is told, counted and booked as what it pays.</summary>
public sealed class JackpotTests
{
    /// <summary>"Jackpots pay twice, up to so many bets!"</summary>
    [Fact]
    public void The_pinball_jackpot_is_paid_again_like_any_other() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["JackpotWins"] }, static game =>
        {
            game.Buy("Shop_99_99");
            Bring(game, "Redavaz100E", "pinball jackpot", BetConfig.GetInstance().GetMaxBetForCurrentLevel());
            var again = DictionaryUtil.GetLongByKey(new PlainEvent("JackpotWins").Buff?.ExtraData, "coins");
            // The second payment stops at 400 bets, with a little room for rounding: at a bet of
            // 1,000 it lies between 399,900 and 401,000.
            Assert.InRange(again / (double)game.Machine.currentBetNumber, 399.9, 401);
        });

    /// <summary>Its dialog counts to all of them.</summary>
    [Theory]
    [InlineData("ZevuravUvo7", "jackpot 5")]
    [InlineData("RazurEdero", "multiplied jackpot")]
    public void A_multiplied_jackpot_is_paid_again_whole(string machine, string title) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["JackpotWins"] }, game =>
        {
            game.Buy("Shop_99_99");
            var (_, told) = Bring(game, machine, title, BetConfig.GetInstance().GetMaxBetForCurrentLevel());
            // The sums must agree to the coin, so a multiplier left out of either one shows here.
            Assert.Equal(told, DictionaryUtil.GetLongByKey(new PlainEvent("JackpotWins").Buff?.ExtraData, "coins"));
        });

    /// <summary>Below its bet a jackpot pays without what has flown into its pool. That stays there.</summary>
    [Theory]
    [InlineData("DuvizerOzozuv", "jackpot 1", 1)]
    [InlineData("ZazevovEredir", "jackpot 1", 1)]
    public void A_pool_that_is_not_paid_stays(string machine, string title, int level) => PlayedGame.Run(
        Seat.Seasoned, game =>
        {
            game.Enter(machine);
            // His own bets have filled it.
            game.Spin(5);
            var (plate, won) = Bring(game, machine, title, BetConfig.GetInstance().GetMinBet(), level);
            // A win equal to the plate would mean that the pool had been paid after all.
            Assert.InRange(won, 1, plate - 1);
            game.Wait(12);
            // The plate may have grown meanwhile, but it may not have fallen.
            Assert.InRange(Plate(game, level), plate, long.MaxValue);
        });

    /// <summary>These pay theirs whole at any bet.</summary>
    [Theory]
    [InlineData("DeravEvez")]
    [InlineData("RodAzuzeZaviz")]
    [InlineData("VuzurevoVavoviri")]
    public void A_pool_that_is_paid_starts_anew(string machine) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter(machine);
        // High bets fill the pool first; Bring then wins it at the lowest bet, which must still
        // empty it.
        BetConfig.GetInstance().MaximumBetting();
        game.Spin(5);
        var (plate, _) = Bring(game, machine, "jackpot 1", BetConfig.GetInstance().GetMinBet(), level: 1);
        game.Wait(12);
        Assert.InRange(Plate(game, 1), 0, plate - 1);
    });

    /// <summary>
    /// This takes the sum a plate is counting towards, not the figure it happens to show on the
    /// way.
    /// </summary>
    static long Plate(PlayedGame game, int level) =>
        ((OnJackpotProcess)game.Machine.machineController.onJackpotProcess!).Plates()[level].target;

    /// <returns>The plate before the spin, and what the jackpot's dialog has counted.</returns>
    static (long Plate, long Won) Bring(PlayedGame game, string machine, string title, long bet, int level = 0)
    {
        game.Enter(machine);
        // The bet is set before the scout looks and again once the machine is reopened, so that
        // both work at the same one.
        BetConfig.GetInstance().FallTo(bet);
        var scout = new Scout(machine, MachineStory.Library.Open(MachineStory.Library.Find(machine)!)!);
        var take = scout.Takes(title).Find(take => take.Title.Split(", ").Contains(title))!;
        game.GoToLobby();
        // The stored state goes in while the machine is closed, so that entering it again starts
        // from there.
        Scout.Fill(SlotServices.Current.Store, take.Stored);
        game.Enter(machine);
        BetConfig.GetInstance().FallTo(bet);
        var (chance, plate, won) = (new Chance(SlotServices.Current), 0L, 0L);
        foreach (var spin in take.Spins)
        {
            // The server's choice of outcome is taken away before each spin, or it could overrule
            // the replayed chance.
            SlotServices.Current.GroupConfig?.Remove("Rtp");
            game.Wait(3);
            // Each spin overwrites this, so the caller gets the plate as it stood before the last
            // one.
            plate = Plate(game, level);
            game.Pick = spin % 12;
            chance.Begin(spin);
            game.StartSpin();
            var ran = true;
            // The callback only watches: it returns false each time, so it never ends the wait
            // early.
            game.FinishSpin(() =>
            {
                var runs = game.Machine.machineController.State != Game.Slots.Runtime.GameState.READY;
                // This happens once each time the machine comes to rest, not at every look while
                // it rests. That is why ran starts as true and keeps the last state.
                if (ran && !runs) chance.Rewind();
                ran = runs;
                // Only the topmost dialog is looked at. Its target is the full sum from the start
                // of the count, and the highest one seen is kept.
                if (game.Dialogs is [.., Game.Slots.Panels.JackpotWinDialog { WinCoins: { } count }])
                    won = Math.Max(won, count.target);
                return false;
            });
        }
        game.Settle();
        return (plate, won);
    }

    /// <summary>Nothing that is bet flows into them, so their cards may promise no more than they pay.</summary>
    [Theory]
    [InlineData("Redavaz100E")]
    [InlineData("DodoVezover")]
    public void The_card_of_a_fixed_jackpot_says_what_it_pays(string machine) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter(machine);
        BetConfig.GetInstance().MaximumBetting();
        // If any part of a bet flowed into the pool, twenty of the highest bets would set the card
        // apart from the plate.
        game.Spin(20);
        game.Wait(12);
        Assert.Equal(Plate(game, 0), JackpotData.Instance.GetJackpotRoomByMachineName(machine)
            .GetServerPoolCoins(BetConfig.GetInstance().Range(false).Most, 0));
    });

    /// <summary>What the tigresses have added stands on the plates until the jackpot's dialog pays it.</summary>
    [Fact]
    public void A_tribute_stays_on_its_plates_until_it_is_paid() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("VuzurevoVavoviri");
        BetConfig.GetInstance().MaximumBetting();
        // No spin is arranged here, so the test plays until a jackpot comes by itself.
        for (var spins = 0; spins < 1500; spins++)
        {
            game.Wait(0.1);
            var (before, seen, at) = (Plate(game, 3), false, 0L);
            game.StartSpin();
            game.FinishSpin(() =>
            {
                // Only the first look at the dialog counts. Later ones could find the plate
                // already paid out.
                if (seen || game.Dialogs is not [.., Game.Slots.Panels.JackpotWinDialog]) return false;
                (seen, at) = (true, Plate(game, 3));
                return false;
            });
            if (!seen) continue;
            Assert.InRange(at, before, long.MaxValue);
            return;
        }
        Assert.Fail("No jackpot has come");
    });

    /// <summary>All players share it, and the server alone draws it. It is a win all the same.</summary>
    [Fact]
    public void A_shared_jackpot_is_one_of_the_machines_biggest_wins()
    {
        var folder = Directory.CreateTempSubdirectory("shared-").FullName;
        try
        {
            var seat = Seat.Seasoned with { Events = ["Trophy"], Options = options => Generous(options, folder) };
            PlayedGame.Run(seat, static game =>
            {
                game.Enter("SugarVolcano");
                // Three wins are needed in which the lines paid something too; a spin with the
                // jackpot alone is checked but not counted.
                BetConfig.GetInstance().MaximumBetting();
                // The lines of the same spin have won a little, too.
                for (var both = 0; both < 3;)
                {
                    var (coins, shared) = (game.Coins, 0L);
                    game.StartSpin();
                    game.FinishSpin(() =>
                    {
                        if (game.Dialogs is [.., Game.Slots.Panels.JackpotWinDialog { WinCoins: { } count }])
                            shared = Math.Max(shared, count.target);
                        return false;
                    });
                    // What free spins win after it counts by itself.
                    if (shared == 0 || game.Machine.freespinTimes > 0) continue;
                    game.Settle();
                    game.Wait(3);
                    // The bet has left the coins already, so it is added back: from 1,000 coins to
                    // 1,500 at a bet of 100 is a win of 600.
                    var won = game.Coins - coins + UserProfile.Instance.currentBetNumber;
                    if (won != shared) both++;
                    Assert.Equal(won, game.Number("BottomBar/Win"));
                    // If the server holds no list, the empty one makes the next check fail.
                    var best = DictionaryUtil.GetListValue(
                        game.Server.Setup.Read(game.Uid).State, "Trophy", "State", "Best", "SugarVolcano") ?? [];
                    Assert.Contains(won, best.Select(static row => DictionaryUtil.GetLongByKey(row as Dict, "Coins")));
                }
            });
        }
        finally
        {
            // The copied content goes even when the test fails.
            Directory.Delete(folder, recursive: true);
        }
    }

    // So much of each bet flows into the pools that they are won soon.
    static Server.ServerOptions Generous(Server.ServerOptions options, string folder)
    {
        // The machines' folder is set by name in the result, so they still come from their own
        // place while the rest is read from the copy.
        var machines = options.MachineFolder;
        foreach (var file in Directory.GetFiles(options.ContentFolder, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(options.ContentFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // The share is found by its exact spelling, so content that writes it with other
            // spaces or another number is copied unchanged.
            File.WriteAllText(copy, File.ReadAllText(file).Replace("\"share\": 0.01,", "\"share\": 30,"));
        }
        return options with { ContentFolder = folder, MachineFolder = machines };
    }
}
