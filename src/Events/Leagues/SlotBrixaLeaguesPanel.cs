using Engine.Animation;
using Events.Contests;
using Game.Slots.Runtime;

namespace Events.Leagues;

/// <summary>The four rows around the player. After a rise the player's own slides up into its place.</summary>
public sealed class SlotBrixaLeaguesPanel : SidePanel
{
    public const string Message = "OnSlotBrixaLeaguesPanelMsg";

    [Child("Panel/Rows")] Node rows = null!;
    readonly Dictionary<Node, System.Numerics.Vector2> _places = [];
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

    static double MoveTime(int places) =>
        places switch { > 20 => 3, > 10 => 2, > 3 => places * 0.1, _ => places * 0.2 };

    void InitUsers()
    {
        Places.ShowShort(rows, League.mSlotUsers);
        Node.Switch("Panel/Empty", League.mSlotUsers.Count == 0);
        var rank = League.mUser?.Rank ?? 0;
        if (rank < _rank && rows.Find($"{League.mSlotUsers.FindIndex(static user => user.IsOwn) + 1}") is { } own)
        {
            // From its place in the screen: a move that is under way mustn't shift it for good.
            _places.TryAdd(own, own.AnchoredPosition);
            own.AnchoredPosition = _places[own] with { Y = _places[own].Y - own.Size.Y };
            own.MoveTo(_places[own], MoveTime(_rank - rank));
        }
        _rank = rank;
    }
}
