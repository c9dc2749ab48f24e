using Game.Actions;

namespace Game.Shop;

/// <summary>Opens the dialogs of a purchase. Without one the player is taken on to what the purchase has unlocked.</summary>
sealed class PurchaseDialogs : IPurchaseDialogs
{
    public void ShowCoins(Sku sku, long coins) => Show(sku, "coins-many", coins, "Coins");
    public void ShowGems(Sku sku, long gems) => Show(sku, "gem", gems, "Gems");
    public void ShowBooster(Sku sku, string type) => Show(sku);
    public void ShowAwards(Sku sku) => Show(sku);

    public void ShowFailure() => IDialogOpener.Current.Open(new("PurchaseFailDialog", null));

    static void Show(Sku sku, string picture = "", long amount = 0, string label = "")
    {
        var request = new DialogRequest(nameof(PurchaseSuccessDialog), null)
        {
            Init = dialog => ((PurchaseSuccessDialog)dialog).InitData(sku, picture, amount, label), Close = () => SlotEventPoint.OnSuccessed(sku),
        };
        if (!IDialogOpener.Current.Open(request)) SlotEventPoint.OnSuccessed(sku);
    }
}
