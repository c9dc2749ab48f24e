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
    /// What has been credited and not shown yet, by its order: package, product, coins, and goods, which may be more
    /// than the package lists.
    /// </summary>
    static readonly UntoldNotes Untold = new("UntoldPurchases");

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(75, "untold purchases", static _ => QMCross.AddOnEnterLobbyAction(static () =>
        {
            // What the server has yet to answer is told then.
            foreach (var note in Untold.All)
                if (!BalanceOutbox.Instance.HoldsOrder(UntoldNotes.IdOf(note))) Tell(note);
        }));
        GameHooks.Answered.Add(1, "untold purchases", static answer =>
        {
            if (!answer.Request.isBuy || Correct(answer) is not { } note) return;
            if (answer.Request.Orphaned && QMCross.IsEnterLobby) Tell(note);
        });
        GameHooks.Refused.Add(1, "untold purchases", static request => Forget(OrderOf(request)));
    }

    /// <summary>It is credited now, and shown at once or after other screens.</summary>
    internal static void Note(Sku sku, long coins) => Untold.Keep(sku.Order, new Dict
    {
        ["sku"] = sku.name, ["pid"] = sku.pid, ["coins"] = coins, ["goods"] = sku.reward,
    });

    /// <summary>It has been shown, or will be credited and shown anew.</summary>
    internal static void Forget(string order) => Untold.Forget(order);

    /// <inheritdoc cref="UntoldNotes.ForgetOnceSeen"/>
    internal static void ForgetOnceSeen(string order, UIDialog dialog) => Untold.ForgetOnceSeen(order, dialog);

    /// <summary>The server has booked it, perhaps with more; it may have been shown by now.</summary>
    static Dict? Correct(BalanceReply answer)
    {
        var order = OrderOf(answer.Request);
        if (Untold.All.Find(note => UntoldNotes.IdOf(note) == order) is not { } note) return null;
        var booked = DictionaryUtil.GetLongValue(answer.Reply, 0, PackageAmounts.Booked,
            Package(note)?.CoinType == nameof(SkuType.Gem) ? "gems" : "coins");
        if (booked > 0)
        {
            note["coins"] = booked;
            Untold.Keep(order, note);
        }
        return note;
    }

    static string OrderOf(BaseRequest request) => DictionaryUtil.GetDictStringByKey(request.content, "orderid");

    static Sku? Package(Dict note) => PaymentManager.GetInstance.FindSku(
        DictionaryUtil.GetDictStringByKey(note, "sku"), DictionaryUtil.GetDictStringByKey(note, "pid"));

    static void Tell(Dict note)
    {
        if (Package(note) is not { } sku) return;
        sku.Order = UntoldNotes.IdOf(note);
        if (DictionaryUtil.GetListValue(note, "goods") is { } brought) sku.reward = brought;
        var (dialogs, coins) = (IPurchaseDialogs.Current, DictionaryUtil.GetLongByKey(note, "coins"));
        if (coins > 0 || sku.CoinType == nameof(SkuType.Booster)) dialogs.ShowCoins(sku, coins);
        else dialogs.ShowAwards(sku);
    }

    public void ShowCoins(Sku sku, long coins) =>
        Show<PurchaseSuccessDialog>(sku, dialog => dialog.InitData(sku, coins), coins);
    public void ShowGems(Sku sku, long gems) => ShowCoins(sku, gems);
    public void ShowAwards(Sku sku) => Show<PurchaseAwardSuccessDialog>(sku, dialog => dialog.InitData(sku));

    /// <summary>Over the shop, too: the player waits there for what he has tapped.</summary>
    public void ShowFailure() => IDialogOpener.Current.Open(new("PurchaseFailDialog", null, AtOnce: true));

    /// <summary>
    /// Only a dialog that is there to sell closes with the purchase. The others, such as an event's main screen or the
    /// inbox, stay open as long as the player likes, so nothing can wait for them.
    /// </summary>
    static bool AtOnce => IDialogOpener.Current.IsBlocked || DialogManager.Instance.Showing.Any(static dialog =>
        dialog is not (TradeUIDialog { StaysOpen: false } or WaitingDailog or LocalStoreDialog));

    static void Show<T>(Sku sku, Action<T> fill, long coins = 0) where T : UIDialog
    {
        Note(sku, coins);
        var request = new DialogRequest(typeof(T).Name, null, AtOnce)
        {
            Init = made =>
            {
                var dialog = (T)made;
                fill(dialog);
                ForgetOnceSeen(sku.Order, dialog);
            },
            Close = () => SlotEventPoint.OnSuccessed(sku),
        };
        if (!IDialogOpener.Current.Open(request)) SlotEventPoint.OnSuccessed(sku);
    }
}
