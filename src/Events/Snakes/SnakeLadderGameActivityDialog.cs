/*
 * Sets up the shared event notice with this event's key, its main door and a countdown in days.
 */
namespace Events.Snakes;

/// <summary>The invitation.</summary>
public sealed class SnakeLadderGameActivityDialog : EventNoticeDialog
{
    public SnakeLadderGameActivityDialog() =>
        (feature, opens, timeFormat) = (SnakeLadderGameManager.Key, EventDoor.Main, "PROMOTION ENDS IN {0}");

    protected override TimeForm Form => TimeForm.Days;
}
