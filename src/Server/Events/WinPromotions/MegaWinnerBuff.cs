using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>The best mega win is paid again, times the tier of the purchase.</summary>
public sealed class MegaWinnerBuff() : GatheringBuff("MegaWinner", "CashCoins", "OpenMegaWinnerDialog")
{
    private const string Run = "run";

    protected override bool PaysAfterRound => true;

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new MegaWinnerBuff());

    /// <summary>Free spins that are a mega win together say so with their last, which may win nothing itself.</summary>
    protected override long Gather(Call call, Spin spin, long sum)
    {
        var win = spin.Win;
        if (spin.Cost > 0) State(call)[Run] = 0L;
        else if (spin.IsFreeRun) State(call)[Run] = win += DictionaryUtil.GetLongByKey(State(call), Run);
        return spin.Tier < 2 ? sum : Math.Max(sum, (long)(win * Figure(call, "MegaWinnerTier", 1)));
    }
}
