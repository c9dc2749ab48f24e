namespace Game.Shop;

/// <summary>A purchase that the store has charged and that hasn't been confirmed.</summary>
/// <param name="Pid">The store's name of the product.</param>
/// <param name="Receipt">Signed by the store; see <see cref="Receipt"/>.</param>
public sealed record StorePurchase(string Pid, string Receipt);

public enum StoreStartFailure { AppNotKnown, PurchasingUnavailable, NoProductsAvailable, Other }

public enum StoreFailure { Cancelled, AlreadyOwned, Other }

/// <summary>
/// The store's purchase service. It keeps each charged purchase until it is confirmed, and delivers it again at each
/// start.
/// </summary>
public interface IStore
{
    /// <summary>The store of this platform.</summary>
    static IStore Current => Stage.Current.Service<IStore>(static () => new LocalStore());

    /// <summary>Tells the products, delivers what is unconfirmed, and reports to the listener from then on.</summary>
    void Initialize(IEnumerable<PricePoint> products, StoreListener listener);

    bool Sells(string pid);

    /// <param name="payload">Comes back in the receipt.</param>
    void Purchase(string pid, string payload);

    void Confirm(StorePurchase purchase);
}
