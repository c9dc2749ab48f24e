/*
 * Enters the circle road in the tables for live events, purchases, actions and awards. The runtime
 * calls Register once, when the module is initialized, so no other code has to call it. The
 * purchase and dialog lambdas ask for the manager's instance only when they are run.
 */
using System.Runtime.CompilerServices;

namespace Events.CircleRoad;

/// <summary>The circle road's rows in the game's tables.</summary>
static class Registration
{
    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<CircleRoadGameManager>(signUp: 48, spin: (12, 8), deal: (12, 6));
        PurchaseSteps.Last.Add(9, "circle road", static purchased =>
            CircleRoadGameManager.Instance.CheckBuyCircleRoadGameCoinBoosterBuff(purchased), within: 1);
        // Type is both the check and part of the name: "Buff" gives CircleRoadGameBuffDialog with
        // the bundle for "Buff". Any other value gives null for both.
        ActionTable.Dialog("OpenCircleRoadGameDialog", static para =>
            DictionaryUtil.GetDictStringByKey(para, "Type") is ("Activity" or "Buff") and var part
                ? new($"CircleRoadGame{part}Dialog", CircleRoadGameManager.Instance.Bundle(part), AtOnce: true)
                : new(null, null, AtOnce: true));

        AwardTable.Counter(CircleRoadGameManager.Dice, name: "Town Dice");
        AwardTable.Add(CircleRoadGameManager.Hammer,
            new AwardKind(static () => new HammerAward(), Name: "Hammer") { IsReward = true });
        AwardTable.Add(CircleRoadGameManager.Addition, static () => new AdditionAward(),
            "glowing-star", "Bigger Prize");
        AwardTable.Status(CircleRoadGameManager.CoinBooster, name: "Coin Booster");
        AwardTable.Status(CircleRoadGameManager.LuckyBooster, name: "Lucky Booster");
        AwardTable.Status("CircleRoadGameDiceBooster", name: "Dice Booster");
    }

    /// <summary>Its three sizes have a picture each.</summary>
    sealed class HammerAward : CounterAward
    {
        /// <summary>
        /// The SubType is appended to the award's type, so each size gets its own name, which
        /// GetType2 returns too.
        /// </summary>
        public override string GetIconName() => Type + GetStringFromExtraDataByKey("SubType");
        public override string GetType2() => GetIconName();
    }

    sealed class AdditionAward : CounterAward
    {
        /// <summary>
        /// The count is shown as a percentage, whichever group is asked for.
        /// </summary>
        public override string GetAwardTextGroupText(string group) => Utilities.TestPercentString(GetCount());
    }
}
