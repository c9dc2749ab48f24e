/*
 * Breaks off purchases at various points between the store's charge and the thanks, and checks
 * that the next start finishes them. Charge presses the store's button, a restart with killed set
 * ends the run, and the tests then compare three things: the coins booked by the server, the coins
 * in the game and the dialogs met. Game.Met goes on over restarts, so counts of a dialog cover all
 * runs of a test. Where the store itself is late, LateStore keeps the purchase until the test
 * delivers it.
 */
using Game.Core;
using Game.Data;
using Game.Rules;
using Game.Shop;

namespace Events.Tests.Sales;

/// <summary>The store has charged, and the game is killed before the server has booked anything.</summary>
public sealed class ResumedOrderTests
{
    /// <summary>
    /// Waits for the store's dialog, then raises the click on its button directly, so the caller
    /// alone decides how much time passes before the kill.
    /// </summary>
    static void Charge(PlayedGame game) =>
        game.Meet("LocalStoreDialog").Node.Get<Engine.Controls.Button>("ContentPanel/BtnAccept")!.Clicked.Raise();

    [Theory]
    [InlineData("Shop_4_99", "ShopAddMore StoreExtraPrizes", "StoreExtraPrizesMainDialog")]
    [InlineData("BonusWheel_4_99", "", "")]
    [InlineData("DealWheel_2_99", "", "")]
    public void It_shows_what_is_booked_also_when_its_events_are_over(string sku, string events, string then) =>
        PlayedGame.Run(Seat.Seasoned with { Events = events.Split(' ', StringSplitOptions.RemoveEmptyEntries) }, game =>
        {
            var (before, package) = (game.Booked(), PaymentManager.GetInstance.getSku(sku)!);
            // A coin pack brings at least its listed coins. What the others bring isn't known
            // beforehand, so they only have to bring something.
            var least = package.CoinType == nameof(SkuType.CoinPack) ? package.finalCoins : 1;
            PaymentManager.BuyCoins(package);
            Charge(game);
            game.Restart(days: 9, killed: true);
            game.Until(() => GroupConfig.purchases == 1);
            game.Meet("PurchaseSuccessDialog");
            var told = game.Number("Prize/CoinsText");
            Assert.InRange(told, least, long.MaxValue);
            game.CloseDialogs();
            // The dialog's number is checked against the books, so a bonus that is booked but not
            // told, or told but not booked, fails here.
            Assert.Equal(before + told, game.Booked());
            if (then != "") Assert.Contains(then, game.Met);
        });

    [Fact]
    public void It_brings_back_no_sale_that_is_over() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["CocktailTreat"] }, static game =>
        {
            PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku("CocktailTreat_9_99")!);
            Charge(game);
            game.Restart(days: 9, killed: true);
            game.Meet("PurchaseSuccessDialog");
            game.CloseDialogs();
            Assert.DoesNotContain("CocktailTreatActivityDialog", game.Met);
        });

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(15)]
    [InlineData(60)]
    public void A_package_and_its_pick_are_paid_and_told_once_whenever_the_kill_comes(int frames) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["StoreExtraPrizes", "NormalCoupon"] }, game =>
        {
            game.CloseDialogs();
            game.Do("OpenShop");
            // Taken from the shop before paying, as the package's number is out of reach once the
            // game is killed.
            var expected = game.Booked() + game.Number("Credits5/Text");
            game.Click("Credits5/BuyBtn");
            Charge(game);
            // The frames are sixtieths of a second: 15 give a quarter of a second, 0 kills the
            // game right after the charge.
            game.Wait(frames / 60.0);
            // The second start finds the order done. If it were paid or reported again, one of the
            // four values would change.
            for (var start = 0; start < 2; start++)
            {
                game.Restart(killed: true);
                game.CloseDialogs();
                Assert.Equal((1, expected, expected, 1), (GroupConfig.purchases, game.Booked(), game.Coins,
                    Game.Actions.EventManager.Instance.GetServerEvent("EnterApp").Count));
            }
            Assert.Single(game.Met, "PurchaseSuccessDialog");
        });

    [Fact]
    public void It_is_told_also_when_the_server_has_booked_it_and_its_answer_was_lost() => PlayedGame.Run(Seat.Seasoned,
        static game =>
        {
            game.Click("TopBar/Middle/Coins/BtnBuy");
            // The server handles the call and books the purchase, but its reply gets lost, so the
            // game can't know of it.
            game.Server.Faults = static path => path.EndsWith("hr") ? Server.Fault.LoseReply : Server.Fault.None;
            game.Click("Credits5/BuyBtn");
            Charge(game);
            game.Until(() => game.Shows("OOPSTDialog"));
            // Lifted before the dialog is accepted, or the reload would lose its replies too.
            game.Server.Faults = null;
            game.Click("OOPSTDialog/ContentPanel/BtnAccept");
            game.Until(() => game.Scene == "Loading");
            game.EnterLobby();
            game.Meet("PurchaseSuccessDialog");
            game.Errors.Expect("SlotUpdataAsset");
        });

    /// <summary>Its own screen comes first, and only that knows when the player has seen what he got.</summary>
    [Theory]
    [InlineData("OpenPiggyBank", "NormalPanel/BtnAccept", 0.3, true)]
    [InlineData("OpenPiggyBank", "NormalPanel/BtnAccept", 2, false)]
    [InlineData("OpenHatCarnivalMainDialog", "Unlock/BtnBuy", 1, true)]
    public void What_its_own_screen_has_not_shown_is_told_at_the_next_start(string screen, string button,
        double seconds, bool isTold) => PlayedGame.Run(Seat.Seasoned with { Events = ["HatCarnival"] }, game =>
        {
            game.CloseDialogs();
            game.Do(screen);
            game.Click(button);
            // Read before the charge, as the booking may come during the wait.
            var before = game.Booked();
            Charge(game);
            game.Wait(seconds);
            // Two starts, so that a purchase told once isn't told again, and one that its screen
            // has shown isn't told at all.
            for (var start = 0; start < 2; start++)
            {
                game.Restart(killed: true);
                game.CloseDialogs();
            }
            Assert.Equal((isTold ? 1 : 0, game.Coins), (game.Met.Count("PurchaseSuccessDialog".Equals), game.Booked()));
            Assert.True(game.Coins > before);
        });

    /// <summary>More than the package lists, which holds while its offer stands.</summary>
    [Fact]
    public void The_next_start_tells_the_gems_that_a_levels_bundle_has_brought() => PlayedGame.Run(Seat.Seasoned,
        static game =>
    {
        game.Receive("OpenLevelBundleDialog", "{'Level':'100','Sku':'LevelBundle_4_99','Multiplier':2}");
        // Read from the open offer, since its multiplier comes with the message and not from the
        // package. The next start has to show the same text.
        var gems = game.Text("LevelBundleDialog/ContentPanel/Unit/Text");
        game.Pay("LevelBundleDialog/ContentPanel/BtnAccept");
        game.Restart(killed: true);
        var told = game.Meet("PurchaseSuccessDialog").Node.GetAllBelow<Engine.Graphics.Label>(hidden: false);
        Assert.Contains(told, label => label.Text == gems);
    });

    /// <summary>Its answer may still be on the way, also while the next game greets the player.</summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(600, 0, 2)]
    [InlineData(600, 900, 2)]
    public void The_next_start_tells_a_package_and_its_extra_spin(int answer, int later, int dialogs) => PlayedGame.Run(
        Seat.Newcomer with { Level = 5, Events = ["ExtraSpinSale"] }, game =>
        {
            var before = game.Booked();
            game.Click("TopBar/Middle/Coins/BtnBuy");
            game.Pay("Credits4/BuyBtn");
            game.Meet("ExtraSpinDialog");
            game.Click("Offer/BtnAccept");
            game.Meet("LocalStoreDialog");
            var first = game.Booked();
            game.Lag = () => (0, answer);
            Charge(game);
            // Waits for the server's booking, not for the answer, which is still held back in the
            // cases with 600. The kill then hits a spin that is booked but unknown to the game.
            game.Until(() => game.Booked() > first);
            game.Wait(0.5);
            game.Lag = () => (0, later);
            game.Restart(killed: true);
            var told = 0L;
            // With one dialog it must tell both sums together, with two each tells a part. Only
            // their sum is compared with the books.
            for (; dialogs > 0; dialogs--)
            {
                var shown = game.Meet("PurchaseSuccessDialog");
                told += game.Number("Prize/CoinsText");
                game.Click("PurchaseSuccessDialog/ContentPanel/BtnAccept");
                // Without this wait, the next Meet could find the dialog that is just closing and
                // count its coins twice.
                game.Until(() => !game.Dialogs.Contains(shown));
            }
            Assert.Equal(game.Booked() - before, told);
        });

    /// <summary>
    /// It belongs to the third purchase, whose coins come once more. Its game ends, or its answer comes when the player
    /// has gone on.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_extra_spin_is_no_lucky_purchase(bool isLate) => PlayedGame.Run(
        Seat.Newcomer with { Level = 38, Events = ["LuckyTimes"] }, game =>
        {
            for (var i = 0; i < 2; i++) game.Buy("Shop_9_99");
            game.CloseDialogs();
            var before = game.Booked();
            game.Click("TopBar/Middle/Coins/BtnBuy");
            game.Pay("Credits4/BuyBtn");
            game.Meet("ExtraSpinDialog");
            // The package's own coins are known here, before the spin is paid; the spin's are
            // added up from the server's replies below.
            var (first, spun) = (game.Booked() - before, 0L);
            // Replies without an extra spin add 0, so the hook can listen to every call.
            game.Server.Setup.OnAnswered = (_, call) =>
                spun += DictionaryUtil.GetLongValue(call.Reply, 0, "ExtraSpin", "coins");
            game.Click("Offer/BtnAccept");
            game.Meet("LocalStoreDialog");
            if (isLate) game.Lag = static () => (0, 700);
            Charge(game);
            if (isLate)
            {
                // The player closes what is open and goes on while the answer is still out; the
                // second wait lets it arrive.
                game.Wait(11);
                game.CloseDialogs();
                game.Wait(10);
            }
            else game.Restart(killed: true);
            game.CloseDialogs();
            // When the game lives on, the win has its own dialog. After a kill, the kept bonus is
            // told instead.
            Assert.Equal(isLate ? 1 : 0, game.Met.Count("LuckyTimesWinDialog".Equals));
            Assert.Equal(isLate ? 0 : 1, game.Met.Count("BonusKeptDialog".Equals));
            // The lucky purchase doubles the package and not the spin: a package of 1,000 and a
            // spin of 2,500 have to add 4,500, not 7,000.
            Assert.Equal((before + 2 * first + spun, game.Booked()), (game.Booked(), game.Coins));
        });

    /// <summary>The sale that adds them is over when the package comes, or has only begun.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Gems_come_with_the_package_that_was_sold_with_them(bool isSold) => PlayedGame.Run(
        Seat.Seasoned with { Events = isSold ? ["OrvelDaySale"] : [] }, game =>
        {
            game.CloseDialogs();
            game.Do("OpenShop");
            // The store charges here but doesn't deliver, so the package is ordered under one
            // state of the sale and delivered under the other.
            var late = LateStore.Hold(game, "Credits2/BuyBtn");
            if (!isSold) game.Server.Setup.StartEvent("OrvelDaySale");
            // Five days take the game past the sale; without days the restart only lets the game
            // see the sale that has just begun.
            game.Restart(days: isSold ? 5 : 0);
            LateStore.Deliver(game, late);
            // The counter is read while the thanks are still open and hasn't taken in the new gems
            // yet. The difference to the server's number is therefore what the package has
            // brought.
            var before = game.Number("TopBar/Middle/Gems");
            var told = game.Meet("PurchaseSuccessDialog").Node.GetAllBelow<Engine.Graphics.Label>(hidden: false)
                .Select(static label => label.Text).ToList();
            var gems = game.Server.Setup.Read(game.Uid).Gems - before;
            Assert.Equal(isSold, gems > 0);
            // The number stands in the label just before "Gems". If that word is missing, IndexOf
            // gives -1, the position becomes -2, and ElementAtOrDefault returns null as expected.
            Assert.Equal(isSold ? $"{gems}" : null, told.ElementAtOrDefault(told.IndexOf("Gems") - 1));
            game.Click("PurchaseSuccessDialog/ContentPanel/BtnAccept");
            game.Wait(3);
            Assert.Equal(before + gems, game.Number("TopBar/Middle/Gems"));
        });

    /// <summary>The store hasn't told the game of the charge, or the game hasn't reached the server with it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_that_nobody_can_pick_any_more_is_drawn_at_the_next_start(bool isSent) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["PickBonus"] }, game =>
        {
            game.CloseDialogs();
            game.Do("OpenDialog", new() { ["DialogName"] = "PickBonusOfferDialog" });
            game.Click("PickBonusOfferDialog/ContentPanel/BtnAccept");
            game.Meet("LocalStoreDialog");
            // The stage of this run is kept so that requests fail in it alone; the next run has
            // another stage and gets through.
            var (before, last) = (game.Booked(), game.Stage);
            game.Server.Faults = path =>
                path.EndsWith("hr") && game.Stage == last ? Server.Fault.LoseRequest : Server.Fault.None;
            Charge(game);
            if (isSent) game.Wait(0.5);
            game.Restart(killed: true);
            game.Meet("PurchaseSuccessDialog");
            // The package's coins only, read before the card is drawn.
            var bought = game.Booked() - before;
            game.Meet("PickBonusLeftDialog");
            game.CloseDialogs();
            game.Settle();
            // The bounds include the package: if it brought 1,000, the card must add between 50
            // and 1,000.
            Assert.InRange(game.Booked() - before, bought * 1.05, 2 * bought);
            // A further start must not draw the card again.
            game.Restart();
            game.CloseDialogs();
            Assert.Single(game.Met, "PickBonusLeftDialog");
            // Forgiven and not expected, as the error needn't turn up in both cases.
            game.Errors.Forgive("SlotUpdataAsset");
        });

    [Fact]
    public void Each_of_two_purchases_is_told_once_however_often_the_game_is_killed() => PlayedGame.Run(Seat.Seasoned,
        static game =>
        {
            game.CloseDialogs();
            game.Do("OpenPiggyBank");
            // The same package stands here twice, so a record kept by package name alone would
            // tell one purchase too few.
            string[] packages = ["Shop_4_99", "Shop_9_99", "Shop_9_99"];
            foreach (var package in packages)
            {
                var bought = GroupConfig.purchases;
                PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku(package)!);
                Charge(game);
                game.Until(() => GroupConfig.purchases > bought);
            }
            // With the piggy bank open none of the three is told in this run, which leaves all of
            // them to the next starts.
            Assert.DoesNotContain("PurchaseSuccessDialog", game.Met);
            // Each start tells just one more purchase, so three starts are needed; the fourth,
            // below, must add none.
            for (var told = 1; told <= packages.Length; told++)
            {
                game.Restart(killed: true);
                game.Meet("PurchaseSuccessDialog");
                game.Wait(0.5);
                Assert.Equal(told, game.Met.Count("PurchaseSuccessDialog".Equals));
            }
            game.Restart(killed: true);
            game.CloseDialogs();
            Assert.Equal(packages.Length, game.Met.Count("PurchaseSuccessDialog".Equals));
        });

    [Fact]
    public void A_store_that_has_kept_a_booked_purchase_sells_the_same_again() => PlayedGame.Run(
        Seat.Seasoned, static game =>
    {
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Click("Credits5/BuyBtn");
        Charge(game);
        // Copied while the charge is still on the store's list, and written back after the
        // booking, as if the store had never let go of it.
        var kept = SharedPrefs.LoadDecrypt<List<StorePurchase>>("LocalStore");
        game.CloseDialogs();
        SharedPrefs.SetEncrypt("LocalStore", kept);
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Click("Credits5/BuyBtn");
        // This click meets the purchase that was kept. It may not leave the player waiting, and
        // the next click has to reach the store again.
        game.Wait(1);
        Assert.False(game.Shows("WaitingDailog"));
        game.Click("Credits5/BuyBtn");
        Charge(game);
        game.Until(static () => GroupConfig.purchases == 2);
    });

    [Fact]
    public void Every_package_of_every_event_is_booked_once_after_its_round() => PlayedGame.Run(
        Seat.Seasoned with { AllEvents = true }, static game =>
        {
            var (store, names) = (new LateStore(), PaymentManager.GetInstance.Skus.Keys.ToList());
            // Narrows the names to packages that the server knows and ties to an event, one for
            // each pair of event and coin type. Names it doesn't know give null and drop out in
            // the pattern.
            game.Server.Setup.Change(game.Uid, call => names = [.. names.Select(call.World.Products.Find)
                .Where(static product => product is { Event.Length: > 0 })
                .DistinctBy(static product => (product!.Event, product.CoinType))
                    .Select(static product => product!.Sku)]);
            game.CloseDialogs();
            game.Stage.SetService<IStore>(store);
            foreach (var (i, name) in names.Index())
            {
                PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku(name)!);
                // Buys one after the other, so that the charge at position i belongs to names[i];
                // the deliveries below rely on that.
                game.Until(() => store.Charged.Count > i);
            }
            Assert.NotEmpty(names);

            // The events are stopped only when all packages are charged, so each delivery comes
            // after its round.
            foreach (var key in game.Server.Setup.Events) game.Server.Setup.StopEvent(key);
            game.Restart(days: 1, killed: true);
            game.CloseDialogs();
            foreach (var (i, purchase) in store.Charged.Index())
            {
                // Cleared for each purchase, or the dialog of an earlier one would pass the check
                // for this one.
                game.Met.Clear();
                StoreListener.GetInstance().ProcessPurchase(purchase);
                // Purchase i raises the count to i + 1, so a booking that is missing stops the
                // test at its own package.
                game.Until(() => GroupConfig.purchases > i, what: names[i] + " is booked");
                game.CloseDialogs();
                Assert.True(game.Met.Exists(static met => met.EndsWith("SuccessDialog", StringComparison.Ordinal)),
                    names[i] + " isn't shown");
            }
            // A last start shows whether anything is booked again: the count must still be that of
            // the packages.
            game.Restart(killed: true);
            game.CloseDialogs();
            Assert.Equal((names.Count, game.Booked()), (GroupConfig.purchases, game.Coins));
        });
}
