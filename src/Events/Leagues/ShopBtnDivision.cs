/*
 * Reads the division once, on creation, and opens its dialog on a tap.
 */
using Events.Contests;

namespace Events.Leagues;

/// <summary>The division's bonus, beside the shop's tabs.</summary>
public sealed class ShopBtnDivision : Component
{
    protected override void Created()
    {
        var league = BrixaLeaguesManager.Instance;
        Node.OnTap("", league.OpenDivisionDialog);
        // Without a division the tap still works, but the picture and text stay as they were.
        if (league.Division is not { } division) return;
        Node.Picture("Icon", division.Picture);
        if (division.StoreBonus > 0) Node.Write("Text", "+" + Places.Percent(division.StoreBonus));
    }
}
