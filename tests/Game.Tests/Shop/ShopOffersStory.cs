/*
 * Follows a player who leaves the shop twice, takes the offer that comes up each time, and buys a
 * third package that lifts the VIP level to silver. The steps build on one another: the level and
 * the 1,300 points are the sum of all three purchases, so leaving one out or changing its price
 * changes what is expected later. The end visits the VIP dialog and the booster tip, which leads
 * back to the shop.
 */
using Game.Shop;
using Game.Shop.Offers;

namespace Game.Tests.Shop;

/// <summary>Offers follow the shop and a thin balance; purchases raise the VIP level.</summary>
public sealed class ShopOffersStory : StoryTest
{
    protected override Seat Seat => Seat.Newcomer with { Level = 12, Coins = 50_000_000 };

    protected override IEnumerable<Opening> Dialogs =>
    [
        new("GemsNotEnoughDialog") { Open = static _ => GemsNotEnoughDialog.Show() },
        new("ShopPowerUpDialog"),
        new("NearlyOutOfCoinsDialog", "OpenNearlyOutOfCoinsDialog"),
    ];

    protected override void Play(PlayedGame game)
    {
        game.CloseDialogs();
        game.Picture("deal and medal");
        // The first visit to the shop is followed by the one-time offer, the next by the default
        // one. Once the first is bought, the tag on the deal button must be gone.
        Buy(game, LeaveShop(game, "OneTimeOfferDialog"));
        Assert.False(game.Shows("BtnDeal/Tag"));
        Buy(game, LeaveShop(game, "DefaultOfferDialog"));

        // The third purchase passes the 1,000 points of silver.
        PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku("DoubleXp_4_99")!);
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Meet("VipLevelUpDialog");
        Assert.Equal("SILVER", game.Text("VipLevelUpDialog/ContentPanel/Level"));
        game.CloseDialogs();
        game.Click("TopBar/Left/BtnVip");
        game.Meet("VipMoreInfoDialog");
        // Points so far against those needed for the level after silver.
        Assert.Equal("1,300 / 5,000", game.Text("ExpPanel/Slider/Text"));
        game.Click("TitleView/CoinPackages");
        game.Wait(0.5);
        game.Picture("a perk explained");
        game.CloseDialogs();

        game.Click("TopBar/Left/Star");
        game.Wait(1);
        game.Picture("booster tip");
        game.Click("BoosterMe/BoostBtn");
        game.Meet("ShopDialog");
        game.Click("Boosters1/ItemPanel/InfoBtn");
    }

    /// <summary>
    /// Opens the shop and waits for the offer that follows it. The offer's name is returned so that
    /// the call can be passed straight to Buy.
    /// </summary>
    static string LeaveShop(PlayedGame game, string offer)
    {
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Meet("ShopDialog");
        game.Meet(offer);
        return offer;
    }

    static void Buy(PlayedGame game, string offer)
    {
        // The sum is worked out before the tap, while the offer and its amount are still on the
        // screen.
        var expected = game.Coins + game.Number(offer + "/ContentPanel/CoinsText");
        game.Click(offer + "/ContentPanel/BtnAccept");
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Meet("PurchaseSuccessDialog");
        // Reads the account the server holds, not the client's balance, so the purchase must have
        // arrived there.
        Assert.Equal(expected, game.Server.Setup.Read(game.Uid).Coins);
        game.CloseDialogs();
    }
}
