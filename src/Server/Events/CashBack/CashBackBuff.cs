using System.Runtime.CompilerServices;

namespace Server.Events.CashBack;

/// <summary>Puts by a share of each bet that wins nothing, and offers the sum when the time is up.</summary>
public sealed class CashBackBuff() : SettledBuff("CashBack")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new CashBackBuff());

    /// <summary>The share of an award that names none.</summary>
    private const double Usual = 0.02;

    protected override void Give(Call call, double minutes, Dict award)
    {
        var state = State(call);
        state["end"] = Buffs.RunsUntil(call, Key) + (long)(minutes * 60_000);
        state["Ratio"] = Math.Max(DictionaryUtil.GetDoubleByKey(state, "Ratio"),
            DictionaryUtil.GetDoubleValue(award, Usual, "ExtraData", "Ratio"));
        Add(call, 0);
    }

    protected override void Count(Call call, Spin spin)
    {
        if (spin.Win == 0) Add(call, (long)(spin.Cost * DictionaryUtil.GetDoubleByKey(State(call), "Ratio")));
    }

    private void Add(Call call, long coins)
    {
        var state = State(call);
        state["CashCoins"] = DictionaryUtil.GetLongByKey(state, "CashCoins") + coins;
        Tell(call, Key, DictionaryUtil.GetLongByKey(state, "end"), state.Copy());
    }

    protected override void Settle(Call call)
    {
        if (!IsOver(call, DictionaryUtil.GetLongByKey(State(call), "end"))) return;
        if (DictionaryUtil.GetLongByKey(State(call), "CashCoins") is > 0 and var coins)
            Rewards.Offer(call, $"{Key}{call.NextNumber()}", "OpenCashBackDialog", Due, [Awards.Of("Coins", coins)]);
        State(call).Clear();
    }
}
