/*
 * Holds orders back with LateStore.Hold, changes the world around them, and delivers them with
 * LateStore.Deliver, whose result is compared with the coins shown at the sale. Between the two
 * steps a test ends the promotion by restarting days later, buys something else, or changes rules,
 * VIP level or the saved file. An order must be held while its offer is on screen, because its
 * terms are fixed there. Bonuses that need the player's choice are checked through the dialogs
 * that later offer them.
 */
using Game.Data;
using Game.Stamps;
using Server.Events.CoinBoosterDeals;
using Server.Events.HatCarnival;
using Server.Features;

namespace Events.Tests.Sales;

/// <summary>An order keeps what it was sold with, whatever the player orders or buys before it is delivered.</summary>
public sealed class LateOrderTests
{
    [Fact]
    public void A_piggy_bank_keeps_its_sale_wheel_and_stamps() => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["PiggySale", "PiggyWheel", "Stamps", "StampitTimes"] }, game =>
        {
            var (late, shown) = Order();
            game.Restart(days: 5);
            // A second order under the later terms, still undelivered, must not replace what the
            // first was sold with.
            Order();
            // Delivery over shown gives the wheel's factor: 1,500,000 for 1,000,000 is 1.5.
            // Rounding removes the fraction lost to whole coins.
            Assert.Contains(Math.Round((double)LateStore.Deliver(game, late) / shown, 2),
                (double[])[1.1, 1.2, 1.3, 1.4, 1.5, 1.75, 2, 3]);
            // One delivered order brings two stamps, as it was sold while stamps counted double.
            Assert.Equal(2, StampCard.Stamps.Count);

            (Game.Shop.StorePurchase, long) Order()
            {
                game.CloseDialogs();
                game.Do("OpenPiggyBank");
                game.Meet("PiggyBankDialog");
                return (LateStore.Hold(game, "NormalPanel/BtnAccept"), game.Number("NormalPanel/CoinsText"));
            }
        });

    /// <summary>They come together, while the player looks at the card.</summary>
    [Fact]
    public void The_stamps_of_two_orders_are_shown_once_and_on_one_card_at_a_time() => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["Stamps"] }, game =>
        {
            var late = new[] { "Credits5/BuyBtn", "Credits6/BuyBtn" }.Select(package =>
            {
                game.CloseDialogs();
                game.Do("OpenShop");
                game.Meet("ShopDialog");
                // Select is lazy. The ToList after it makes both orders exist before the card is
                // opened.
                return LateStore.Hold(game, package);
            }).ToList();
            game.Click("StampItPanel");
            game.Meet<StampItDialog>();
            late.ForEach(Game.Shop.StoreListener.GetInstance().ProcessPurchase);
            // Forgets the card that the player opened himself, so that only the one showing the
            // new stamps is counted.
            game.Met.Clear();
            // Stepping by hand checks the dialogs at every step, so even a brief overlap of two
            // cards is caught.
            for (var end = game.Stage.Clock.Time + 40; game.Stage.Clock.Time < end; game.Step())
            {
                game.Answer();
                Assert.InRange(game.Dialogs.Count(static dialog => dialog is StampItDialog), 0, 1);
            }
            Assert.Single(game.Met, nameof(StampItDialog));
            Assert.Equal(2, StampCard.Stamps.Count);
        });

    /// <summary>The sale ends before or after the player has made up his mind.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void An_extra_spin_keeps_its_package_and_its_sale(int days) => PlayedGame.Run(
        Seat.Newcomer with { Level = 5, Events = ["ExtraSpinSale"] }, game =>
        {
            game.CloseDialogs();
            game.Do("OpenShop");
            game.Meet("ShopDialog");
            var first = game.Number("Credits4/Text");
            game.Pay("Credits4/BuyBtn");
            game.Meet("ExtraSpinDialog");
            game.Skip(days);
            var late = LateStore.Hold(game, "Offer/BtnAccept");
            game.Restart(days: 5);
            game.CloseDialogs();
            // Another purchase in between, so the held spin can't simply multiply the latest
            // package.
            game.Buy("Shop_0_99");
            // Only the best line can be drawn.
            game.Server.Setup.Change(game.Uid, static call =>
                call.World.Content.Rules("ExtraSpinSale")["weights"] = Json.Parse("[0,0,0,0,0,0,1]"));
            // The best line makes 20 times the package, which was delivered at its own purchase.
            // For 1,000 coins, the spin still owes 19,000.
            Assert.Equal(19 * first, LateStore.Deliver(game, late));
        });

    [Fact]
    public void A_deal_spin_is_worth_what_it_was_sold_as() => PlayedGame.Run(
        Seat.Newcomer with { Level = 5, Events = ["DealWheelSale"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "PowerWheel", 60);
            // The wheel's power was given on the server, and the restart brings it into the game
            // before the sale.
            game.Restart();
            game.CloseDialogs();
            game.Do("OpenDialog", new() { ["DialogName"] = "DealWheelDialog" });
            game.Meet("DealWheelDialog");
            Assert.Equal("Every wedge is worth X60", game.Text("Prize/Text"));
            var late = LateStore.Hold(game, "DealWheelDialog/ContentPanel/BtnBuy");
            game.Restart(days: 5);
            game.CloseDialogs();
            // One wedge is left, worth an hourly bonus.
            game.Server.Setup.Change(game.Uid, static call =>
                call.World.Content.Section("HourlyBonus")["WheelData_Black1"] =
                    Json.Parse("""[{"Value": 1, "Weight": 1}]"""));
            // The wedge has the value 1 and the order was sold at X60: an hourly bonus of 500 must
            // become 30,000.
            Assert.Equal(60 * Game.Account.UserProfile.Instance.timelyBonus, LateStore.Deliver(game, late));
        });

    [Fact]
    public void A_bonus_wheel_multiplies_the_win_that_it_was_sold_for() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["BonusWheel"] }, static game =>
        {
            game.Enter();
            game.Click("BottomBar/BtnMaxBet");
            game.SpinUntil(() => game.Met.Contains("BonusWheelMainDialog"));
            game.Meet("BonusWheelMainDialog");
            var (win, late) = (game.Number("Prize/Amount/Text"), LateStore.Hold(game, "ContentPanel/BtnAccept"));
            game.Restart(days: 5);
            // The wheel's factor is drawn at random, so only a whole multiple can be asked for:
            // 6,000 for a win of 2,000 leaves 0.
            Assert.Equal(0, LateStore.Deliver(game, late) % win);
        });

    [Theory]
    [InlineData("PiggyChallenge", 0)]
    [InlineData("LuckyTimes", 2)]
    [InlineData("DoubleLuckyWheel", 0)]
    public void What_a_promotion_adds_comes_once_after_its_round(string promotion, int earlier) => PlayedGame.Run(
        Seat.Newcomer with { Level = 38, Events = [promotion] }, game =>
        {
            const string Kept = "BonusKeptDialog";
            // LuckyTimes needs two purchases before the one that is held. The other promotions
            // need none.
            for (var i = 0; i < earlier; i++) game.Buy("Shop_9_99");
            game.CloseDialogs();
            var piggy = promotion == "PiggyChallenge";
            game.Do(piggy ? "OpenPiggyBank" : "OpenShop");
            game.Meet(piggy ? "PiggyBankDialog" : "ShopDialog");
            var late = LateStore.Hold(game, piggy ? "NormalPanel/BtnAccept" : "Credits4/BuyBtn");
            game.Restart(days: 5);
            LateStore.Deliver(game, late);
            game.CloseDialogs();
            // Read after the delivery, so that only the kept bonus can raise the balance from
            // here.
            var before = game.Booked();
            // The second restart shows that the bonus, once given, does not come back.
            for (var run = 0; run < 2; run++)
            {
                game.Restart();
                game.CloseDialogs();
            }
            Assert.Single(game.Met, Kept);
            Assert.True(game.Booked() > before);
        });

    [Theory]
    [InlineData("HatCarnival", "HatCarnivalMainDialog", "Unlock/BtnBuy", "HatCarnivalEndDialog")]
    [InlineData("PickBonus", "PickBonusOfferDialog", "ContentPanel/BtnAccept", "PickBonusLeftDialog")]
    public void What_the_player_was_to_choose_or_collect_is_offered_after_the_round(
        string sale, string dialog, string button, string prize) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = [sale] }, game =>
        {
            game.Server.Setup.Change(game.Uid, static call =>
            {
                // The pattern skips players without a carnival, so the same setup serves the
                // PickBonus row.
                if (FeatureTable.Get<HatCarnivalEvent>().StateOf(call) is { } carnival) carnival.Hats = 20;
            });
            game.Restart();
            game.CloseDialogs();
            game.Do("OpenDialog", new() { ["DialogName"] = dialog });
            game.Meet(dialog);
            var late = LateStore.Hold(game, button);
            game.Restart(days: 8);
            game.CloseDialogs();
            // The round's end may already have shown this dialog, so the check asks for one more
            // than before.
            var offered = game.Met.Count(name => name == prize);
            LateStore.Deliver(game, late);
            game.Restart(days: 1);
            // Read before the dialogs are closed, since closing them is what collects the prize.
            var before = game.Booked();
            game.CloseDialogs();
            game.Settle();
            Assert.Equal(offered + 1, game.Met.Count(name => name == prize));
            Assert.True(game.Booked() > before);
        });

    [Fact]
    public void A_deal_keeps_the_VIP_level_that_it_was_sold_at() => PlayedGame.Run(
        Seat.Newcomer with { Level = 5, Events = ["CoinBoosterDeals"] }, game =>
        {
            game.Banner("CoinBoosterDeals", "CoinBoosterDealsDialog");
            game.Click("Deals/1/BtnAccept");
            game.Settle();
            // Raised after the first deal but before the second is shown, so that the second is
            // offered at level 5.
            SetVipLevel(5);
            game.Banner("CoinBoosterDeals", "CoinBoosterDealsDialog");
            var (shown, late) = (game.Number("Deals/2/OldCoinsText"), LateStore.Hold(game, "Deals/2/BtnAccept"));
            SetVipLevel(0);
            LateStore.Deliver(game, late);
            // Index 1 is the second deal. Its saved coins must match the label seen at level 5,
            // although the player is back at 0 on delivery.
            game.Server.Setup.Change(game.Uid, call => Assert.Equal(shown,
                FeatureTable.Get<CoinBoosterDealsEvent>().StateOf(call)!.Deals[1]["defaultCoins"]));

            void SetVipLevel(int level)
            {
                game.Server.Setup.Change(game.Uid, call => call.Player.VipLevel = level);
                // The level is changed on the server only, so the game has to start anew to show
                // it.
                game.Restart(killed: true);
                game.CloseDialogs();
            }
        });

    [Fact]
    public void A_file_with_a_single_quote_keeps_it() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["ShopAddMore"] }, game =>
        {
            game.CloseDialogs();
            game.Do("OpenShop");
            game.Meet("ShopDialog");
            var (shown, late) = (game.Number("Credits2/Text"), LateStore.Hold(game, "Credits2/BuyBtn"));
            game.Server.Setup.Change(game.Uid, static call =>
            {
                // Rebuilds the saved file in its single form: the one held quote moves from
                // "quotes", where its id is the key, to "quote", where the id lies inside. Single
                // fails if the hold has left none or several.
                var (id, quote) = call.Player.Part("quotes").Single();
                call.Player.State["quote"] = new Dict((Dict)quote!) { ["id"] = id };
                call.Player.State.Remove("quotes");
            });
            game.Restart(days: 5);
            // ShopAddMore is over after five days, so the shown amount can only come from the
            // saved quote.
            Assert.Equal(shown, LateStore.Deliver(game, late));
        });
}
