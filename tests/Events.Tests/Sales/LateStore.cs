using Game.Core;
using Game.Shop;

namespace Events.Tests.Sales;

/// <summary>Charges at once, and leaves the delivery to the test.</summary>
sealed class LateStore : IStore
{
    public readonly List<StorePurchase> Charged = [];

    public void Initialize(IEnumerable<PricePoint> products, StoreListener listener) => listener.OnInitialized();
    public bool Sells(string pid) => true;
    public void Confirm(StorePurchase purchase) { }

    public void Purchase(string pid, string payload)
    {
        Charged.Add(new(pid, Receipt.Write(pid, payload, "signed")));
        StoreListener.GetInstance().OnPurchaseFailed(pid, StoreFailure.Cancelled, 1, "");
    }

    /// <summary>Taps a button that sells; the purchase is charged and stays with the store.</summary>
    public static StorePurchase Hold(PlayedGame game, string button)
    {
        var store = new LateStore();
        game.Stage.SetService<IStore>(store);
        game.Click(button);
        game.Until(() => store.Charged.Count > 0);
        return store.Charged[0];
    }

    /// <returns>The coins that the server books for it.</returns>
    public static long Deliver(PlayedGame game, StorePurchase purchase)
    {
        game.CloseDialogs();
        var (before, bought) = (game.Booked(), GroupConfig.purchases);
        StoreListener.GetInstance().ProcessPurchase(purchase);
        game.Until(() => GroupConfig.purchases > bought);
        return game.Booked() - before;
    }
}
