/*
 * Plays the moments at which offers come up: sale banners over four weeks, a thin balance, extra
 * spins, early access and a chain of deals. Most tests pay through the game's dialogs and then
 * compare what the server has booked with what the game shows. Those about a kill share
 * PayAndKill, which charges, kills the game after some frames and starts it twice.
 * GroupConfig.purchases tells them how many purchases were counted.
 */
using Game.Actions;
using Game.Core;
using Game.Lobby;

namespace Events.Tests.Sales;

/// <summary>Offers come at their moments in the shipped game, and what is bought from them outlasts a kill.</summary>
public sealed class OfferMomentsTests
{
    [Fact]
    public void Each_sale_has_its_banner_on_its_days_and_they_take_turns()
    {
        string[] sales = ["UptoSale", "NormalCoupon", "SpecialOffer", "VIPBooster", "CocktailTreat", "ExtraSpinSale",
            "CoinBoosterDeals", "PurchaseChallenge", "ExclusiveCoupon", "OrvelDaySale"];
        using var game = new PlayedGame(Seat.Seasoned with { ByCalendar = true });
        HashSet<string> met = [];
        // Fourteen restarts of two days each, so the looks fall on days 2 to 28.
        for (var day = 0; day < 28; day += 2)
        {
            game.Restart(days: 2);
            game.CloseDialogs();
            var banners = LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(0);
            var shown = Array.FindAll(sales, key => banners.Any(ad => ad.CarouselAdKey == key + "Ad"));
            // Both sides are filtered from the same array and so keep its order; they can be
            // compared without sorting.
            Assert.Equal(Array.FindAll(sales, key => game.Server.Setup.RoundOf(key) != null), shown);
            Assert.InRange(shown.Length, 0, 2);
            met.UnionWith(shown);
        }
        Assert.Empty(sales.Except(met));
    }

    [Fact]
    public void A_thin_balance_brings_its_offer_once_in_a_run_and_then_a_video() => PlayedGame.Run(
        Seat.Newcomer with { Level = 12, Coins = 500_000_000, Events = ["Videos"] }, game =>
        {
            string[] offers = ["NearlyOutOfCoinsDialog", "WatchAVideoDialog"];
            game.Enter();
            game.Spin();
            Assert.Empty(offers.Intersect(game.Met));
            for (var spin = 0; spin < 12; spin++)
            {
                // The server's balance is set anew before each spin: three bets for the first six,
                // two for the rest. Winnings so can't lift the player out of the thin range for
                // long.
                game.Server.Setup.SetCoins(game.Uid, (spin < 6 ? 3 : 2) * game.Machine.currentBetNumber);
                game.Spin();
            }
            // Compares the whole sequence: the offer once, then the video once, though the balance
            // was thin twelve times.
            Assert.Equal(offers, game.Met.Where(offers.Contains));
        });

    [Fact]
    public void The_points_of_an_extra_spin_are_told_as_booked_though_they_raise_the_multiple() => PlayedGame.Run(
        Seat.Newcomer with { Level = 5 }, game =>
        {
            game.Server.Setup.Give(game.Uid, "VipPoint", 19_500);
            game.Restart();
            game.CloseDialogs();
            game.Do("OpenShop");
            game.Meet("ShopDialog");
            game.Pay("Credits4/BuyBtn");
            game.Meet("ExtraSpinDialog");
            game.Pay("Offer/BtnAccept");
            game.Click("Result/BtnCollect");
            var texts = game.Meet("PurchaseSuccessDialog").Node.GetAllBelow<Engine.Graphics.Label>();
            // 19,500 given and 3,000 from the package and its spin make 22,500. The dialog has to
            // tell the same 3,000.
            Assert.Equal(22_500, game.Server.Setup.Read(game.Uid).VipPoints);
            Assert.Contains(texts, static label => label.Text == "3,000");
        });

    /// <summary>Fifteen picks and "PLUS X15 Picks" would be thirty.</summary>
    [Theory]
    [InlineData("PickCard", "PickGameDealDialog", "Picks")]
    [InlineData("QuestMap", "QuestGamePowerUpDialog", "Quest Power-up")]
    [InlineData("PickAdventure", "SecPickGameCatDialog", "Cat")]
    [InlineData("PickAdventure", "SecPickGameBuyACatDialog", "Cat")]
    public void What_an_offer_sells_is_not_added_once_more_below(string of, string dialog, string sold) =>
        PlayedGame.Run(Seat.Seasoned with { Events = [of] }, game =>
        {
            game.CloseDialogs();
            game.Do("OpenDialog", new() { ["DialogName"] = dialog });
            game.Meet(dialog);
            var below = game.Find("PurchaseBenefits").GetAllBelow<Engine.Graphics.Label>(hidden: false)
                .ConvertAll(static label => label.Text);
            Assert.Contains("VIP Points", below);
            Assert.DoesNotContain(sold, below);
        });

    [Fact]
    public void An_extra_spin_is_no_purchase_of_its_own_for_lucky_times() => PlayedGame.Run(
        Seat.Newcomer with { Level = 5, Events = ["LuckyTimes"] }, static game =>
        {
            game.CloseDialogs();
            game.Do("OpenShop");
            game.Meet("ShopDialog");
            game.Pay("Credits4/BuyBtn");
            game.Meet("ExtraSpinDialog");
            game.Pay("Offer/BtnAccept");
            game.Click("Result/BtnCollect");
            game.Meet("PurchaseSuccessDialog");
            // Both payments count as purchases, but only the package moves the lucky count on.
            Assert.Equal((2, 1), (GroupConfig.purchases, GroupConfig.luckyPay));
        });

    [Fact]
    public void Early_access_is_granted_after_a_kill() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["NewMachine"] }, game =>
        {
            game.CloseDialogs();
            Assert.True(SlotEventPoint.OnMachineOffer());
            // With no frames to wait, the kill follows the charge at once, and the offer must be
            // gone after the restarts.
            PayAndKill(game, "OneTimeOfferDialog/ContentPanel/BtnAccept", 0, 0);
            Assert.Equal((1, false), (GroupConfig.purchases, NewMachineManager.Instance.IsHaveNewMachineOffer));
        });

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 0)]
    [InlineData(90, 0)]
    [InlineData(0, 5)]
    public void An_extra_spin_is_paid_once_whenever_the_game_is_killed(int frames, int days) => PlayedGame.Run(
        Seat.Newcomer with { Level = 5 }, game =>
        {
            game.CloseDialogs();
            game.Do("OpenShop");
            game.Meet("ShopDialog");
            var (before, first) = (game.Booked(), game.Number("Credits4/Text"));
            game.Pay("Credits4/BuyBtn");
            game.Meet("ExtraSpinDialog");
            PayAndKill(game, "Offer/BtnAccept", frames, days);
            Assert.Equal(2, GroupConfig.purchases);
            // The gain holds the package as well as its spin: if the package shows 1,000 and 3,500
            // are booked, the factor is 3.5. A spin that is lost would give 1.
            Assert.Contains((game.Booked() - before) / (float)first, (float[])[3, 3.5f, 4, 4.5f, 5, 7, 10]);
        });

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 0)]
    [InlineData(90, 0)]
    [InlineData(0, 5)]
    public void The_last_deal_brings_its_bonus_and_the_chest_whenever_the_game_is_killed(int frames, int days) =>
        PlayedGame.Run(Seat.Newcomer with { Level = 5, Events = ["CoinBoosterDeals"] }, game =>
        {
            for (var deal = 1; deal <= 3; deal++)
            {
                game.Banner("CoinBoosterDeals", "CoinBoosterDealsDialog");
                // Only the second of these deals is paid for in the store. With the fourth, that
                // makes the two purchases expected at the end.
                if (deal == 2) game.Pay("Deals/2/BtnAccept");
                else game.Click($"Deals/{deal}/BtnAccept");
                game.Meet("CoinBoosterSelectDialog");
                game.Settle();
                // Killed after each deal, so the next one opens only if the progress was kept.
                game.Restart(killed: true);
            }
            game.Banner("CoinBoosterDeals", "CoinBoosterDealsDialog");
            // Read before paying; the gems and coins booked later are measured against these.
            var (before, plain) = (game.Server.Setup.Read(game.Uid), game.Number("Deals/4/OldCoinsText"));
            PayAndKill(game, "Deals/4/BtnAccept", frames, days);
            Assert.Equal((2, before.Gems + 100), (GroupConfig.purchases, game.Server.Setup.Read(game.Uid).Gems));
            Assert.InRange(game.Booked() - before.Coins, 2.25 * plain, 4.4 * plain);
        });

    /// <summary>Kills the game some frames after the store has charged, and starts it twice.</summary>
    static void PayAndKill(PlayedGame game, string button, int frames, int days)
    {
        game.Click(button);
        // Raised on the button itself, so nothing that game.Click does comes between the charge
        // and the wait. The frames alone set the moment of the kill.
        game.Meet("LocalStoreDialog").Node.Get<Engine.Controls.Button>("ContentPanel/BtnAccept")!.Clicked.Raise();
        game.Wait(frames / 60.0);
        // The first start comes after the days away and has to finish the order; the second
        // follows at once and would show a payment made twice.
        foreach (var away in (int[])[days, 0])
        {
            game.Restart(away, killed: true);
            game.CloseDialogs();
            game.Settle();
        }
        // What the player sees must match the server's books once both starts have settled.
        Assert.Equal(game.Booked(), game.Coins);
    }
}
