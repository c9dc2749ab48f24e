/*
 * Puts the shop's opener in place as a service at sign-up, and loads the offers and the festival
 * in the same step. Open returns true when it opens a new dialog and false when it only turns the
 * one that is there.
 */
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Dialogs;

namespace Game.Shop;

/// <summary>Opens the shop, once at a time. An open one turns to the section that is asked for.</summary>
sealed class ShopOpener : IShopOpener
{
    [ModuleInitializer]
    internal static void Register() => GameHooks.SignedUp.Add(21, "shop", static _ =>
    {
        Stage.Current.SetService<IShopOpener>(new ShopOpener());
        ShopManager.Instance.ShopOfferInit();
        ShopFestivalManager.Instance.InitConfig();
    });

    public bool Open(string source, string tab, bool onClick, Action? closed, QMAction? action)
    {
        // For an open shop only the tab counts: source, onClick, closed and action go unused.
        if (ShopDialog.Instance is { } open)
        {
            open.TurnTo(tab);
            return false;
        }
        action ??= new ManualQMAction();
        action.log["PlaceMent"] = source;
        DialogManager.OpenAtOnce<ShopDialog>(action, dialog =>
        {
            dialog.onClick = onClick;
            dialog.mBtnMessageType = tab;
        }, closed);
        return true;
    }
}
