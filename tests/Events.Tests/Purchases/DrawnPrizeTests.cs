/*
 * Kills the game at awkward moments around the big win wheel, the stamp card, the lotto and the
 * piggy bank, and checks that a prize already drawn comes back unchanged and is paid a single
 * time. HitBigWin puts a win on the server without playing a machine, Tap presses a button with no
 * frame after it, and AssertPaidOnce restarts twice to look for a missing or second payment.
 * Repeated draws are gathered in a set, which must end with one value.
 */
using Events.CashBack;
using Events.Lotto;
using Game.Account;
using Game.Data;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Stamps;
using Server.Economy;
using Server.Events.CashBack;
using Server.Events.Stamps;
using Server.Features;

namespace Events.Tests.Purchases;

/// <summary>The wheels and the lotto: wherever the game is killed, the first draw stands and is paid once.</summary>
public sealed class DrawnPrizeTests
{
    const string Wheel = nameof(CashBackBigWinWheelMainDialog);
    const long Bet = 10_000, Win = 30 * Bet;

    static Seat With(params string[] events) => Seat.Seasoned with { Level = 40, Events = events };

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_big_win_keeps_its_wheel_and_the_wheel_its_wedge(bool killedAtTheTap) =>
        PlayedGame.Run(With("CashBackBigWinWheel"), game =>
        {
            HitBigWin(game);
            var before = game.Booked();
            var shares = new HashSet<long>();
            // Each run stops the wheel without collecting and is then killed by the next restart,
            // with 0 to 3 days passing. A new draw would most likely add a second share to the
            // set.
            for (var run = 0; run < 4; run++)
            {
                game.Restart(days: run, killed: true);
                game.Meet(Wheel);
                Assert.Equal(Win, game.Number("Prize/Text1"));
                game.Click(Wheel + "/ContentPanel/BtnStop");
                game.Wait(5);
                shares.Add(game.Number("Prize/Sum/Text"));
            }
            // After Tap the game is killed before it runs another frame, so the claim has to
            // survive the kill; Click is the ordinary way.
            if (killedAtTheTap) Tap(game, Wheel + "/ContentPanel/BtnCollect");
            else game.Click(Wheel + "/ContentPanel/BtnCollect");
            AssertPaidOnce(game, before + Assert.Single(shares));
        });

    [Fact]
    public void A_big_win_that_the_game_was_closed_over_brings_one_wheel_for_all_of_it() => PlayedGame.Run(
        With("CashBackBigWinWheel") with { Level = 100 }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "BigWinWheel", 60);
            game.Enter("Zidur20E");
            game.SpinUntil(() => game.Machine.IsInBonusGame);
            // Adds what the outbox still owes to the win on the machine, and must be read before
            // the kill ends both.
            var won = (long)game.Machine.onceSpinWinCoins + BalanceOutbox.Instance.Owed;
            game.Restart(killed: true);
            game.Meet(Wheel);
            Assert.Equal(won, game.Number("Prize/Text1"));
        });

    [Fact]
    public void Only_a_booked_win_spins_the_wheel_and_only_once() => PlayedGame.Run(With("CashBackBigWinWheel"), game =>
    {
        // Without a win on the server there is no wheel to give.
        Assert.Null(Ask());
        HitBigWin(game);
        // The request names 1000 times the win, yet the reply carries the server's own figure of
        // 300,000.
        Assert.Equal(Win, DictionaryUtil.GetLongByKey(Ask(), "bigWinCoin"));
        Assert.Null(Ask());

        Dict? Ask()
        {
            // Stays null until an answer comes. An answer without a BigWinWheel part also gives
            // null, which is how a refusal shows.
            Dict? reply = null;
            new Claim().Send(new() { ["receiveType"] = "BigWinWheel", ["bigWinCoin"] = 1000 * Win },
                taken => reply = taken);
            game.Until(() => reply != null);
            return DictionaryUtil.GetDictionaryValue(reply, "BigWinWheel");
        }
    });

    /// <summary>
    /// The win is divided by the 100 passed last. 1000 gives 10, still within "0-10"; 1001 gives
    /// 10.01 and falls in "10-50"; 5001 gives 50.01, where the 0 means no cap; 99,999 gives 999.99,
    /// beyond the last range, and is uncapped too.
    /// </summary>
    [Theory]
    [InlineData(1000, 0.5f)]
    [InlineData(1001, 0.8f)]
    [InlineData(5001, float.MaxValue)] // a cap of 0
    [InlineData(99_999, float.MaxValue)]
    public void The_size_of_the_win_caps_the_wedge(long win, float cap) =>
        Assert.Equal(cap, BigWinWheel.Cap((Dict)Json.Parse("""{"0-10":0.5,"10-50":0.8,"50-100":0}""")!, win, 100));

    [Fact]
    public void A_full_card_keeps_its_wedge() => PlayedGame.Run(With("Stamps"), game =>
    {
        const string Collect = nameof(StampItCollectDialog);
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Fills all four places, each worth the same 300,000 coins, so that the card is ready
            // for its spin at the next start.
            var card = FeatureTable.Get<StampsEvent>().StateOf(call)!;
            (card.Stamps, card.Coins, card.Seen) = ([0, 1, 0, 0], [Win, Win, Win, Win], 4);
        });
        var (before, prizes) = (game.Booked(), new HashSet<long>());
        for (var run = 0; run < 4; run++)
        {
            game.Restart(killed: true);
            game.Meet<StampItDialog>();
            game.Click("StampItPanel/SpinBtn");
            game.Above(Collect);
            prizes.Add(game.Number(Collect + "/ContentPanel/CoinsText"));
        }
        // The tap's own requests are lost, so the prize can arrive only after the restarts in
        // AssertPaidOnce.
        game.Server.Faults = static path => path.EndsWith("hr") ? Server.Fault.LoseRequest : Server.Fault.None;
        game.Click(Collect + "/ContentPanel/BtnAccept");
        game.Server.Faults = null;
        game.Errors.Forgive("SlotUpdataAsset");
        AssertPaidOnce(game, before + Assert.Single(prizes));
        Assert.Empty(StampCard.Stamps);
    });

    [Theory]
    [InlineData("BtnDraw", 1, 0)]
    [InlineData("BtnDraw", 1, 40)] // the round ends meanwhile
    [InlineData("BtnWinAll", 9, 0)]
    public void The_lotto_keeps_what_its_stars_have_won(string button, int cells, int days) =>
        PlayedGame.Run(With("Lotto"), game =>
        {
            game.Server.Setup.Give(game.Uid, "BrixaLotto", 1000);
            game.Restart();
            game.CloseDialogs();
            // Works out the stars that should be left before drawing: each cell costs DrawPoint.
            var (stars, before) = (BrixaLotto.DrawScore - cells * BrixaLotto.Board.DrawPoint, game.Booked());
            game.Do("OpenBrixaLottoMainDialog");
            game.Click("Ledge/" + button);
            game.Settle();
            var won = BrixaLotto.Won;
            Assert.Equal((cells, stars), (won.Count, BrixaLotto.DrawScore));
            // Only the jackpot cells have a sum known here, so it serves further down as the least
            // that must be paid.
            var jackpots = won.Where(static cell => BrixaLotto.Board.Jackpot(cell) != null)
                .Sum(BrixaLotto.JackpotCoins);

            game.Restart(days, killed: true);
            // Once the round has ended, the kept win comes in a dialog of its own. Otherwise the
            // lotto offers it again, and the game is killed right at the tap.
            if (days > 0) game.Meet("BonusKeptDialog");
            else
            {
                Assert.Equal(won, BrixaLotto.Won);
                // Waits until the win dialog is fully up, because Tap raises the click directly
                // and doesn't wait for anything.
                game.Until(() => game.Dialogs is [.., BrixaLottoWinDialog { MUIDisplayState: UIDisplayState.Normal }]);
                Tap(game, game.Dialogs[^1].Node.Name + "/ContentPanel/BtnAccept");
                game.Restart(killed: true);
            }
            game.CloseDialogs();
            var paid = game.Booked();
            Assert.Empty(BrixaLotto.Won);
            Assert.True(paid >= before + jackpots);
            // A full board of nine raises the level and starts a new pool. One cell gives level 0
            // with 8 left; nine cells give level 1 with 9 left.
            if (days == 0)
                Assert.Equal((stars, cells / 9, 9 - cells % 9),
                    (BrixaLotto.DrawScore, BrixaLotto.Board.Level, BrixaLotto.Pool.Count));
            AssertPaidOnce(game, paid);
        });

    /// <summary>
    /// A lost request never reaches the server, so no cell is won and no stars are spent. With a
    /// lost reply the draw has been made, so one cell is won and paid for.
    /// </summary>
    [Theory]
    [InlineData(Server.Fault.LoseRequest, 0)]
    [InlineData(Server.Fault.LoseReply, 1)]
    public void A_lost_draw_unlocks_the_board_and_costs_only_what_it_has_won(Server.Fault fault, int won) =>
        PlayedGame.Run(With("Lotto"), game =>
        {
            game.CloseDialogs();
            game.Do("OpenBrixaLottoMainDialog");
            var lotto = game.Meet<BrixaLottoMainDialog>();
            var stars = BrixaLotto.DrawScore - won * BrixaLotto.Board.DrawPoint;
            game.Server.Faults = path => path.Contains("receiveReward") ? fault : Server.Fault.None;
            game.Click("Ledge/BtnDraw");
            // The board must leave its drawing state although no good answer has come.
            game.Until(() => !lotto.IsDrawing);
            game.Server.Faults = null;
            game.Errors.Forgive("ReceiveRewardRequest");
            // Drops the game's own view, so the counts below are those the server kept.
            game.Restart(killed: true);
            Assert.Equal((stars, won), (BrixaLotto.DrawScore, BrixaLotto.Won.Count));
        });

    /// <summary>The thanks for the purchase are still to come then too, and lead to the same prize.</summary>
    [Fact]
    public void A_target_that_a_purchase_has_reached_offers_its_prize_once_after_a_kill() => PlayedGame.Run(
        Seat.Seasoned with { AllEvents = true }, static game =>
        {
            game.Click("TopBar/Middle/BtnPiggy/Pig");
            game.Meet("PiggyBankDialog");
            game.Pay("PiggyBankDialog/ContentPanel/NormalPanel/BtnAccept");
            game.Wait(3);
            // Only dialogs met after the kill may count, so an offer seen before it can't satisfy
            // the check at the end.
            game.Met.Clear();
            game.Restart(killed: true);
            game.Wait(2);
            game.CloseDialogs();
            Assert.Single(game.Met, "PiggyChallengeAward1Dialog");
        });

    [Fact]
    public void A_piggy_bank_that_is_booked_after_its_sale_pays_as_it_was_sold() =>
        PlayedGame.Run(With("PiggySale", "PiggyWheel", "Stamps", "StampitTimes"), game =>
        {
            game.Click("BtnPiggy/Pig");
            game.Meet("PiggyBankDialog");
            var (before, shown) = (game.Booked(), game.Number("NormalPanel/CoinsText"));
            game.Click("NormalPanel/BtnAccept");
            game.Meet("LocalStoreDialog");
            // The purchase is confirmed and the game killed at once, so it is booked only after
            // the restart, five days on.
            Tap(game, "LocalStoreDialog/ContentPanel/BtnAccept");
            game.Restart(days: 5, killed: true);
            game.Meet("PurchaseSuccessDialog");
            var paid = game.Booked() - before;
            // The payment must be the shown sum times one of these factors: 1,200,000 paid for
            // 1,000,000 shown gives 1.2. Rounding to two places absorbs odd coins.
            Assert.Contains(Math.Round((double)paid / shown, 2), (double[])[1.1, 1.2, 1.3, 1.4, 1.5, 1.75, 2, 3]);
            Assert.Equal(2, StampCard.Stamps.Count);
        });

    /// <summary>
    /// Hands the server a finished spin that won 30 times its bet. The game itself sees nothing of
    /// it until it asks or restarts.
    /// </summary>
    static void HitBigWin(PlayedGame game)
    {
        game.Server.Setup.Give(game.Uid, "BigWinWheel", 30);
        game.Server.Setup.Change(game.Uid, static call =>
            FeatureTable.Get<BigWinWheel>().OnSpin(call, new Spin("OrchardRiot", Bet, Bet, Win) { Tier = 1 }));
    }

    /// <summary>No frame follows it.</summary>
    static void Tap(PlayedGame game, string button) => game.Find(button).Get<Engine.Controls.Button>()!.Clicked.Raise();

    /// <summary>
    /// The first restart lets a payment still owed come in, and the second would reveal one made
    /// twice. Booked also demands that the game and the server agree.
    /// </summary>
    static void AssertPaidOnce(PlayedGame game, long coins)
    {
        for (var run = 0; run < 2; run++)
        {
            game.Restart(killed: true);
            game.Wait(3);
            game.CloseDialogs();
            Assert.Equal(coins, game.Booked());
        }
    }
}
