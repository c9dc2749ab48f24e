using System.Runtime.CompilerServices;
using Events.Contests;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.Tournaments;

public enum TourStatus { Ready, Running, Award }

/// <summary>The player's room as it was last pushed.</summary>
/// <param name="Users">The rows around the player; between tournaments, the last one's winners.</param>
/// <param name="End">Of the phase.</param>
public sealed record TourRoom(TourStatus Status, int Count, List<Standing> Users, List<long> AwardCoins, DateTime End)
{
    public static TourRoom Read(Dict room)
    {
        var status = (TourStatus)DictionaryUtil.GetIntByKey(room, "status");
        var users = room.GetValueOrDefault(status == TourStatus.Running ? "tourUsers" : "awardUsers");
        return new(status, DictionaryUtil.GetIntByKey(room, "count"), Places.Read(users, "points") ?? [],
            DictionaryUtil.GetListValue(room, "awardCoins")?.ConvertAll(static c => Utilities.CastValueLong(c)) ?? [],
            ServerTime.Now.AddSeconds(DictionaryUtil.GetIntByKey(room, "leftTime")));
    }

    /// <summary>The pause begins with "time's up", and ends counting down to the next tournament.</summary>
    public bool IsTimeUp => Status != TourStatus.Running && End - ServerTime.Now > TimeSpan.FromSeconds(20);

    public Standing? Own => Users.Find(static user => user.IsOwn);
}

/// <summary>Reports each win to the running tournament, and keeps the room that the server pushes.</summary>
public sealed class TourData() : ContestManager("Tournament"), ITournamentPoints
{
    /// <summary>The server pushes twice a minute; five seconds more, and the room is no longer shown.</summary>
    const double Silence = 35;

    DateTime _heard;

    public static TourData Instance => Singleton<TourData>.getInstance();

    public TourRoom? tourRoom
    {
        get => ServerTime.Now < _heard.AddSeconds(Silence) ? field : null;
        private set;
    }

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<TourData>(signUp: 45);
        LiveEvents.Join<TrophyManager>(signUp: 45);
        GameHooks.SignedUp.Add(45, "tournament points", static _ => SlotServices.Current.Tournaments = Instance);
        SpinHooks.Won.Add(10, "tournament", static spin => Instance.AddPoint((long)spin.onceSpinWinCoins));
        GameHooks.Connecting.Add(1, "tournament", static channel => channel.AddHandler(new TourPush()));
    }

    /// <summary>The server answers with the room, in which the win then shows.</summary>
    public void AddPoint(long point)
    {
        if (!IsUnlock) return;
        KeepAliveManager.Instance.OnCommonKeepAliveSendMessage(new Dict
        {
            ["messageId"] = 2, ["point"] = point, ["themeName"] = SlotServices.Current.RunningMachine,
            ["bet"] = UserProfile.Instance.currentBetNumber,
        });
    }

    protected override void Read(Dict? reply)
    {
        if (DictionaryUtil.GetObject(reply, "tourament") is string text) Take(text);
    }

    void Take(string text)
    {
        if (Json.Parse(text) is not Dict room) return;
        var paused = tourRoom is { Status: TourStatus.Ready };
        (tourRoom, _heard) = (TourRoom.Read(room), ServerTime.Now);
        // The server pays a tournament that is over when it is asked.
        if (!paused && tourRoom is { Status: TourStatus.Ready }) UpdateStatus();
        Stage.Current.Bus.Send(SlotControllerConstants.TourRefresh);
    }

    sealed class TourPush()
        : PushedText("tourament", "tourRoom", static text => Instance.Take(text));
}
