using Engine.Animation;
using Events.Contests;
using Game.Slots.Runtime;

namespace Events.Leagues;

/// <summary>The four rows around the player. After a rise the player's own slides up into its place.</summary>
public sealed class SlotBrixaLeaguesPanel : SidePanel
{
    public const string Message = "OnSlotBrixaLeaguesPanelMsg";

    [Child("Panel/Rows")] Node rows = null!;
    int _rank;

    protected override string CalledBy => Message;

    static BrixaLeaguesManager League => BrixaLeaguesManager.Instance;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("Panel/Frame", static () => League.OpenIndieGameMainPanelDialog());
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, InitUsers);
        Listen(BrixaLeaguesManager.UsersMsg, () =>
        {
            if (BetweenSpins.Now) InitUsers();
        });
        Listen(BrixaLeaguesManager.SeasonEndMsg, GiveWay);
        Listen(BrixaLeaguesManager.NextSeasonMsg, InitUsers);
        InitUsers();
    }

    void InitUsers()
    {
        Places.ShowShort(rows, League.mSlotUsers);
        Node.Switch("Panel/Empty", League.mSlotUsers.Count == 0);
        var rank = League.mUser?.Rank ?? 0;
        if (rank < _rank && rows.Find($"{League.mSlotUsers.FindIndex(static user => user.IsOwn) + 1}") is { } own)
        {
            var place = own.AnchoredPosition;
            own.AnchoredPosition = place with { Y = place.Y - own.Size.Y };
            own.MoveTo(place, 0.4);
        }
        _rank = rank;
    }
}
