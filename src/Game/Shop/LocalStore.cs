using Game.Actions;

namespace Game.Shop;

/// <summary>
/// Stands in for an app store. It asks the player, charges nothing, and keeps what was bought on the disk until the
/// game has confirmed it.
/// </summary>
public sealed class LocalStore : IStore
{
    const string Key = "LocalStore";

    readonly Dictionary<string, PricePoint> _products = [];
    StoreListener? _listener;

    /// <summary>Shows the product and its price and answers, once, whether the player wants it.</summary>
    public Action<PricePoint, Action<bool>> Ask { get; init; } = static (product, answer) =>
    {
        // Closed without an answer, it is a no.
        var question = new DialogRequest(nameof(LocalStoreDialog), null, AtOnce: true)
        {
            Init = dialog => ((LocalStoreDialog)dialog).Ask(product, answer), Close = () => answer(false),
        };
        if (!IDialogOpener.Current.Open(question)) answer(false);
    };

    public void Initialize(IEnumerable<PricePoint> products, StoreListener listener)
    {
        _listener = listener;
        _products.Clear();
        foreach (var product in products) _products[product.id] = product;
        if (_products.Count == 0) listener.OnInitializeFailed(StoreStartFailure.NoProductsAvailable);
        else listener.OnInitialized();
        foreach (var kept in Kept()) Deliver(kept);
    }

    public bool Sells(string pid) => _products.ContainsKey(pid);

    public void Purchase(string pid, string payload)
    {
        if (Kept().Exists(kept => kept.Pid == pid))
        {
            _listener?.OnPurchaseFailed(pid, StoreFailure.AlreadyOwned, 7, "Item already owned");
            return;
        }
        var answered = false;
        Ask(_products[pid], yes =>
        {
            if (answered) return;
            answered = true;
            if (!yes)
            {
                _listener?.OnPurchaseFailed(pid, StoreFailure.Cancelled, 1, "User cancelled");
                return;
            }
            var bought = new StorePurchase(pid, Receipt.Write(pid, payload, Guid.NewGuid().ToString("N")));
            Keep([.. Kept(), bought]);
            Deliver(bought);
        });
    }

    public void Confirm(StorePurchase purchase) => Keep(Kept().FindAll(kept => kept != purchase));

    /// <summary>On the next frame, as from a service outside.</summary>
    void Deliver(StorePurchase purchase) => Stage.Current.Post(() =>
    {
        if (Kept().Contains(purchase)) _listener?.ProcessPurchase(purchase);
    });

    static List<StorePurchase> Kept() => SharedPrefs.LoadDecrypt<List<StorePurchase>>(Key);

    static void Keep(List<StorePurchase> purchases)
    {
        SharedPrefs.SetEncrypt(Key, purchases);
        SharedPrefs.Save();
    }
}
