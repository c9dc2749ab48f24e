using System.Globalization;
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Dialogs;

namespace Game.Shop;

/// <summary>
/// Opens the dialogs of a purchase. When one has closed, the player is taken on to what the purchase has unlocked.
/// </summary>
sealed class PurchaseDialogs : IPurchaseDialogs
{
    /// <summary>
    /// What waits for its turn to be shown: player, package, its product and its coins. The game may end before that;
    /// then the next one shows it.
    /// </summary>
    const string Untold = "UntoldPurchase";

    [ModuleInitializer]
    internal static void Register() => GameHooks.SignedUp.Add(75, "untold purchase", static _ =>
    {
        if (SharedPrefs.GetStringDecrypt(Untold).Split(' ') is not [var uid, var name, var pid, var coins]
            || uid != AccountManager.Instance.uid || PaymentManager.GetInstance.FindSku(name, pid) is not { } sku)
            return;
        QMCross.AddOnEnterLobbyAction(() =>
        {
            if (long.TryParse(coins, CultureInfo.InvariantCulture, out var paid) && paid > 0)
                IPurchaseDialogs.Current.ShowCoins(sku, paid);
            else IPurchaseDialogs.Current.ShowAwards(sku);
        });
    });

    /// <summary>The last purchase has been shown, or will be anew.</summary>
    internal static void Forget() => Note(null);

    static void Note(string? untold)
    {
        SharedPrefs.SetStringEncrypt(Untold, untold);
        SharedPrefs.Save();
    }

    public void ShowCoins(Sku sku, long coins) =>
        Show<PurchaseSuccessDialog>(sku, dialog => dialog.InitData(sku, coins), coins);
    public void ShowGems(Sku sku, long gems) => ShowCoins(sku, gems);
    public void ShowBooster(Sku sku, string type) =>
        Show<PurchaseSuccessDialog>(sku, dialog => dialog.InitData(sku, 0, type));
    public void ShowAwards(Sku sku) => Show<PurchaseAwardSuccessDialog>(sku, dialog => dialog.InitData(sku));

    /// <summary>Over the shop, too: the player waits there for what he has tapped.</summary>
    public void ShowFailure() => IDialogOpener.Current.Open(new("PurchaseFailDialog", null, AtOnce: true));

    /// <summary>An event's main screen stays open as long as the player likes, so nothing can wait for it.</summary>
    static bool AtOnce => IDialogOpener.Current.IsBlocked;

    static void Show<T>(Sku sku, Action<T> fill, long coins = 0) where T : UIDialog
    {
        Note(FormattableString.Invariant($"{AccountManager.Instance.uid} {sku.name} {sku.pid} {coins}"));
        var request = new DialogRequest(typeof(T).Name, null, AtOnce)
        {
            Init = made =>
            {
                var dialog = (T)made;
                fill(dialog);
                // Behind the notice of a failed request it opens only to be swept away with the scene.
                dialog.After(0.2, () =>
                {
                    if (dialog.MUIDisplayState != UIDisplayState.Showouting) Forget();
                });
            },
            Close = () => SlotEventPoint.OnSuccessed(sku),
        };
        if (!IDialogOpener.Current.Open(request)) SlotEventPoint.OnSuccessed(sku);
    }
}
