namespace Events.Raffle;

/// <summary>No ticket has won. The server hears that the player knows.</summary>
public sealed class BrixaRaffleFailDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (qmAction == null) return;
        EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
        new UpdateReward(qmAction.eventID, "Remove", [], "", null).Send();
    }
}
