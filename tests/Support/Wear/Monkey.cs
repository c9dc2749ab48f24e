using Server;

namespace Support.Wear;

/// <summary>
/// Taps whatever can be tapped, over a link that loses, delays and repeats, with restarts and skipped days. After each
/// stint it has to find its way back to the lobby, where coins and gems must be the server's. Any logged error ends it.
/// </summary>
public sealed class Monkey : Wanderer
{
    const double Stint = 300;
    const int FaultOneIn = 150, OutageOneIn = 200, LongestLag = 150;

    static readonly Fault[] Faults = [Fault.LoseRequest, Fault.LoseReply, Fault.Repeat];

    readonly Random _network;
    Fault _outage;
    double _outageEnd;

    Monkey(PlayedGame game, int seed) : base(game, seed) => _network = new(seed);

    /// <param name="diary">Hears of each tap and each answered request, with the time and the balance.</param>
    /// <returns>How many different things it has tapped.</returns>
    /// <exception cref="PlayException">With the last taps.</exception>
    public static int Play(int seed, TimeSpan time, Action<string>? diary = null)
    {
        using var game = new PlayedGame(SeatOf(seed) with { Seed = seed });
        var monkey = new Monkey(game, seed) { Diary = diary };
        if (diary != null)
            game.Server.Setup.OnAnswered = (path, call) => diary($"{call.Now} /{path} {call.Gain:+0;-0}");
        try
        {
            while (monkey.played < time.TotalSeconds) monkey.PlayStint(Math.Min(Stint, time.TotalSeconds));
        }
        catch (Exception e)
        {
            throw monkey.WithTrail(e);
        }
        return monkey.tapped.Count;
    }

    /// <summary>
    /// Of four seeds, two have all events at once; the others are greeted, on some day of the calendar.
    /// </summary>
    static Seat SeatOf(int seed)
    {
        var greeted = Seat.Newcomer with { Greeted = true, ByCalendar = true,
            Start = Seat.Newcomer.Start.AddDays(seed / 4 * 3 % 364) };
        return (seed % 4) switch
        {
            0 => greeted,
            3 => greeted with { Level = 5 + seed * 7 % 60, Coins = 200_000_000, Gems = 500 },
            _ => Seat.Seasoned with { AllEvents = true },
        };
    }

    void PlayStint(double seconds)
    {
        game.Server.Faults = _ => _outage != Fault.None ? _outage
            : _network.Next(FaultOneIn) == 0 ? Faults[_network.Next(Faults.Length)] : Fault.None;
        // In some stints the link is slow throughout.
        var lateOneIn = _network.Next(3) == 0 ? 1 : 12;
        game.Lag = () => _network.Next(lateOneIn) == 0 ? (Frames(), Frames()) : default;
        for (var end = played + seconds; played < end || _outage != Fault.None;)
        {
            ChangeLink();
            Move(homeward: false);
        }
        (game.Server.Faults, game.Lag) = (null, null);
        if (chance.Next(6) == 0) Restart(killed: true);
        GoHome();
        var booked = game.Server.Setup.Read(AccountManager.Instance.uid);
        var held = (UserProfile.Instance.coin, UserProfile.Instance.gems);
        if (held != (booked.Coins, booked.Gems))
            throw game.Failure($"The game holds {held} coins and gems, the server {(booked.Coins, booked.Gems)}");
        if (chance.Next(4) == 0) Restart(killed: false);
        else if (chance.Next(8) == 0) game.Skip(chance.NextDouble() * 2);
    }

    /// <summary>Of a delay: mostly few.</summary>
    int Frames() => _network.Next(1 + _network.Next(LongestLag));

    /// <summary>
    /// Now and then the link is down for some seconds, so that requests fail through all their tries.
    /// </summary>
    void ChangeLink()
    {
        if (_outage == Fault.None ? chance.Next(OutageOneIn) != 0 : played < _outageEnd) return;
        _outage = _outage != Fault.None ? Fault.None : chance.Next(2) == 0 ? Fault.LoseRequest : Fault.LoseReply;
        _outageEnd = played + 1 + 6 * chance.NextDouble();
        // Offline the game offers to send again; else it begins anew.
        if (_outage != Fault.None) Device.Current.NetworkReachable = chance.Next(4) == 0;
        Note($"(link: {_outage})");
    }

    /// <summary>That a request has failed is no news while the link is down; all else is.</summary>
    protected override void Excuse()
    {
        if (_outageEnd == 0 || played > _outageEnd + 3) return;
        game.Errors.Forgive("OnFaieled:");
        game.Errors.Forgive("OOPSTDialog ");
    }

    void Restart(bool killed)
    {
        var days = chance.Next(3) == 0 ? chance.NextDouble() * 9 : 0;
        Note($"({(killed ? "killed" : "closed")}, back after {days:0.0} days)");
        game.Restart(days, killed);
    }
}
