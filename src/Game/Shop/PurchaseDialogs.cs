using Game.Actions;
using Game.Dialogs;

namespace Game.Shop;

/// <summary>
/// Opens the dialogs of a purchase. When one has closed, the player is taken on to what the purchase has unlocked.
/// </summary>
sealed class PurchaseDialogs : IPurchaseDialogs
{
    public void ShowCoins(Sku sku, long coins) =>
        Show<PurchaseSuccessDialog>(sku, dialog => dialog.InitData(sku, coins));
    public void ShowGems(Sku sku, long gems) => ShowCoins(sku, gems);
    public void ShowBooster(Sku sku, string type) =>
        Show<PurchaseSuccessDialog>(sku, dialog => dialog.InitData(sku, 0, type));
    public void ShowAwards(Sku sku) => Show<PurchaseAwardSuccessDialog>(sku, dialog => dialog.InitData(sku));

    /// <summary>Over the shop, too: the player waits there for what he has tapped.</summary>
    public void ShowFailure() => IDialogOpener.Current.Open(new("PurchaseFailDialog", null, AtOnce: true));

    /// <summary>An event's main screen stays open as long as the player likes, so nothing can wait for it.</summary>
    static bool AtOnce => IDialogOpener.Current.IsBlocked;

    static void Show<T>(Sku sku, Action<T> fill) where T : UIDialog
    {
        var request = new DialogRequest(typeof(T).Name, null, AtOnce)
        {
            Init = dialog => fill((T)dialog), Close = () => SlotEventPoint.OnSuccessed(sku),
        };
        if (!IDialogOpener.Current.Open(request)) SlotEventPoint.OnSuccessed(sku);
    }
}
