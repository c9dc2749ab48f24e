/*
 * Checks what the win promotions gather from spins, up to which limit, and when they pay it. Some
 * tests play real spins, close the game in the middle and compare coins; others hand made-up Spin
 * records to a promotion's OnSpin on the server, which gives exact sums. The client sees such a
 * change only after a BuffRequest or a restart, so one of them comes before Gathered, which reads
 * the client's copy of the buff. Payouts are recognised by their dialogs or by the change in
 * coins.
 */
using Events.Tournaments;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Features.Kit;
using Game.Shop;
using Game.Slots.Data;
using Server.Economy;
using Server.Events.CashBack;
using Server.Events.WinPromotions;
using Server.Features;
using Support.Machines;

namespace Events.Tests.WinPromotions;

public sealed class GatheringTests
{
    /// <summary>The next start pays it, and there it counts as the win that it would have been.</summary>
    [Fact]
    public void A_win_that_the_game_was_closed_over_counts() => PlayedGame.Run(
        Seat.Seasoned with { Level = 100, Events = ["WinAgain", "MegaWinner"] }, static game =>
        {
            game.Enter("Zidur20E");
            // Inside a bonus game a win is still unfinished, which leaves something to pay at the
            // next start.
            game.SpinUntil(() => game.Machine.IsInBonusGame);
            // No win before counts.
            game.Buy("Shop_9_99");
            // Read after the purchase, so that coins from the pack don't count as won.
            var coins = game.Coins;
            game.Restart(killed: true);
            game.CloseDialogs();
            var won = game.Coins - coins;
            Assert.True(won > 0);
            Assert.Equal(won, Gathered("WinAgain", "extraCoins"));
            // The two promotions gather by different rules: this one may hold more than the win
            // itself, but at least the win and at most ten times as much.
            Assert.InRange(Gathered("MegaWinner", "CashCoins"), won, 10 * won);
        });

    [Fact]
    public void Free_spins_that_the_game_was_closed_over_are_one_win() => PlayedGame.Run(
        Seat.Seasoned with { Level = 100, Events = ["WinAgain"] }, static game =>
        {
            game.Enter();
            game.SpinUntil(() => game.Machine.leftFreespinTime > 0);
            // Bought with free spins still to come, so the pack has to count the rest of a run
            // that began before it.
            game.Buy("Shop_9_99");
            var coins = game.Coins;
            game.Restart(killed: true);
            game.CloseDialogs();
            // Had each free spin counted alone, only the best of them would be gathered, and not
            // the whole sum that the restart paid.
            Assert.Equal(game.Coins - coins, Gathered("WinAgain", "extraCoins"));
        });

    /// <summary>Earlier wins don't count, nor those after its hours, however long the promotion runs.</summary>
    [Theory]
    [InlineData("MegaWinner", "OpenMegaWinnerDialog")]
    [InlineData("JackpotWins", "OpenJackpotWinsDialog")]
    public void The_offer_says_for_how_long_a_pack_counts(string key, string action) => PlayedGame.Run(
        Seat.Seasoned with { Events = [key] }, game =>
        {
            game.CloseDialogs();
            game.Do(action, new() { ["isMain"] = true });
            // The text is read before the purchase, as the player sees it when deciding.
            var offer = game.Text("ContentPanel/Text");
            game.CloseDialogs();
            game.Buy("Shop_9_99");
            var left = BuffDataManager.Instance.GetBuffNodeByKeyNotCheck(key)!.GetExpireDateTime() - ServerTime.Now;
            // A little time has passed since the purchase, so the hours left are rounded: 3.99
            // becomes the 4 that the offer names.
            Assert.Contains($"{Math.Round(left.TotalHours)} hours", offer, StringComparison.Ordinal);
        });

    /// <summary>This one is worth 40 bets, and grows a little with each.</summary>
    [Fact]
    public void A_jackpot_of_a_bonus_game_is_paid_again_in_full() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["JackpotWins"] }, static game =>
        {
            const string Machine = "RivoZuvizad";
            game.Buy("Shop_9_99");
            game.Enter(Machine);
            var scout = new Scout(Machine, MachineStory.Library.Open(MachineStory.Library.Find(Machine)!)!);
            // Picks a recorded course of play that ends in a jackpot from a bonus game, so the
            // test needn't spin until chance brings one.
            var take = scout.Takes().Find(static take => take.Title.Contains("bonus jackpot"))!;
            game.GoToLobby();
            // The stored state is put in place from the lobby, because the machine reads it on
            // entering.
            Scout.Fill(SlotServices.Current.Store, take.Stored);
            game.Enter(Machine);
            // Replays the chance of the take's last spin, so that the next spin wins the jackpot.
            new Chance(SlotServices.Current).Begin(take.Spins[^1]);
            game.Spin();
            game.Settle();
            // Dividing by the bet gives the jackpot in bets; the margin of 0.1 leaves room for its
            // growth.
            Assert.InRange(Gathered("JackpotWins", "coins") / (double)game.Machine.currentBetNumber, 40, 40.1);
        });

    [Fact]
    public void A_pack_pays_so_many_bets_of_jackpots_again_and_no_more() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["JackpotWins"] }, game =>
        {
            game.Buy("Shop_0_99");
            // 150 bets' worth, all of which is paid again.
            Win(1000, 150_000);
            // Of this one 50 bets are left.
            Win(2000, 400_000);
            // The pack's 200 bets are used up by now (150 and 50), so this win adds nothing.
            Win(1000, 10_000);
            // 150,000 from the first win and 50 bets of 2000 from the second, which is 100,000.
            Assert.Equal(250_000, Gathered("JackpotWins", "coins"));
            game.CloseDialogs();
            game.Buy("Shop_9_99");
            game.CloseDialogs();
            game.Buy("Shop_0_99");
            // A win of 800 bets, of which the two new packs together cover 700: 700,000 on top of
            // 250,000 makes 950,000.
            Win(1000, 800_000);
            Assert.Equal(950_000, Gathered("JackpotWins", "coins"));

            // Records a jackpot on the server as if a spin had won it, then has the client fetch
            // its buff. The limit is counted in bets, so bet and jackpot are both chosen by the
            // caller.
            void Win(long bet, long jackpot)
            {
                game.Server.Setup.Change(game.Uid, call =>
                {
                    call.Body["jackpotCoins"] = jackpot;
                    FeatureTable.Get<JackpotWinsBuff>().OnSpin(call, new Spin("OrchardRiot", bet, bet, jackpot));
                });
                new BuffRequest().Send();
                game.Wait(1);
            }
        });

    [Fact]
    public void Each_big_win_that_had_no_wheel_gets_its_own() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // The wheels must be granted before the spins, as the wins are counted against what
            // the player already holds.
            Awards.Give(call, [new Dict { ["Type"] = "BigWinWheel", ["Count"] = 600L }]);
            // A paid spin, three free spins and a respin; only the first and the free spins together are big.
            foreach (var (cost, win, tier, free) in new[]
            {
                (1000, 15_000, 1, false), (0, 5000, 0, true), (0, 4000, 0, true), (0, 3000, 1, true),
                (0, 2000, 0, false),
            })
                FeatureTable.Get<BigWinWheel>()
                    .OnSpin(call, new Spin("OrchardRiot", 1000, cost, win) { Tier = tier, InFreeSpins = free });
        });
        game.Restart();
        // Read from the server's saved state, where each wheel is an entry among the events.
        var prizes = DictionaryUtil.GetDictionaryValue(game.Server.Setup.Read(game.Uid).State, "events")!.Values;
        // The free spins make 5000 + 4000 + 3000 = 12,000, and the paid spin 15,000; the respin's
        // 2000 gets no wheel. Entries of other kinds yield 0 and drop out, and sorting makes the
        // order in the dictionary irrelevant.
        Assert.Equal([12_000L, 15_000L], prizes.Select(static prize =>
            DictionaryUtil.GetLongValue((Dict)prize!, 0, "Para", "BigWinWheel", "bigWinCoin"))
            .Where(static win => win > 0).Order());
    });

    /// <summary>With their last spin, or only with its prize.</summary>
    [Theory, InlineData(8000, 2, 25_000), InlineData(4000, 1, 21_000)]
    public void Free_spins_that_are_a_mega_win_together_are_paid_again_together(int second, int last, long sum) =>
        PlayedGame.Run(Seat.Seasoned with { Level = 100, Events = ["MegaWinner"] }, game =>
        {
            game.Buy("Shop_0_99");
            // The paid spin and its respin, 14,000 together, stay below a mega win and are left
            // out. The free spins make 15,000 + 8000 + 2000 = 25,000, with tier 2 reached at the
            // last spin. In the other case they stand at 19,000 with tier 1, and only the prize of
            // 2000 lifts them to 21,000.
            game.Server.Setup.Change(game.Uid, call =>
            {
                // A paid spin, its respin, three free spins, and a prize of the last.
                foreach (var (cost, win, tier, free) in new[]
                {
                    (1000, 9000, 0, false), (0, 5000, 0, false), (0, 15_000, 1, true), (0, second, 0, true),
                    (0, 0, last, true), (0, 2000, 0, true),
                })
                    FeatureTable.Get<MegaWinnerBuff>()
                        .OnSpin(call, new Spin("OrchardRiot", 1000, cost, win) { Tier = tier, InFreeSpins = free });
            });
            new BuffRequest().Send();
            game.Wait(1);
            Assert.Equal(sum, Gathered("MegaWinner", "CashCoins"));
        });

    /// <summary>Its coins come at the end of the promotion, which is days away.</summary>
    [Fact]
    public void When_a_packs_hours_are_over_the_mega_winner_tells_its_coins_and_sells_more() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["MegaWinner"] }, static game =>
        {
            game.Buy("Shop_0_99");
            game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<MegaWinnerBuff>()
                .OnSpin(call, new Spin("OrchardRiot", 1000, 1000, 25_000_000) { Tier = 2 }));
            // Five hours, enough for the small pack to run out while the promotion goes on. The
            // 24.0 matters: 5 / 24 in whole numbers would be 0 days.
            game.Restart(days: 5 / 24.0);
            game.Enter();
            // Without a running pack the pendant shows its locked side, with the coins gathered so
            // far and an offer of more.
            Assert.Equal(("25M", "MORE"), (game.Text("MegaWinner/Lock/Name"), game.Text("MegaWinner/Lock/Get")));
            game.Click("MegaWinner");
            game.Meet("MegaWinnerDialog");
            Assert.Contains("25,000,000 coins are yours", game.Text("MegaWinnerDialog/ContentPanel/Text"));
            game.CloseDialogs();
            game.Buy("Shop_0_99");
            game.CloseDialogs();
            game.Until(() => game.Shows("MegaWinner/UnLock"));
            // The new pack unlocks the pendant again and keeps the 25 million from before.
            Assert.Equal("25M", game.Text("MegaWinner/UnLock/Text"));
        });

    /// <summary>The player was away when his promotion ended.</summary>
    [Fact]
    public void The_next_mega_winner_doesnt_hold_back_the_coins_of_the_last() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["MegaWinner"] }, static game =>
        {
            game.Buy("Shop_0_99");
            game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<MegaWinnerBuff>()
                .OnSpin(call, new Spin("OrchardRiot", 1000, 1000, 25_000_000) { Tier = 2 }));
            // After 28 days the promotion of the purchase has ended and another may be on; the old
            // coins must still be told.
            game.Restart(days: 28);
            game.Meet("MegaWinnerWinDialog");
        });

    [Fact]
    public void A_win_is_paid_again_up_to_what_its_pack_says() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["WinAgain"] }, static game =>
        {
            // The promise is taken from the goods of the pack before it is bought, to be compared
            // with what is really gathered.
            var told = Goods.Of(PaymentManager.GetInstance.getSku("Shop_4_99")!)
                .Find(static goods => goods.Type == "WinAgain")!.InWords();
            game.Buy("Shop_4_99");
            // 1L << 50 is about 1.1 quadrillion coins, far more than the pack covers, so the limit
            // alone decides what is gathered.
            game.Server.Setup.Change(game.Uid, static call =>
                FeatureTable.Get<WinAgainBuff>().OnSpin(call, new Spin("OrchardRiot", 1000, 1000, 1L << 50)));
            new BuffRequest().Send();
            game.Wait(1);
            Assert.Equal($"Win Again up to {Utilities.AbbreviateNumber(Gathered("WinAgain", "extraCoins"))}", told);
        });

    [Fact]
    public void A_payout_that_fell_due_in_a_machine_opens_in_the_lobby_when_the_player_has_left() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["WinAgain"] }, static game =>
        {
            game.Enter();
            // The spin is left unfinished, so the payout falls due while the machine is busy.
            game.StartSpin();
            game.Server.Setup.Change(game.Uid, static call =>
            {
                // A duration of 0 makes the buff due at once, and the 1000 coins set next give it
                // something to pay.
                Awards.Give(call, [Awards.Of("WinAgain", 0)]);
                call.Player.Part("WinAgain")["extraCoins"] = 1000L;
            });
            new BuffRequest().Send();
            game.Wait(1);
            game.Click("TopBar/Left/BtnHome");
            game.Until(() => game.Scene == "Lobby");
            // The dialog has to wait for the lobby and mustn't be lost with the machine.
            game.Meet("WinAgainSettlementDialog");
        });

    /// <summary>A buff runs through its last millisecond, and a frame may lie in that.</summary>
    [Fact]
    public void A_payout_opens_in_the_lobby_when_its_time_has_come() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["WinAgain"] }, static game =>
        {
            game.Server.Setup.Change(game.Uid, static call =>
            {
                Awards.Give(call, [Awards.Of("WinAgain", 1)]);
                call.Player.Part("WinAgain")["extraCoins"] = 1000L;
            });
            new BuffRequest().Send();
            game.Wait(1);
            var end = BuffDataManager.Instance.GetBuffNodeByKey("WinAgain")!.GetExpireDateTime();
            // Stops 9999.5 milliseconds before the end. A frame 9999 milliseconds later then lies
            // half a millisecond before the end, within the buff's last millisecond, where a check
            // for the end could come too early.
            game.Skip(end - SystemTime.Now - TimeSpan.FromMilliseconds(9999.5));
            game.Meet("WinAgainSettlementDialog");
        });

    /// <summary>Each pack sells "your best win of the next hour is paid again, up to the pack's limit".</summary>
    [Fact]
    public void Two_packs_pay_again_twice() => PlayedGame.Run(Seat.Seasoned with
    {
        Events = ["WinAgain"],
    }, static game =>
    {
        game.Buy("Shop_9_99");
        game.CloseDialogs();
        Win(game, 2_000_000);
        game.Buy("Shop_9_99");
        game.CloseDialogs();
        Win(game, 1_000_000);
        var coins = game.Server.Setup.Read(game.Uid).Coins;
        // 2.4 hours later both hours are over and the payouts are due.
        game.Restart(days: 0.1);
        game.CloseDialogs();
        game.Restart();
        game.CloseDialogs();
        // 2,000,000 and 1,000,000, one win for each pack; if the second purchase replaced the
        // first, a part would be missing.
        Assert.Equal(3_000_000, game.Server.Setup.Read(game.Uid).Coins - coins);
    });

    /// <summary>
    /// Hands the win to this one buff, without a spin in a machine, so no other game result blurs
    /// the sum.
    /// </summary>
    static void Win(PlayedGame game, long coins) => game.Server.Setup.Change(game.Uid, call =>
        FeatureTable.Get<WinAgainBuff>().OnSpin(call, new Spin("OrchardRiot", 150_000, 150_000, coins)));

    /// <summary>"MEGA WIN", the game says after them.</summary>
    [Fact]
    public void Free_spins_are_one_win_for_who_pays_to_win_again_and_on_the_boards() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["WinAgain", "Trophy"] }, static game =>
        {
            game.Buy("Shop_9_99");
            var (run, best) = (0L, 0L);
            // Listens to the server's answers and keeps its own count. Requests without a bet and
            // a number aren't spins and are passed over. Free spins add up in run, and any other
            // spin sets it back to 0, while best holds the largest single win.
            game.Server.Setup.OnAnswered = (_, call) =>
            {
                if (!call.Body.ContainsKey("bet") || !call.Body.ContainsKey("number")) return;
                run = call.Flag("isFreespin") ? run + call.Number("number") : 0;
                best = Math.Max(best, call.Number("number"));
            };
            game.Enter();
            // Stops only when a finished run is worth more than any single spin, since otherwise
            // the sum and the best spin couldn't be told apart.
            game.SpinUntil(() => run > best && game.Machine.leftFreespinTime == 0);
            game.FinishSpin();
            Assert.Equal(run, DictionaryUtil.GetLongByKey(new PlainEvent("WinAgain").Buff?.ExtraData, "extraCoins"));
            List<TrophyLeaderboard>? rows = null;
            // The answer comes through the callback, so rows stays null until it has arrived.
            TrophyManager.Fetch("personal", answer => rows = answer);
            game.Until(() => rows != null);
            // The board must rank the run as one win, with the same sum that the buff gathered.
            Assert.Equal(run, rows![0].Who.Points);
        });

    /// <summary>
    /// Reads the client's copy of the buff, so a change made on the server has to reach the client
    /// first. The key of the coins differs from promotion to promotion.
    /// </summary>
    static long Gathered(string promotion, string coins) =>
        DictionaryUtil.GetLongByKey(new PlainEvent(promotion).Buff?.ExtraData, coins);
}
