namespace Game.Shop;

/// <summary>What the player sees of a purchase.</summary>
public interface IPurchaseDialogs
{
    static IPurchaseDialogs Current => Stage.Current.Service<IPurchaseDialogs>(static () => new PurchaseDialogs());

    /// <summary>The package with its coins, or with its first booster for packages of that kind.</summary>
    void ShowCoins(Sku sku, long coins);
    void ShowGems(Sku sku, long gems);

    /// <summary>A list of what came with the package.</summary>
    void ShowAwards(Sku sku);
    void ShowFailure();
}
