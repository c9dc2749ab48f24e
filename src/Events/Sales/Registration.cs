/*
 * Registers, at module load, the actions that open the sales' dialogs, and the condition for the
 * VIP booster.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Activities;
using Game.Actions.Conditions;
using Game.Shop.Vip;

namespace Events.Sales;

/// <summary>The rows of the sales that only raise, cut or sell packages.</summary>
static class Registration
{
    [ModuleInitializer]
    internal static void Register()
    {
        Activity("ShopAddMore", "ShopAddMoreDialog");
        Activity("UptoSale", "UptoSaleDialog");
        Activity(VipConfig.VIPBooster, nameof(VIPBoosterDialog));
        Activity("ExtraSpinSale", "ExtraSpinSaleDialog");
        Activity(CocktailTreatItem.Key, "CocktailTreatActivityDialog", atOnce: true);
        // Needs a booster, a machine in play and a show time of 0 for that machine; in the lobby,
        // with no machine, it is false.
        ConditionTable.Switch("VIPBoosterCondition", static () => VipConfig.GetInstance().HasVipBooster
            && PlayContext.Current.Machine is { } machine
                && OneMachineStatistics.GetInstance().GetShowTime(machine) == 0);
    }

    /// <summary>
    /// The action's name comes from the dialog's: "UptoSaleDialog" answers to "OpenUptoSaleDialog".
    /// The key only finds the bundle, which is looked up when the lambda runs.
    /// </summary>
    static void Activity(string key, string dialog, bool atOnce = false) =>
        ActionTable.Dialog("Open" + dialog, dialog, () => ActivityDataManager.Instance.GetDialogBundle(key), atOnce);
}
