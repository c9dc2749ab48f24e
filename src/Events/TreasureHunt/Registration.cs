/*
 * Enters the treasure hunt into the live events, the dialog actions and the award tables. It is a
 * module initializer, so the runtime runs it and no caller is needed.
 */
using System.Runtime.CompilerServices;

namespace Events.TreasureHunt;

/// <summary>The treasure hunt's rows in the game's tables.</summary>
static class Registration
{
    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<TreasureHunterGameManager>(signUp: 46, spin: (12, 2), deal: (12, 4));
        // Type picks both the dialog and its bundle: "OneReward" becomes
        // TreasureHunterGameMapAwardDialog from the bundle "Award". An unknown Type gives a row
        // with neither.
        ActionTable.Dialog("OpenTreasureHunterGameDialog",
            static para => DictionaryUtil.GetDictStringByKey(para, "Type") switch
            {
                "OneReward" => Row("MapAward", "Award"),
                "TreasureBox" => Row("TreasureBoxAward", "Award"),
                "GemsBox" => Row("MapGemsBox", "GemsBox"),
                "Activity" => Row("Activity", "Activity"),
                "Buff" => Row("Buff", "Buff"),
                _ => new(null, null, AtOnce: true),
            });

        AwardTable.Counter(TreasureHunterGameManager.TreasureHunterGameDice, name: "Isle Dice");
        AwardTable.Counter(TreasureHunterGameManager.TreasureHunterGameRollTime, name: "Rolls");
        AwardTable.Status(TreasureHunterGameManager.TreasureHunterGameLuckyPower, name: "Lucky Power", isReward: true);
        AwardTable.Status(TreasureHunterGameManager.TreasureHunterGameWishFortune, name: "Wish Fortune",
            isReward: true);
    }

    /// <summary>
    /// Called only from the lambda above, so the manager is asked for a bundle when the action
    /// runs, not at registration. The part must be a name that Bundle takes.
    /// </summary>
    static DialogRow Row(string dialog, string part) =>
        new($"TreasureHunterGame{dialog}Dialog", TreasureHunterGameManager.Instance.Bundle(part), AtOnce: true);
}
