/*
 * Plays offers whose terms change while a deal is open or half done: a promotion that runs out, a
 * payment not yet booked, a raised VIP level, a saved chain without its chest. Each test plays a
 * whole game under PlayedGame.Run, with a seat that sets level and events, and compares what the
 * dialogs show with what is sold. The deal tests share one seat, and two of them reach the second
 * deal through OpenSecondDeal.
 */
using Events.CoinBoosterDeals;
using Game.Actions;
using Game.Core;
using Game.Shop;
using Server.Events.CoinBoosterDeals;
using Server.Features;

namespace Events.Tests.Sales;

/// <summary>What an open dialog sells may change under it.</summary>
public sealed class ChangedOfferTests
{
    static readonly Seat Deals = Seat.Newcomer with { Level = 5, Events = ["CoinBoosterDeals"] };

    /// <summary>
    /// The first segment of the offer path is also the dialog's name:
    /// "LevelClashTargetDialog/Ledge/DoubleXPBtn" opens LevelClashTargetDialog, then reads its
    /// Coins and taps its BuyBtn. An empty first argument leaves ShopAddMore as the only event.
    /// </summary>
    [Theory]
    [InlineData("", "NearlyOutOfCoinsDialog/ContentPanel", "CoinsText")]
    [InlineData("LevelClash", "LevelClashTargetDialog/Ledge/DoubleXPBtn", "Coins", "BuyBtn")]
    [InlineData("LevelClash", "LevelClashSaleDialog/ContentPanel")]
    [InlineData("DiamondChallenge", "MissionDiamondChallengeDealDialog/ContentPanel")]
    [InlineData("PickCard", "PickGameDealDialog/ContentPanel")]
    [InlineData("Bingo", "BingoGameBuffDialog/ContentPanel/Offers/BingoBallBoosterPanel/ContentPanel", "CoinsText")]
    [InlineData("DefendFarm", "DefendFarmRechargeDialog/ContentPanel", "CoinsPanel/CoinsText")]
    public void An_offer_whose_promotion_has_ended_shows_its_new_coins_before_it_sells(string of, string offer,
        string coins = "AwardPanel", string button = "BtnAccept") => PlayedGame.Run(
        Seat.Seasoned with { Events = ["ShopAddMore", .. of == "" ? [] : new[] { of }] }, game =>
        {
            var dialog = offer.Split('/')[0];
            game.CloseDialogs();
            game.Do("OpenDialog", new() { ["DialogName"] = dialog });
            game.Meet(dialog);
            var promoted = game.Number($"{offer}/{coins}");
            game.Skip(3.1);
            game.Click($"{offer}/{button}");
            game.Settle();
            // The first tap may only refresh the offer. The store must stay shut until the player
            // has seen the new amount.
            Assert.False(game.Shows("LocalStoreDialog"));
            // Both bounds are inclusive, so promoted - 1 demands a real drop: an offer of 1,000
            // must now sell 1 to 999.
            Assert.InRange(game.BuyShown(offer, coins, button), 1, promoted - 1);
        });

    [Fact]
    public void A_deal_is_not_sold_again_while_its_booking_is_on_the_way() => PlayedGame.Run(Deals, game =>
    {
        OpenSecondDeal(game);
        // Losing these requests leaves the payment made but unbooked, the state that the next wait
        // needs.
        game.Server.Faults = static path => path.EndsWith("hr") ? Server.Fault.LoseRequest : Server.Fault.None;
        game.Pay("Deals/2/BtnAccept");
        game.Until(static () => Purchased.IsUnbooked);
        // Raising the event runs the button's listeners directly, without going through a tap on
        // the screen.
        game.Find("Deals/2/BtnAccept").Get<Engine.Controls.Button>()!.Clicked.Raise();
        Assert.False(game.Within(2, static () => StoreListener.GetInstance().m_PurchaseInProgress));
        game.Server.Faults = null;
        game.Errors.Forgive("SlotUpdataAsset");
    });

    [Fact]
    public void The_deals_follow_a_VIP_level_that_one_of_them_has_brought() => PlayedGame.Run(Deals, game =>
    {
        game.Server.Setup.Give(game.Uid, "VipPoint", 900);
        OpenSecondDeal(game);
        // Read before the purchase, because deal 2 brings the VIP points that lift the level and
        // with it this amount.
        var plain = game.Number("Deals/4/OldCoinsText");
        game.Pay("Deals/2/BtnAccept");
        game.Until(static () => GroupConfig.purchases == 1);
        game.Stage.Bus.Send(CoinBoosterDealsManager.KeyFlyMag);
        var raised = PaymentManager.GetInstance.getSku("CoinBooster4")!.defaultCoins;
        Assert.True(raised > plain);
        Assert.Equal(raised, game.Number("Deals/4/OldCoinsText"));
    });

    [Fact]
    public void A_chain_that_was_saved_without_its_chest_still_brings_it() => PlayedGame.Run(Deals, game =>
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var chain = FeatureTable.Get<CoinBoosterDealsEvent>().StateOf(call)!;
            // Three deals count as taken, and index 3 is the fourth, so buying CoinBooster4 ends
            // the chain with a record that lacks the chest.
            chain.Taken = 3;
            chain.Deals[3].Remove("BigAward");
        });
        game.CloseDialogs();
        game.Buy("CoinBooster4");
        Assert.Equal(1, EventManager.Instance.GetServerEvent("GetCoinBoosterAwards").Count);
    });

    static void OpenSecondDeal(PlayedGame game)
    {
        game.Banner("CoinBoosterDeals", "CoinBoosterDealsDialog");
        game.Click("Deals/1/BtnAccept");
        game.Meet("CoinBoosterSelectDialog");
        // Restarting in the middle of the first reveal skips its boxes. The deal is already taken,
        // so the reopened dialog offers the second.
        game.Restart();
        game.Banner("CoinBoosterDeals", "CoinBoosterDealsDialog");
    }
}
