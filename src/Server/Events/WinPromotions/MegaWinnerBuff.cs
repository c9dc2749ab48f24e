using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>The best mega win is paid again, times the tier of the purchase.</summary>
public sealed class MegaWinnerBuff() : GatheringBuff("MegaWinner", "CashCoins", "OpenMegaWinnerDialog")
{
    protected override bool PaysAfterRound => true;

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new MegaWinnerBuff());

    protected override long Gather(Call call, Spin spin, long sum) =>
        spin.Tier >= 2 ? Math.Max(sum, (long)(spin.Win * Figure(call, "MegaWinnerTier", 1))) : sum;
}
