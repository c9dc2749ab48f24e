/*
 * Enters the pick adventure in the game's tables of events, purchases, dialogs, conditions and
 * awards. The runtime calls Register when the assembly is first used; the stored lambdas look up
 * the manager only when they run.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Events.PickAdventure;

/// <summary>The pick adventure's rows in the game's tables.</summary>
static class Registration
{
    static SecPickGameManager Manager => SecPickGameManager.Instance;

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<SecPickGameManager>(signUp: 47, spin: (12, 3), deal: (12, 5));
        PurchaseSteps.Last.Add(9, "pick game", static purchased => Manager.CheckBuyCat(purchased));
        // Dash gives SecPickGameDashDialog with the bundle for Dash. Any other text than these
        // three gives a row without a dialog, so a new type must be added to the pattern.
        ActionTable.Dialog("OpenSecPickGameDialog", static para =>
            DictionaryUtil.GetDictStringByKey(para, "Type") is var type and ("Dash" or "Activity" or "Buff")
                ? new($"SecPickGame{type}Dialog", Manager.Bundle(type), AtOnce: true)
                : new(null, null, AtOnce: true));
        ConditionTable.Test("SecPickGameDashSwitch", static () => Manager.GetDailyTask()?.IsTaskDoing() == true);

        AwardTable.Counter("SecPickGameKey", name: "Key");
        AwardTable.Counter("SecPickGameCat", name: "Cat");
        AwardTable.Status(SecPickGameManager.KeyBooster, name: "Key Booster", isReward: true);
        AwardTable.Status(SecPickGameManager.LuckyBooster, name: "Lucky Booster", isReward: true);
        AwardTable.Status(SecPickGameManager.FortuneBooster, name: "Fortune Booster", isReward: true);
    }
}
