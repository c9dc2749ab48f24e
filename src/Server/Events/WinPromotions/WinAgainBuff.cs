using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>The best win of its time is paid again, up to "Most" usual bets.</summary>
public sealed class WinAgainBuff() : GatheringBuff("WinAgain", "extraCoins", "OpenWinAgainRewardDialog")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new WinAgainBuff());

    protected override long Gather(Call call, Spin spin, long sum) =>
        Math.Max(sum, Math.Min(spin.Win, (long)(Figure(call, "Most", 100) * Bets.Usual(call))));
}
