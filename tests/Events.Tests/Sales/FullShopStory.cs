/*
 * Opens the shop with many promotions running at once, visits its tabs, and then lets the time of
 * the promotions pass while the shop stays open. The first half checks that the labels add up, and
 * the second that the open shop drops what has ended and sells at its new amount.
 */
using Game.Shop;

namespace Events.Tests.Sales;

/// <summary>
/// The shop with all that a package can carry at once, and what is left of it when the promotions end.
/// </summary>
public sealed class FullShopStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with
    {
        Events = ["ShopAddMore", "UptoSale", "ShopAddMoreGem", "OrvelDaySale", "NormalCoupon", "PriceCutUptoSale",
            "NewStampIt", "StoreExtraPrizes", "BrixaLeagues", "BrixaLotto", "SpecialOffer"],
    };

    protected override void Play(PlayedGame game)
    {
        game.Banner("PriceCutUptoSale", "PriceCutUptoSaleDialog");
        game.Click("PriceCutUptoSaleDialog/ContentPanel/BtnAccept");
        game.Meet("ShopDialog");
        string[] lines = ["Extra", "Coupon", "FirstPurchase"];
        // The badge is the sum of its lines: 50, 20 and 30 percent would have to read 150 if
        // another line of 50 were counted, and 100 with these three.
        Assert.Equal(game.Number("Credits1/More/Text"),
            lines.Sum(line => game.Number($"Credits1/SalePanel/{line}/Text")));
        game.Click("Credits1/MoreBtn");
        game.Meet<ShopMoreDialog>().Close();
        game.Click("Tabs/Gems");
        game.Wait(1);
        game.Picture("gems on sale");
        game.Click("Tabs/Boosters");
        game.Wait(1);
        var pages = game.Find("Boosters2/ItemPanel").Get<ShopBuffPanel>()!;
        game.Click("Boosters2/ItemPanel/BtnPre");
        game.Click("Boosters2/ItemPanel/BtnPre");
        game.Wait(1);
        Assert.Equal(2, pages.mNowIndex);
        game.Picture("boosters");
        game.Click("Tabs/Coins");

        // Read while the promotions still run. It is the upper limit for the purchase after them.
        var raised = game.Number("Credits2/Text");
        game.Skip(days: 9);
        // The shop is not reopened, so it needs a moment to redraw itself.
        game.Wait(4);
        Assert.False(game.Shows("ShopAdItem"));
        Assert.False(game.Shows("UptoSaleTitle"));
        game.Picture("after the promotions");
        Assert.InRange(game.BuyShown("Credits2"), 1, raised - 1);

        // The first purchase was the last promotion: now nothing was ever more.
        game.CloseDialogs();
        game.Do("OpenShop");
        game.Meet("ShopDialog");
        // With no promotion left there is no earlier amount to cross out.
        Assert.False(game.Shows("Credits1/OldText"));
    }
}
