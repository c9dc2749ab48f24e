/*
 * Enters cooking into the game's shared tables as the module loads: the live event, its connection
 * handler, the actions that open its dialogs, the names of its awards and the condition on its
 * dash task.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>Cooking's rows in the game's tables.</summary>
static class Registration
{
    /// <summary>
    /// The runtime calls this before the module's other code is used, so no caller is needed.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<CookingMasterManager>(signUp: 41, spin: (12, 14), deal: (16, 0));
        GameHooks.Connecting.Add(11, "cooking", static channel => channel.AddHandler(CookingMasterData.Instance));
        Opener("Activity", atOnce: false);
        Opener("Buff", atOnce: false);
        Opener("LevelWheel", atOnce: true);
        Opener("RankSettlement", atOnce: true);

        AwardTable.Counter(CookingMasterManager.CurrencyKind, name: "Bells");
        AwardTable.Counter("CookingMasterWildBasket", name: "Wild Basket");
        AwardTable.Counter(CookingMasterManager.PointKind, name: "Points");
        AwardTable.Status(CookingMasterManager.CoinBooster, name: "Coin Booster", isReward: true);
        AwardTable.Status("CookingMasterBasketBooster", name: "Basket Booster", isReward: true);
        // True only while there is a dash task that isn't done; without a task, null == false
        // gives false.
        ConditionTable.Test("CookingDashSwitch", static () => Kitchen.DashTask?.IsTaskDone() == false);
    }

    /// <summary>
    /// One part forms each name: Buff gives the action OpenCookingMasterBuffDialog, the dialog
    /// CookingMasterBuffDialog and the bundle of Buff. The bundle is passed as a function, so it
    /// isn't looked up during registration.
    /// </summary>
    static void Opener(string part, bool atOnce) => ActionTable.Dialog($"OpenCookingMaster{part}Dialog",
        $"CookingMaster{part}Dialog", () => Kitchen.Bundle(part), atOnce);
}
