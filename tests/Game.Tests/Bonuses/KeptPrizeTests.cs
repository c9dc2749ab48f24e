/*
 * Stops the game at awkward moments, or loses its messages, and checks that a prize is still paid,
 * and only once. The usual path is to earn or buy something, restart as killed, collect it from
 * the dialog for kept prizes, and restart once more to see that nothing is left. Faults on the
 * server decide which requests or replies get lost, and the list of met dialogs shows what was
 * offered. Collect and AssertNoneLeft hold the two common last steps, while Gain compares the
 * balances of game and server.
 */
using Game.Account;
using Game.Actions;
using Game.Bonuses;
using Game.Bonuses.Hourly;
using Game.Bonuses.Welcome;
using Game.Core;
using Game.Shop;
using Game.Slots.Data;
using Game.UI.Wheels;
using Server.Features;
using static Game.Tests.Bonuses.HourlyStory;

namespace Game.Tests.Bonuses;

/// <summary>What is earned or bought stays the player's, whenever the game stops.</summary>
public sealed class KeptPrizeTests
{
    const string Kept = "BonusKeptDialog";

    /// <summary>
    /// A player who is past the greetings, so that the dialogs under test aren't held up by them.
    /// </summary>
    static Seat Known => Seat.Newcomer with
    {
        Greeted = true,
        Prepare = Seat.Welcomed,
    };

    [Fact]
    public void The_daily_chest_waits_for_days_and_is_paid_once()
    {
        using var game = new PlayedGame();
        // Puts the row at its seventh day, on which collecting leads to the chest.
        game.Server.Setup.Change(game.Uid,
            static call => ActivityRecords.Data(call, "DailyBonus")!["dailyBonusDay"] = 7L);
        game.Restart();
        game.Click("BtnDailyBonus");
        game.Click("DailyBonusDialog/Ledge/BtnAccept");
        game.Find("DailyBonusAwardDialog");
        // Killed while the chest's dialog is open and still unpaid, and started again three days
        // later.
        game.Restart(days: 3, killed: true);
        // Read only after the restart and before collecting, so the five gems must come from the
        // kept prize.
        var gems = UserProfile.Instance.gems;
        Assert.Equal(10 * UserProfile.Instance.timelyBonus, Collect(game));
        Assert.Equal(gems + 5, game.Server.Setup.Read(game.Uid).Gems);
        // Asking for the same award again must bring nothing, as the kept prize has already paid
        // it.
        Assert.Equal(0, Gain(game, static () => UserProfile.Instance.IncreaseBalance(0, AddCoinType.dailyAward, null)));
        AssertNoneLeft(game);
    }

    [Fact]
    public void A_bought_prize_that_was_left_comes_before_a_gift_of_the_house()
    {
        using var game = new PlayedGame(Known with { Level = 9 });
        game.Server.Setup.Change(game.Uid, static call => call.Player.Part("presents")["bought"] = call.Now);
        // Stores an unpaid prize of 5 coins directly, as if an earlier game had been left before
        // paying it.
        game.Server.Setup.Change(game.Uid, static call =>
            Server.Bonuses.Unpaid.Keep(call, "Lottery", [Server.Economy.Awards.Of("Coins", 5)], "Your prize"));
        game.Restart(days: 1);
        game.CloseDialogs();
        Assert.Contains(Kept, game.Met);
    }

    [Theory]
    [InlineData("LuckyTimes", 3, "LuckyTimesWinDialog", 1, 1, 5)]
    [InlineData("DoubleLuckyWheel", 1, "DoubleLuckyWheelMainDialog", 0.19, 2, 5)]
    // The thanks for the purchase are still to come then, and lead to nothing that is paid already.
    [InlineData("LuckyTimes", 3, "LuckyTimesWinDialog", 1, 1, 0)]
    [InlineData("DoubleLuckyWheel", 1, "DoubleLuckyWheelMainDialog", 0.19, 2, 0)]
    public void The_bonus_of_a_purchase_outlasts_the_game_and_its_promotion(string name, int packs, string dialog,
        double least, double most, int days)
    {
        using var game = new PlayedGame(Seat.Newcomer with { Level = 38, Events = [name] });
        var bought = 0L;
        // One promotion needs three purchases before it gives its bonus, the other just one. Only
        // the gain of the last is kept, and the bonus is measured by it.
        for (var count = 0; count < packs; count++)
        {
            game.CloseDialogs();
            PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku("Shop_9_99")!);
            bought = Gain(game, () => game.Click("LocalStoreDialog/ContentPanel/BtnAccept"));
        }
        // With 0 days the game is killed before the promotion's dialog has been waited for;
        // otherwise it has been met, and the restart comes five days later.
        if (days > 0) game.Meet(dialog);
        game.Restart(days, killed: true);
        // The promotion's dialog may have been met before the kill. Only what the new game shows
        // matters for the last check.
        game.Met.Clear();
        // The bounds are shares of the last purchase. If that brought 1,000,000, the three packs
        // must give just as much, and the wheels between 190,000 and 2,000,000.
        Assert.InRange(Collect(game), least * bought, most * bought);
        game.CloseDialogs();
        Assert.DoesNotContain(dialog, game.Met);
        AssertNoneLeft(game);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // over a link that has just gone
    public void What_the_lucky_wheels_have_shown_is_paid_once_to_who_leaves_them(bool collects)
    {
        const string accept = "SettlementPanel/ContentPanel/BtnAccept";
        using var game = new PlayedGame(Seat.Newcomer with { Level = 38, Events = ["DoubleLuckyWheel"], Seed = 2 });
        PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku("Shop_9_99")!);
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Meet("DoubleLuckyWheelMainDialog");
        game.Click("DoubleLuckyWheelMainDialog/ContentPanel/BtnAccept");
        game.Find(accept);
        // What both balances must be in the end, taken while the prize is shown and before
        // anything is clicked.
        var due = (game.Coins + game.Number("WInCoins"), UserProfile.Instance.gems + game.Number("GemPanel"));
        if (collects)
        {
            var last = game.Stage;
            // Only requests of the game that runs now are lost. The stage is compared at each
            // request, so those of the restarted game, which has another stage, get through.
            game.Server.Faults = path =>
                path.EndsWith("hr") && game.Stage == last ? Server.Fault.LoseRequest : Server.Fault.None;
            game.Click(accept);
        }
        game.Restart(killed: true);
        game.Errors.Forgive("SlotUpdataAsset");
        game.Meet(Kept);
        game.CloseDialogs();
        var booked = game.Server.Setup.Read(game.Uid);
        // Exact equality on both sides finds a prize that is missing as well as one paid twice,
        // whether or not the player had clicked to collect.
        Assert.Equal((due, due), ((game.Coins, UserProfile.Instance.gems), (booked.Coins, booked.Gems)));
        AssertNoneLeft(game);
    }

    [Theory]
    [InlineData("OpenLotteryGameDialog", "LotteryBonus")]
    [InlineData("OpenMegaWheelGameDialog", nameof(HourlyWheelDialog))]
    public void A_prize_is_drawn_anew_only_when_it_was_paid(string action, string prize)
    {
        using var game = new PlayedGame();
        var drawn = new HashSet<long>();
        // The game is killed each time before the prize is paid, so all five openings must show
        // the same draw, and the set ends with a single value.
        for (var times = 0; times < 5; times++)
        {
            game.Do(action);
            // The lottery keeps its draw in one kind of controller and the wheel in another, so
            // the first that is present is asked.
            drawn.Add(game.Stage.Root.GetAllBelow<BonusController_Long>() is [var draw, ..]
                ? draw.GetTargetWedgeValue()
                : game.Stage.Root.GetAllBelow<WheelController_Long>()[0].GetTargetWedgeValue());
            game.Restart(killed: true);
        }
        Assert.Single(drawn);
        var next = Next();
        // Marks the draw as paid, which must free the next one to come out differently.
        PrizeDraw.Paid(prize);
        Assert.NotEqual(next, Next());

        // Returns the first number that the game's random source gives inside a draw. It stands
        // for the prize, since equal numbers lead to equal draws.
        long Next()
        {
            var chance = 0L;
            PrizeDraw.Make(prize, () => chance = SlotServices.Current.Random.NextInt64());
            return chance;
        }
    }

    /// <summary>The server hasn't heard of it when the player comes back, nor perhaps until he is in the lobby.</summary>
    [Theory]
    [InlineData(5, "WealthWheelGameDialog", "WealthWheelGameAwardDialog/ContentPanel/BtnAccept", false)]
    [InlineData(10, "HourlyWheelDialog", "HourlyWheelDialog/ContentPanel/BtnStop", true)]
    [InlineData(15, "LotteryGameDialog", "CollectBonusDialog/ContentPanel/BtnCollect", false)]
    public void A_free_game_that_was_collected_before_a_crash_is_paid_and_not_offered_again(long day, string dialog,
        string collect, bool fails)
    {
        using var game = new PlayedGame(Known with { Prepare = (server, uid) => server.Setup.Change(uid, call =>
        {
            call.SetGroup("welcome", true);
            // One visit short, so that the restart a day later is the visit that brings the game.
            call.Player.Part("greetings")["visits"] = day - 1;
        }) });
        game.Server.Setup.Change(game.Uid, Seat.FillStart);
        game.Restart(days: 1);
        game.CloseDialogs();
        game.Restart();
        game.Meet(dialog);
        var before = Booked();
        // From here on the collected prize can't reach the server and has to wait in the outbox,
        // which is the state in which the game is killed.
        game.Server.Faults = static path => path.EndsWith("hr") ? Server.Fault.LoseRequest : Server.Fault.None;
        game.Click(dialog + "/ContentPanel/BtnAccept");
        game.Click(collect);
        game.Until(static () => BalanceOutbox.Instance.Waits);
        // Already includes any coins of the prize, though the server hasn't booked them yet. Both
        // sides must come to this sum later.
        var coins = game.Coins;

        // No try of the killed game gets through.
        var last = game.Stage;
        // Where "fails" is true, the new game's requests are lost too while it starts, until the
        // faults are lifted below. Otherwise only the killed game's are.
        game.Server.Faults = path =>
            path.EndsWith("hr") && (fails || game.Stage == last) ? Server.Fault.LoseRequest : Server.Fault.None;
        game.Met.Clear();
        game.Restart(killed: true);
        game.Server.Faults = null;
        game.CloseDialogs();
        // The new game has to send what the old one left; before the outbox is empty the server's
        // balance says nothing.
        game.Until(static () => !BalanceOutbox.Instance.Waits);
        game.Errors.Forgive("SlotUpdataAsset");
        Assert.DoesNotContain(dialog, game.Met);
        Assert.DoesNotContain("OOPSTDialog", game.Met);
        // Gems are compared as well, because the prize needn't be coins. The next line then rules
        // out that coins were paid twice.
        Assert.NotEqual(before, Booked());
        Assert.Equal((coins, coins), (game.Coins, Booked().Coins));

        (long Coins, long Gems) Booked()
        {
            var player = game.Server.Setup.Read(game.Uid);
            return (player.Coins, player.Gems);
        }
    }

    [Fact]
    public void A_gift_whose_amount_a_killed_game_hasnt_heard_is_told_by_the_next()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        var (coins, last) = (game.Coins, game.Stage);
        // The server books the gift, but its reply is lost. The killed game therefore never learns
        // the amount, and the next one has to tell it.
        game.Server.Faults = path =>
            path.EndsWith("hr") && game.Stage == last ? Server.Fault.LoseReply : Server.Fault.None;
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.daily);
        game.Wait(0.5);
        game.Restart(killed: true);
        game.Errors.Forgive("SlotUpdataAsset");
        game.Meet("PlayedOutDialog");
        Assert.True(game.Coins > coins);
        // The text must name the whole difference between the balance before the gift and the one
        // after the restart.
        Assert.Equal(game.Coins - coins, game.Number("PlayedOutDialog/ContentPanel/Text"));
    }

    [Theory]
    [InlineData("OpenLotteryGameDialog", "LotteryBonus")]
    [InlineData("OpenMegaWheelGameDialog", "HourlyBonus")]
    [InlineData("OpenWealthWheelGameDialog", "WealthWheelGame")]
    public void A_free_game_that_cant_open_keeps_nobody_waiting(string type, string table)
    {
        using var game = new PlayedGame();
        game.CloseDialogs();
        // Without its table the dialog can't be built, so the action fails in the middle.
        QMConfig.Instant.Data!.Remove(table);
        var (ended, stage) = (false, game.Stage);
        // Whatever waits for this action goes on only when it completes, so a failed opening has
        // to report its end too.
        QMActionManager.getInstance().CreateQMAction(type, null, null)!.SetOnComplete(() => ended = true).doAction();
        game.CloseDialogs();
        // What the notice of the failure leads to is a new game, in which nothing waits.
        game.Until(() => ended || game.Stage != stage);
        game.Errors.Expect("Dialog");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Coins_that_the_server_refuses_dont_stay_in_the_shown_balance(bool inMachine)
    {
        using var game = new PlayedGame();
        if (inMachine) game.Enter();
        var coins = game.Coins;
        // Slows the server's answers, so that the coins can be on show before the refusal arrives.
        game.Lag = static () => (100, 100);
        game.Do("OpenLotteryGameDialog");
        game.CloseDialogs();
        game.Settle();
        // Both the balance and its label must be back at the old sum, in the lobby as in a
        // machine.
        Assert.Equal((coins, coins), (game.Coins, game.Number("TopBar/Middle/Coins/Text")));
    }

    [Theory]
    [InlineData("DealWheel_2_99")]
    [InlineData("Lottery_4_99")]
    [InlineData("BonusWheel_4_99")]
    public void An_order_that_has_lost_its_result_is_drawn_by_the_server(string sku)
    {
        using var game = new PlayedGame();
        // Bought directly and not from its dialog, so the order brings no drawn prize with it and
        // the server has to make one.
        PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku(sku)!);
        var paid = Gain(game, () => game.Click("LocalStoreDialog/ContentPanel/BtnAccept"));
        Assert.True(paid >= 20 * UserProfile.Instance.timelyBonus);
        AssertNoneLeft(game);
    }

    [Fact]
    public void Reached_tasks_and_chests_of_the_welcome_week_come_after_its_end()
    {
        using var game = PlayWelcomeTasks();
        game.Restart(days: 8);
        // Two hourly bonuses for the tasks, and three for the chest that their hearts reach.
        Assert.Equal(5 * UserProfile.Instance.timelyBonus, Collect(game));
        AssertNoneLeft(game);
    }

    /// <summary>With some spins a day he never opens the week's window.</summary>
    [Fact]
    public void Those_of_the_first_days_come_before_its_end_and_once()
    {
        using var game = PlayWelcomeTasks();
        game.Restart(days: 4);
        Assert.Equal(5 * UserProfile.Instance.timelyBonus, Collect(game));
        // Eight days in all, so the week is over now. What was paid on the fourth must not come
        // again with its end.
        game.Restart(days: 4);
        game.CloseDialogs();
        // The list of met dialogs hasn't been cleared since the first collect, so exactly one
        // entry means that none came later.
        Assert.Single(game.Met, Kept);
    }

    /// <summary>All of the first day; none is collected.</summary>
    static PlayedGame PlayWelcomeTasks()
    {
        // Handed over running; the caller disposes of it.
        var game = new PlayedGame(Known);
        game.CloseDialogs();
        game.Enter();
        // Spins until all tasks of the first day can be collected, but collects none, so their
        // prizes stay owed.
        game.SpinUntil(static () =>
            WelcomeHomeManager.Instance.GetTasksOfDay(0).TrueForAll(static task => task.IsTaskCollect()));
        // A win that is still to be told would come before it, and so would a sale.
        game.GoToLobby();
        game.Server.Setup.SetLevel(game.Uid, 4);
        return game;
    }

    [Fact]
    public void The_gift_for_an_address_is_offered_until_it_is_collected()
    {
        using var game = new PlayedGame(Known);
        game.Server.Setup.Change(game.Uid, static call => call.SetGroup("emailStatus", 1L));
        game.Restart();
        game.Meet("CollectEmailDialog");
        // The gems shown are added before the click, as the dialog is gone after it.
        var gems = UserProfile.Instance.gems + game.Number("CollectEmailDialog/ContentPanel/Gems/Text");
        Assert.Equal(5 * UserProfile.Instance.timelyBonus,
            Gain(game, () => game.Click("CollectEmailDialog/ContentPanel/BtnAccept")));
        Assert.Equal(gems, UserProfile.Instance.gems);
    }

    [Fact]
    public void A_question_comes_until_the_player_has_seen_it()
    {
        using var game = new PlayedGame(Known with { Level = 12 });
        game.Meet("FacebookBindDialog");
        game.CloseDialogs();
        // Forgets that the question was asked, so that the next start has it to ask again.
        game.Server.Setup.Change(game.Uid, static call => call.Player.Part("greetings").Remove("CollectEmail"));
        // This start is given up on the start screen.
        game.Reopen();
        // The start gets no further than the login panel, so the question can't have been seen and
        // must still come afterwards.
        game.Find("LoginPanel/GuestButton");
        game.Restart(killed: true);
        game.Meet("CollectEmailDialog");
        game.CloseDialogs();
        // From here only the last start counts: both questions have been seen by now, and neither
        // may come again.
        game.Met.Clear();
        game.Restart();
        game.CloseDialogs();
        Assert.Empty(game.Met.Intersect(["FacebookBindDialog", "CollectEmailDialog"]));
    }

    [Fact]
    public void Who_leaves_in_the_middle_of_the_guide_has_its_bet_and_first_win_in_the_next_game()
    {
        using var game = new PlayedGame(Seat.Newcomer with { Greeted = true });
        game.Click("WelcomeDialog/ContentPanel/BtnAccept");
        game.Restart(killed: true);
        game.Enter();
        game.Spin();
        Assert.Equal(5000, game.Machine.currentBetNumber);
        // With the guide's bet of 5,000, the first win has to lie between 25,000 and 40,000.
        Assert.InRange(game.Machine.onceSpinWinCoins, 5 * 5000, 8 * 5000);
    }

    /// <summary>
    /// Waits for the dialog of kept prizes, accepts it, and returns the coins it brought. It fails
    /// if the dialog doesn't come.
    /// </summary>
    static long Collect(PlayedGame game)
    {
        game.Meet(Kept);
        return Gain(game, () => game.Click(Kept + "/ContentPanel/BtnAccept"));
    }

    /// <summary>
    /// Starts a new game a day later and closes what comes. The list is cleared first, so a kept
    /// prize that was met earlier doesn't count.
    /// </summary>
    static void AssertNoneLeft(PlayedGame game)
    {
        game.CloseDialogs();
        game.Met.Clear();
        game.Restart(days: 1);
        game.CloseDialogs();
        Assert.DoesNotContain(Kept, game.Met);
    }
}
