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
    /// What has been credited and not shown yet: package, its product, its coins, and its goods, which may be more than
    /// the package lists. The game may end before that; then the player's next one shows it.
    /// </summary>
    static string Untold => "UntoldPurchase" + AccountManager.Instance.uid;

    static string[] Noted => SharedPrefs.GetStringDecrypt(Untold).Split(' ', 4);

    [ModuleInitializer]
    internal static void Register() => GameHooks.SignedUp.Add(75, "untold purchase", static _ =>
    {
        if (Noted is not [var name, var pid, var coins, .. var goods]
            || PaymentManager.GetInstance.FindSku(name, pid) is not { } sku)
            return;
        if (Json.ParseList(goods.FirstOrDefault()) is { } brought) sku.reward = brought;
        QMCross.AddOnEnterLobbyAction(() =>
        {
            var dialogs = IPurchaseDialogs.Current;
            if (sku.CoinType == nameof(SkuType.Booster)) dialogs.ShowBooster(sku, "");
            else if (long.TryParse(coins, CultureInfo.InvariantCulture, out var paid) && paid > 0)
                dialogs.ShowCoins(sku, paid);
            else dialogs.ShowAwards(sku);
        });
    });

    /// <summary>It is credited now, and shown at once or after other screens.</summary>
    internal static void Note(Sku sku, long coins) =>
        Write(FormattableString.Invariant($"{sku.name} {sku.pid} {coins} {Json.Write(sku.reward)}"));

    /// <summary>The server has booked it, perhaps with more; it may have been shown by now.</summary>
    internal static void Correct(Sku sku, long coins)
    {
        if (coins > 0 && Noted[0] == sku.name) Note(sku, coins);
    }

    /// <summary>The last purchase has been shown.</summary>
    internal static void Forget() => Write(null);

    /// <summary>This one will be credited and shown anew.</summary>
    internal static void Forget(Sku sku)
    {
        if (Noted[0] == sku.name) Forget();
    }

    static void Write(string? untold)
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
        Note(sku, coins);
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
