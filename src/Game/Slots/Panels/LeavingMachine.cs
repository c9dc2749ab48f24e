namespace Game.Slots.Panels;

/// <summary>
/// Events that the player has entered the machine for show their own screen before he leaves it. Each is asked in order;
/// one that answers true has opened its screen, whose way back then runs what it was given.
/// </summary>
public static class LeavingMachine
{
    static readonly List<(int Place, Func<Action, bool> Asked)> Events = [];

    public static void Add(int place, Func<Action, bool> asked)
    {
        lock (Events)
        {
            Events.Add((place, asked));
            Events.Sort(static (a, b) => a.Place.CompareTo(b.Place));
        }
    }

    internal static bool Taken(Action leave)
    {
        lock (Events) return Events.Exists(e => e.Asked(leave));
    }
}
