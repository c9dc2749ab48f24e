/*
 * Follows TourData by polling: Update redraws when the room is replaced, goes silent or leaves its
 * "time's up" stretch, and otherwise only swaps the time and the prize. Refresh stores what it has
 * drawn in _room and _timeUp, which the next Update compares against. When the countdown runs out,
 * it asks the server for the new state.
 */
using Events.Contests;
using Game.Slots.Runtime;

namespace Events.Tournaments;

/// <summary>
/// The tournament beside the reels: the rows around the player, or the last winners until the next begins.
/// </summary>
public sealed class TourUIManager : SidePanel
{
    static readonly string[] Grounds = ["tourney", "arena", "salon"];

    /// <summary>Seconds for which the time and the prize in reach show in turn.</summary>
    const float Turn = 5;

    [Child("Panel/Rows")] Node rows = null!;
    TourRoom? _room;
    /// <summary>
    /// Rank at the last refresh with an own row; -1 until there is one, so that the first showing
    /// doesn't pop.
    /// </summary>
    int myRank = -1;
    bool _timeUp;

    protected override string CalledBy => SlotControllerConstants.SetTournamentPanelAniMsg;

    static TourData Tour => TourData.Instance;

    protected override void Created()
    {
        base.Created();
        Listen<int>(SlotControllerConstants.SetTournamentPanelBgColorMsg, index =>
            Node.Get<Image>("Panel/Frame")!.Palette = Grounds.ElementAtOrDefault(index) ?? Grounds[0]);
        Node.OnTap("Panel/Frame", static () => Tour.OpenDialog("TouramentInfoDialog", init: static dialog =>
        {
            foreach (var (i, coins) in (Tour.tourRoom?.AwardCoins ?? []).Index())
                dialog.Node.Write($"ContentPanel/Prizes/{i + 1}/Text", coins);
        }));
        Refresh();
    }

    protected override void Update()
    {
        Node.Switch("Panel", Tour.IsUnlock);
        if (_room != Tour.tourRoom || _timeUp != (_room?.IsTimeUp == true)) Refresh();
        // Clock time 7 gives 7 % 10 = 7, at least 5, so the prize shows; at 12 it is 2 and the
        // time shows.
        var prize = _room?.Status == TourStatus.Running && Stage.Clock.Time % (2 * Turn) >= Turn;
        Node.Switch("Panel/Prize", prize);
        Node.Switch("Panel/Time", !prize);
    }

    void Refresh()
    {
        _room = Tour.tourRoom;
        _timeUp = _room?.IsTimeUp == true;
        Places.ShowShort(rows, _room?.Users ?? []);
        Node.Switch("Panel/Empty", _room == null);
        Node.Get<CountdownText>("Panel/Time")?.Stop();
        Node.Write("Panel/Time", "--");
        if (_room == null) return;
        var running = _room.Status == TourStatus.Running;
        CountdownText.Start(Node, "Panel/Time", _room.End.AddSeconds(1), Tour.UpdateStatus,
            running ? $"{_room.Count} PLAYERS {{0}}" : _timeUp ? "TIME'S UP" : "NEXT IN:{0}");
        if (!running) return;
        // A player beyond the paid places, or without a row, sees the last paid one: rank 12 with
        // 5 prizes gives place 5, read at index 4.
        var place = Math.Min(_room.Own?.Rank ?? int.MaxValue, _room.AwardCoins.Count);
        Node.Write("Panel/Prize",
            $"#{place} WINS {Utilities.AbbreviateNumber(_room.AwardCoins.ElementAtOrDefault(place - 1))}");
        if (_room.Own is not { } own) return;
        var row = rows.Find($"{_room.Users.IndexOf(own) + 1}")!;
        // The row swells when the rank number has fallen, which is a better place, and shrinks
        // when it has risen.
        if (own.Points == 0) row.Write("Points", "WIN!");
        else if (myRank != -1 && own.Rank != myRank) row.Pop(own.Rank < myRank ? 1.25f : 0.8f);
        myRank = own.Rank;
    }
}
