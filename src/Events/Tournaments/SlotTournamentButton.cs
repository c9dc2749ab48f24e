/*
 * Compares the tournament room with the last one drawn in every Update and redraws only on a
 * difference. Polling is needed because a room also disappears, or leaves "time's up", merely
 * through time passing, without a message.
 */
using Events.Contests;
using Game.Slots.Runtime;

namespace Events.Tournaments;

/// <summary>The player's place in the tournament and the time left; it calls the panel in.</summary>
public sealed class SlotTournamentButton : ContestButton
{
    (TourRoom? Room, bool TimeUp) _shown;

    static (TourRoom?, bool) Now => (TourData.Instance.tourRoom, TourData.Instance.tourRoom?.IsTimeUp == true);

    protected override void Update()
    {
        base.Update();
        if (_shown != Now) Refresh();
    }

    public override void OnButtonClick() => Stage.Bus.Send(SlotControllerConstants.SetTournamentPanelAniMsg);

    protected override void Refresh()
    {
        var (room, timeUp) = _shown = Now;
        // Rank 0 stands for no place, as before the first points.
        var rank = room is { Status: TourStatus.Running, Own: { Points: > 0 } own } ? own.Rank : 0;
        Node.Write("Rank", rank > 0 ? $"#{rank}" : room is { Status: TourStatus.Ready } && !timeUp ? "NEXT IN:" : "");
        Node.Get<CountdownText>("Text")?.Stop();
        Show(timeUp ? "TIME'S UP" : "--", 0);
        if (room != null && !timeUp) CountdownText.Start(Node, "Text", room.End);
    }
}
