/*
 * Registers the openers and conditions of both promotions when the module loads, and gives the
 * panels and dialogs one place to reach the promotions and the wheel's buff.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;
using Game.Slots.Runtime;

namespace Events.CashBack;

/// <summary>The rows of cash back and its big-win wheel in the game's tables.</summary>
static class Registration
{
    /// <summary>
    /// Each read makes a new PlainEvent from the key, so do not count on getting the same instance
    /// twice.
    /// </summary>
    public static PlainEvent CashBack => new("CashBack");
    public static PlainEvent Wheel => new("CashBackBigWinWheel");
    public static BuffItem? WheelBuff => BuffDataManager.Instance.GetBuffNodeByKey("BigWinWheel");

    [ModuleInitializer]
    internal static void Register()
    {
        CashBack.AddOpener("OpenCashBackDialog", nameof(CashBackCollectDialog), "Activity");
        ActionTable.Dialog("OpenCashBackInfoDialog", static para => new(
            DictionaryUtil.GetBoolByKey(para, "isMain") ? "CashBackDialog" : "CashBackTableDialog",
                CashBack.Bundle("Activity")));
        Wheel.AddOpener("OpenCashBackBigWinWheelDialog", "CashBackBigWinWheelActivityDialog", "Activity");
        Wheel.AddOpener("OpenCashBackBigWinWheelMainDialog", nameof(CashBackBigWinWheelMainDialog), "Main");

        // Holds once the promotion is over while its buff is still there.
        ConditionTable.Test("CashBackCondition", static () => CashBack.Buff != null && !CashBack.IsOn);
        ConditionTable.Test("BigWinWheelCondition", static () => !Wheel.IsOn);
        ConditionTable.Test("BigWinWheelBuff", static () => WheelBuff != null);
        // Needs the buff and a big win on the current machine; without a machine the chain gives
        // null, which is not true.
        ConditionTable.Test("BigWinWheelSwitch",
            static () => WheelBuff != null && SlotController.Current?.machineGameState?.ShowBigwin() == true);
    }
}
