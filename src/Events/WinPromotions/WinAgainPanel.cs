/*
 * Registers the dialogs and the award of "WinAgain" as the module loads, and shows the running
 * buff as a pendant whose limit is worded by WinAgainAward.
 */
using System.Runtime.CompilerServices;

namespace Events.WinPromotions;

/// <summary>The best win so far, which will be paid again.</summary>
public sealed class WinAgainPanel() : GatheringPendant(Key, "extraCoins")
{
    const string Key = "WinAgain";

    /// <summary>
    /// The runtime runs this before other code of the module, so nothing has to call it.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        new PlainEvent(Key).AddOpener("OpenWinAgainActivityDialog", "WinAgainActivityDialog", "Activity");
        new PlainEvent(Key).AddOpener("OpenWinAgainRewardDialog", "WinAgainSettlementDialog", "Settlement");
        AwardTable.Add(Key, static () => new WinAgainAward(), "1f99c");
    }

    protected override string Limit(BuffItem buff) => $", of {WinAgainAward.Limit(buff.ExtraData)} at most";

    protected override void OpenOffer() => Promotion.Open("WinAgainActivityDialog", "Activity");
}
