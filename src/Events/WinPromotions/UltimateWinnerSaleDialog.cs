/*
 * Fills the tiers of a promotion window with win ratios from the settings, matched by position.
 */
using Events.Contests;

namespace Events.WinPromotions;

/// <summary>What each size of win brings on top.</summary>
public sealed class UltimateWinnerSaleDialog : WinPromotionDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var ratios = QMConfig.Instant.GetListValue("UltimateWinner", "winRatio");
        // A tier past the end of the list shows 0.0 as a percentage.
        foreach (var (i, tier) in Node.Find("ContentPanel/Tiers")!.Children.Index())
            tier.Write("Value", Places.Percent(Utilities.CastValueDouble(ratios?.ElementAtOrDefault(i) ?? 0.0)));
    }
}
