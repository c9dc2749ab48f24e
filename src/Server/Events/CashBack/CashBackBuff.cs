/*
 * Keeps a timed buff whose state holds an end time, a ratio and a growing sum of coins. Give
 * starts or extends it, Count puts by a share of a spin without a win, and Settle offers the sum
 * once the end has passed and then empties the state.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.CashBack;

/// <summary>Puts by a share of each bet that wins nothing, and offers the sum when the time is up.</summary>
public sealed class CashBackBuff() : SettledBuff("CashBack")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new CashBackBuff());

    /// <summary>The share of an award that names none.</summary>
    private const double Usual = 0.02;

    private const string End = "end", Gathered = "CashCoins";

    protected override void Give(Call call, double minutes, Dict award)
    {
        var state = State(call);
        // A stored end is extended, not restarted; without one the time runs from now. 30 minutes
        // add 1,800,000 ms.
        state[End] = DictionaryUtil.GetLongByKey(state, End, call.Now) + (long)(minutes * 60_000);
        state["Ratio"] = Math.Max(DictionaryUtil.GetDoubleByKey(state, "Ratio"),
            DictionaryUtil.GetDoubleValue(award, Usual, "ExtraData", "Ratio"));
        Tell(call);
    }

    protected override void Count(Call call, Spin spin)
    {
        // The cast drops fractions: at a ratio of 0.02 a cost of 1,000 adds 20 coins, a cost of 40
        // none.
        if (spin.Win == 0) Add(call, (long)(spin.Cost * DictionaryUtil.GetDoubleByKey(State(call), "Ratio")));
    }

    private void Add(Call call, long coins)
    {
        var state = State(call);
        state[Gathered] = DictionaryUtil.GetLongByKey(state, Gathered) + coins;
        Tell(call);
    }

    protected override void Tell(Call call) =>
        Tell(call, Key, DictionaryUtil.GetLongByKey(State(call), End), State(call).Copy());

    protected override void Settle(Call call)
    {
        if (DictionaryUtil.GetLongByKey(State(call), End) > call.Now) return;
        if (DictionaryUtil.GetLongByKey(State(call), Gathered) is > 0 and var coins)
            Rewards.Offer(call, $"{Key}{call.NextNumber()}", "OpenCashBackDialog", Due, [Awards.Of("Coins", coins)]);
        State(call).Clear();
    }
}
