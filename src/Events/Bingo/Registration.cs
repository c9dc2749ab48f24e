/*
 * Enters bingo in the game's tables of events, connection hooks, actions, awards and conditions.
 * The runtime calls Register once as the module initializer, so no other code has to. The lambdas
 * put off their lookups until a table or hook runs them.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Events.Bingo;

/// <summary>Bingo's rows in the game's tables.</summary>
static class Registration
{
    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<BingoGameManager>(signUp: 38, spin: (12, 1), deal: (12, 3));
        GameHooks.Connecting.Add(8, "bingo", static channel => channel.AddHandler(BingoGameData.Instance));
        BingoActions.Add();

        AwardTable.Counter("BingoBall", "BingoBall:B:bingoB", "Ball Calls");
        AwardTable.Counter("BingoWildBall", "BingoBall:W:bingoWild", "Wild Balls");
        AwardTable.Counter("BingoSuperBallCall", name: "Super Calls");
        AwardTable.Status(BingoGameManager.BallBooster, "BingoBall:X2:bingoG", "Ball Booster", isReward: true);
        AwardTable.Status(BingoGameManager.ChestBooster, name: "Chest Booster", isReward: true);
        AwardTable.Add("BingoAddition", static () => new BingoAdditionAward(), "1f388", "Bigger Prize");

        // Without a daily task the chain gives null, which does not equal true, so the condition
        // fails instead of throwing.
        ConditionTable.Test("BingoDashSwitch",
            static () => BingoGameManager.Instance.GetDailyTask()?.IsTaskDoing() == true);
        ConditionTable.Test("BingoCouponSwitch",
            static () => CouponManager.Instance.GetCouponEventByFeature(BingoGameManager.Key) != null);
    }
}
