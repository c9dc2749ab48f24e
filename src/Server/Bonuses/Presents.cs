using System.Runtime.CompilerServices;

namespace Server.Bonuses;

/// <summary>
/// What the house gives of its own accord: something each week, thanks to who has bought, and once a day a comfort for
/// who has run out of coins. Its coins are counted in hourly bonuses of the player's level.
/// </summary>
public sealed class Presents() : Feature("presents")
{
    private const string Bought = "bought", Thanked = "thanked", Comfort = "comfort", Comforted = "comforted",
        ComfortId = "OutOfCoins", Week = "week";

    [ModuleInitializer]
    internal static void Register()
    {
        // A finished quest may have paid with the last coins: nobody needs comfort then.
        FeatureTable.Add(new Presents(), order: 20);
        Reasons.Set("GiveOutOfCoinsReward", Console);
    }

    public override void OnNewDay(Call call)
    {
        if (!call.World.Greets || !call.GroupFlag("welcome")) return;
        var (state, today) = (call.Player.Part(Key), TimeMark.DayStart(call.Now));
        // Days are counted from a Thursday.
        var week = (today / TimeMark.Day + 3) / 7;
        var monday = (week * 7 - 3) * TimeMark.Day;
        var weekly = DictionaryUtil.GetListValue(call.World.Content.Rules(Key), "Weekly")!;
        if (DictionaryUtil.GetLongByKey(call.Player.Record, "registTime") < monday
            && DictionaryUtil.GetLongByKey(state, Week) < week)
        {
            state[Week] = week;
            Give(call, $"Week-{week}", (Dict)weekly[(int)(week % weekly.Count)]!);
        }

        var thanks = Rule(call, "Buyer");
        var pause = DictionaryUtil.GetLongByKey(thanks, "everyDays") * TimeMark.Day;
        if (!state.ContainsKey(Bought) || DictionaryUtil.GetLongByKey(state, Thanked) > today - pause) return;
        state.Remove(Bought);
        state[Thanked] = today;
        Give(call, $"Thanks-{today / TimeMark.Day}", thanks);
    }

    public override void OnPurchase(Call call, Product product) => call.Player.Part(Key)[Bought] = call.Now;

    public override void OnSpin(Call call, Spin spin)
    {
        var state = call.Player.Part(Key);
        if (!call.World.Greets || call.Player.Coins >= Bets.Lowest(call)
            || Days.IsHad(call, DictionaryUtil.GetLongByKey(state, Comforted)))
            return;
        state[Comforted] = TimeMark.DayStart(call.Now);
        var coins = Coins(call, Rule(call, "OutOfCoins"));
        state[Comfort] = coins;
        // Kept until it is paid: who closes the game before that finds it when his coins run out again.
        ServerEvents.Add(call, ComfortId, new Dict
        {
            ["Result"] = "OpenGiveOutOfCoinsRewardDialog", ["TriggerPoint"] = "NearlyOutOfCoins", ["Priority"] = 100L,
            ["EndTime"] = TimeMark.DayStart(call.Now) + TimeMark.Day,
            // Free spins may have brought more meanwhile.
            ["ConditionUnit"] = new Dict { ["BalanceBetRatio"] = "0,0" },
            ["Para"] = new Dict
            {
                ["outOfCoinEventType"] = "daily", ["Reward"] = new List<object?> { Awards.Of("Coins", coins) },
            },
        });
    }

    /// <summary>The lowest bet, and what was promised on top of it.</summary>
    private static Amount Console(Call call)
    {
        var state = call.Player.Part("presents");
        var promised = DictionaryUtil.GetLongByKey(state, Comfort);
        call.Player.Part("events").Remove(ComfortId);
        if (!state.Remove(Comfort)) return Reasons.MinBet(call);
        return new Amount(Bets.LowestHere(call) + promised);
    }

    /// <summary>Prizes are kept for 60 days, and the first to end shows first: a gift lets them go ahead.</summary>
    private static void Give(Call call, string id, Dict present)
    {
        var (type, coins) = (DictionaryUtil.GetDictStringByKey(present, "Pays"), Coins(call, present));
        var pays = type == "AddRewards"
            ? new Dict
            {
                ["Content"] = present["Content"],
                ["Reward"] =
                    DictionaryUtil.GetListValue(present, "Reward")!.Prepend(Awards.Of("Coins", coins)).ToList(),
            }
            : new Dict { ["Count"] = coins > 0 ? coins : present["Count"] };
        ServerEvents.Add(call, id, new Dict
        {
            ["Result"] = present["Result"], ["TriggerPoint"] = "EnterApp,BackLobby",
            ["EndTime"] = call.Now + 61 * TimeMark.Day,
            ["Para"] = new Dict
            {
                ["ContentText"] = "A gift from the house.",
                ["ButtonAction"] = new Dict { ["Type"] = type, ["Para"] = pays },
            },
        });
    }

    private static long Coins(Call call, Dict present) =>
        Awards.Coins(call, [Awards.Of("HCoins", DictionaryUtil.GetDoubleByKey(present, "Coins"))]);

    private static Dict Rule(Call call, string name) =>
        DictionaryUtil.GetDictionaryValue(call.World.Content.Rules("presents"), name)!;
}
