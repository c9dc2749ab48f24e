using Game.Slots.Data;

namespace Server.Economy;

/// <summary>
/// What a paid spin brings later is won at its bet: the free runs that follow it, and a bonus for each that a spin has
/// reported. Machines keep to that; a report that claims more is cut to what was earned, for all who read it.
/// What a machine still owed when the game ended comes as "playedOut", and isn't asked here.
/// </summary>
internal static class EarnedBets
{
    private const string Part = "earnedBets", Earlier = "earlierBets";

    // Of one machine: the last paid bet, the highest, and those of the bonuses that are still to be credited.
    private const string Last = "last", Highest = "highest", Bonuses = "bonuses";

    /// <summary>A bonus that has brought less than a coin is never credited, so some stay behind.</summary>
    private const int MostBonuses = 10;

    /// <summary>Before a spin is booked: notes a paid one, and holds a free run to it.</summary>
    public static void Settle(Call call)
    {
        var machine = Machine(call);
        if (!call.Flag("freeRun"))
        {
            machine[Last] = call.Number("bet");
            machine[Highest] = Math.Max(call.Number("bet"), DictionaryUtil.GetLongByKey(machine, Highest));
        }
        else
        {
            // Some go by the average of the bets that have led to them, which only the machine knows.
            Cut(call, call.Flag("atAverageBet")
                ? Math.Max(DictionaryUtil.GetLongByKey(machine, Highest),
                    DictionaryUtil.GetLongByKey(call.Player.State, Earlier))
                : DictionaryUtil.GetLongByKey(machine, Last));
        }
        var bonuses = (call.Flag("triggerBonus") ? 1 : 0) + Math.Clamp(call.Number("moreBonuses"), 0, MostBonuses);
        if (bonuses == 0) return;
        machine[Bonuses] = Waiting(machine).Concat(Enumerable.Repeat<object?>(call.Number("bet"), (int)bonuses))
            .TakeLast(MostBonuses).ToList();
    }

    /// <summary>A bonus that no spin has reported brings nothing.</summary>
    public static Amount BookBonus(Call call)
    {
        var waiting = Waiting(Machine(call));
        // Over a bad link an older one may come after the next spin.
        var at = waiting.LastIndexOf(call.Number("bet"));
        if (at < 0) at = waiting.Count - 1;
        Cut(call, at < 0 ? 0 : Utilities.CastValueLong(waiting[at]));
        if (at >= 0) waiting.RemoveAt(at);
        return Reasons.Drawn(call);
    }

    private static Dict Machine(Call call)
    {
        var (player, name) = (call.Player, call.Text("themeName"));
        // Whoever played before this was kept may have filled a machine's meter at any bet.
        if (!player.State.ContainsKey(Part) && call.Group("spinCount") > 0) player.State[Earlier] = BetConfig.Most;
        var machines = player.Part(Part);
        if (machines.GetValueOrDefault(name) is not Dict machine) machines[name] = machine = [];
        return machine;
    }

    private static List<object?> Waiting(Dict machine) => DictionaryUtil.GetListValue(machine, Bonuses) ?? [];

    private static void Cut(Call call, long earned)
    {
        var (bet, win) = (call.Number("bet"), call.Number("number"));
        if (earned > 0 && bet <= earned) return;
        call.World.Log($"{call.Text("themeName")} reports {win} won at {bet}; {earned} was earned");
        call.Body["number"] = earned == 0 ? 0 : (long)((Int128)win * earned / bet);
        call.Body["bet"] = Math.Max(earned, 1);
    }
}
