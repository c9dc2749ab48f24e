/*
 * Plays one long session with eight sales events on and checks that purchases book what the
 * windows promised. Play runs in a fixed order, each step starting from the dialogs and balance
 * that the one before has left: the one-time offer, the event banners, coins and gems in the shop,
 * the carousel's offer, the cocktail packages. Last comes a purchase that a kill interrupts and
 * that has to be booked after the restart.
 */
using Game.Shop;

namespace Events.Tests.Sales;

/// <summary>With all sales at once, each package books what it shows.</summary>
public sealed class SalesStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with
    {
        Events = ["ShopAddMore", "ShopAddMoreGem", "UptoSale", "OrvelDaySale", "VIPBooster", "SpecialOffer",
            "CocktailTreat", "NewMachine"],
    };

    protected override void Play(PlayedGame game)
    {
        game.Do("OpenNewGameReleaseDialog");
        game.Meet("NewGameReleaseDialog");
        game.CloseDialogs();
        // The call opens the offer and reports whether it did: true here, with OneTimeOfferDialog
        // following, and false once the offer has been bought.
        Assert.True(Game.Actions.SlotEventPoint.OnMachineOffer());
        game.Meet("OneTimeOfferDialog");
        game.BuyShown("OneTimeOfferDialog/ContentPanel", "CoinsText", "BtnAccept");
        Assert.False(Game.Actions.SlotEventPoint.OnMachineOffer());

        game.CloseDialogs();
        game.Click("TopBar/Right/BtnEvents");
        game.Meet("EventListDialog");
        foreach (var key in new[] { "ShopAddMore", "OrvelDaySale", "VIPBooster", "UptoSale" })
            game.Banner(key, key + "Dialog");
        Assert.Equal("60%", game.Text("UptoSaleDialog/ContentPanel/Rate"));
        game.Click("UptoSaleDialog/ContentPanel/BtnAccept");
        game.Meet("ShopDialog");
        Assert.Equal("+60%", game.Text("Credits1/SalePanel/Extra/Text"));
        // The title changes by itself while the shop is open, so two reads four seconds apart must
        // differ.
        var title = game.Text("Titles/BGImage");
        game.Wait(4);
        Assert.NotEqual(title, game.Text("Titles/BGImage"));
        var before = game.Server.Setup.Read(game.Uid);
        var points = PaymentManager.GetInstance.getSku("Shop_99_99")!.vipPonitByVIPMultiple;
        game.BuyShown("Credits1");
        var after = game.Server.Setup.Read(game.Uid);
        // The row Credits1 sells Shop_99_99, so its VIP points come from that sku, beside 800
        // gems.
        Assert.Equal((before.Gems + 800, before.VipPoints + points), (after.Gems, after.VipPoints));

        game.Banner("ShopAddMoreGem", "ShopAddMoreGemDialog");
        game.Click("ShopAddMoreGemDialog/ContentPanel/BtnAccept");
        game.Meet("ShopDialog");
        var gems = game.Number("Gems5/Text");
        game.Pay("Gems5/BuyBtn");
        // The thanks must have come before the server is read below: 168 gems shown and 30 from
        // the holiday make 198 more than in `after`.
        game.Meet("PurchaseSuccessDialog");
        // The holiday's gems come with every package of this price.
        Assert.Equal((168, after.Gems + gems + 30), (gems, game.Server.Setup.Read(game.Uid).Gems));

        game.CloseDialogs();
        game.Do("OpenShop");
        var banners = game.Find("ShopAdItem").Get<Game.Lobby.CarouselAdUnitItem>()!;
        // DoAction works on whichever banner is current, so the wait has to come first.
        game.Until(() => banners.Current!.CarouselAdKey == "SpecialOfferAd");
        banners.Current!.DoAction();
        game.Meet("SpecialOfferDialog");
        game.BuyShown("Packages/2", "CoinsText", "BtnAccept");
        game.Banner("CocktailTreat", "CocktailTreatActivityDialog");
        game.BuyShown("Packages/3", "CoinsText", "BtnAccept");
        game.Meet("CocktailTreatActivityDialog");
        game.CloseDialogs();

        // The store has charged, the game is killed, and the sales end before it starts again.
        var expected = game.Booked() + PaymentManager.GetInstance.getSku("Shop_4_99")!.finalCoins;
        PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku("Shop_4_99")!);
        game.Meet("LocalStoreDialog").Node.Get<Engine.Controls.Button>("ContentPanel/BtnAccept")!.Clicked.Raise();
        game.Restart(days: 3.2, killed: true);
        // Other coins may be booked on the way, so the balance has to reach the expected sum, not
        // equal it.
        game.Until(() => game.Booked() >= expected);
        Assert.Empty(ShopManager.Instance.GetShopAwardItemList().FindAll(static title => title.Key == "UptoSale"));
    }
}
