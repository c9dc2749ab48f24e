using System.Runtime.CompilerServices;

namespace Events.WinPromotions;

/// <summary>The best win so far, which will be paid again.</summary>
public sealed class WinAgainPanel() : GatheringPendant(Key, "extraCoins")
{
    const string Key = "WinAgain";

    [ModuleInitializer]
    internal static void Register()
    {
        new PlainEvent(Key).AddOpener("OpenWinAgainActivityDialog", "WinAgainActivityDialog", "Activity");
        new PlainEvent(Key).AddOpener("OpenWinAgainRewardDialog", "WinAgainSettlementDialog", "Settlement");
        AwardTable.Status(Key, "1f99c", "Win Again");
    }

    protected override void OpenOffer() => Promotion.Open("WinAgainActivityDialog", "Activity");
}
