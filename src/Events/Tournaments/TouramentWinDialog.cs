/*
 * Tells SlotEventPoint once the player has collected the tournament's prize.
 */
using Events.Contests;

namespace Events.Tournaments;

/// <summary>A tournament's prize.</summary>
public sealed class TouramentWinDialog : PlaceRewardDialog
{
    protected override void OnCollected() => SlotEventPoint.OnTouramentWinClose();
}
