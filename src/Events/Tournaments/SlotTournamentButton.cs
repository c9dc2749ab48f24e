using Events.Contests;
using Game.Slots.Runtime;

namespace Events.Tournaments;

/// <summary>The player's place in the tournament and the time left; it calls the panel in.</summary>
public sealed class SlotTournamentButton : ContestButton
{
    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.TourRefresh, Refresh);
    }

    public override void OnButtonClick() => Stage.Bus.Send(SlotControllerConstants.SetTournamentPanelAniMsg);

    protected override void Refresh()
    {
        var room = TourData.Instance.tourRoom;
        var rank = room is { Status: TourStatus.Running, Own: { Points: > 0 } own } ? own.Rank : 0;
        Node.Write("Rank", rank > 0 ? $"#{rank}" : "");
        Show("--", 0);
        if (room != null) CountdownText.Start(Node, "Text", room.End);
    }
}
