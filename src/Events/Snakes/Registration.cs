/*
 * Enters the snakes and ladders event, its dialogs and its awards into the shared tables, where
 * they are looked up by key. The runtime calls Register when the module is initialized, so nothing
 * here has to call it. The award keys that other classes also use come from their constants, which
 * keeps both sides in step.
 */
using System.Runtime.CompilerServices;
using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>The rows of snakes and ladders in the game's tables.</summary>
static class Registration
{
    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<SnakeLadderGameManager>(signUp: 54, spin: (12, 7), deal: (12, 2));
        // The "type" parameter picks the dialog and its bundle: "Buff" gives
        // SnakeLadderGameBuffDialog, for example. Any other or missing type yields a row without a
        // dialog name or bundle.
        ActionTable.Dialog("OpenSnakeLadderGameDialog",
            static para => DictionaryUtil.GetDictStringByKey(para, "type") switch
            {
                "Main" => new("SnakeLadderGamePanelDialog", Temple.GetkGameMainBundleName(), AtOnce: true),
                ("Buff" or "Activity") and var part =>
                    new($"SnakeLadderGame{part}Dialog", Temple.Bundle(part), AtOnce: true),
                _ => new(null, null, AtOnce: true),
            });

        // Three keys share one name, so the player sees the same dice whichever key an award
        // carries.
        foreach (var die in new[] { SnakeLadderGameManager.Dice, "SnakeLadderDice", "SnakeLadderDice1" })
            AwardTable.Counter(die, name: "Temple Dice");
        AwardTable.Counter("SnakeLadderGameSuperDice", "die@castGold", "Super Dice");
        AwardTable.Counter(SnakeLadderGameNodeItemUIAwardPanel.Shield, "military-helmet", "Helmet");
        AwardTable.Counter(SnakeLadderGameNodeItemUIAwardPanel.Balloon, "balloon", "Balloon");
        AwardTable.Counter(SnakeLadderGameNodeItemUIAwardPanel.Plane, "small-airplane", "Plane");
        AwardTable.Add(SnakeLadderGameNodeItemUIAwardPanel.Addition, static () => new SnakeLadderGameAdditionAward(),
            name: "Bigger Prize");
        AwardTable.Status(SnakeLadderGameManager.DiceBooster, name: "Dice Booster", isReward: true);
        AwardTable.Status(SnakeLadderGameManager.SnakeRemover, name: "Snake Charm", isReward: true);
        AwardTable.Status("DoubleSnakeDiceSpeed", "dice", "Dice Booster");
        AwardTable.Add("SnakeLadderBuy", new AwardKind(static () => new StatusAward()) { HasIcon = false });
    }
}
