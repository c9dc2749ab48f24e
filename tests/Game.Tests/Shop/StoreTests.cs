/*
 * Tests the shop inside a whole played game: a store that fails to start or never answers, a
 * package list with an unknown entry, and the offer for a thin balance. The first test replaces
 * the store service and has the listener start again, since the game has already begun with its
 * own store. Waiting is done in game time, so the long waits only move the game's clock.
 */
using Game.Core;
using Game.Data;
using Game.Shop;

namespace Game.Tests.Shop;

/// <summary>The shop with a store that misbehaves, a longer list, and a thin balance.</summary>
public sealed class StoreTests
{
    /// <summary>
    /// Starts or fails as Fails says. Purchases are counted but never answered, so the game has to
    /// give up on them by itself.
    /// </summary>
    sealed class SilentStore : IStore
    {
        public StoreStartFailure? Fails;
        public int Asked;

        public void Initialize(IEnumerable<PricePoint> products, StoreListener listener)
        {
            if (Fails is { } reason) listener.OnInitializeFailed(reason);
            else listener.OnInitialized();
        }

        public bool Sells(string pid) => true;
        public void Purchase(string pid, string payload) => Asked++;
        public void Confirm(StorePurchase purchase) { }
    }

    /// <summary>
    /// Tells whether the purchase was taken on; false means that another one is still pending.
    /// </summary>
    static bool Tap() => PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku("Shop_1_99")!);

    [Fact]
    public void AStoreThatFailsOrStaysSilentHoldsUpNoLaterPurchase()
    {
        using var game = new PlayedGame();
        var store = new SilentStore { Fails = StoreStartFailure.PurchasingUnavailable };
        game.Stage.SetService<IStore>(store);
        StoreListener.GetInstance().Init();
        // The store would start from now on, but the first tap still ends in the failure dialog.
        store.Fails = null;
        Tap();
        game.Meet("PurchaseFailDialog");
        game.CloseDialogs();

        Tap();
        // After 100 seconds without an answer the purchase still blocks the next; after 125 it no
        // longer does.
        game.Wait(100);
        Assert.False(Tap());
        game.Wait(25);
        Assert.True(Tap());
        // Two purchases reached the store: the one that got no answer and the one after it.
        game.Until(() => store.Asked == 2);

        StoreListener.GetInstance().OnPurchaseFailed("coins.199", StoreFailure.Other, 6, "Card declined");
        game.Meet("PurchaseFailDialog");
    }

    [Fact]
    public void TheShopShowsEveryPackageInTheOrderOfItsList()
    {
        using var game = new PlayedGame();
        // The two entries land in places 7 and 8. The unknown package leaves its place hidden and
        // doesn't move the next one up.
        QMConfig.Instant.GetListValue("Payment",
            "ShopPidData")!.AddRange([new Dict { ["Sku"] = "Unknown" }, new Dict { ["Sku"] = "Shop_0_99" }]);
        game.Do("OpenShop");
        game.Meet("ShopDialog");
        Assert.Equal(("$99.99", false, "$0.99"),
            (game.Text("Credits1/BuyBtn"), game.Shows("Credits7"), game.Text("Credits8/BuyBtn")));
        game.Click("Credits1/MoreBtn");
        game.Meet<ShopMoreDialog>();
    }

    [Fact]
    public void AThinBalanceBringsItsOfferOnce()
    {
        using var game = new PlayedGame(Seat.Newcomer with { Level = 5 });
        game.Enter();
        for (var spin = 0; spin < 6; spin++)
        {
            // Before each spin both the server and the client are set to three bets, so the
            // balance is thin all six times. The offer may still come only once.
            game.Server.Setup.SetCoins(game.Uid, Account.UserProfile.Instance.coin = 3 * game.Machine.currentBetNumber);
            game.Spin();
        }
        Assert.Single(game.Met, "NearlyOutOfCoinsDialog");
    }
}
