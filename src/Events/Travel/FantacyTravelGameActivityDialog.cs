namespace Events.Travel;

/// <summary>The invitation. It leads members to the board, and others to the club.</summary>
public sealed class FantacyTravelGameActivityDialog : EventNoticeDialog
{
    public FantacyTravelGameActivityDialog() =>
        (feature, opens, timeFormat) = (FantacyTravelGameManager.FantacyTravelGame_Key, EventDoor.Main, "PROMOTION ENDS IN {0}");

    protected override TimeForm Form => TimeForm.Days;
}
