namespace Game.Slots.Panels;

/// <summary>
/// Events that the player has entered the machine for show their own screen before he leaves it. Each is asked in
/// order; one that answers true has opened its screen, whose way back then runs what it was given.
/// </summary>
public static class LeavingMachine
{
    sealed record Leaving(Action Leave)
    {
        public bool Taken { get; set; }
    }

    static readonly HookTable<Leaving> Events = new("leaving");

    /// <param name="stage">Asked on this stage alone.</param>
    public static void Add(int place, Func<Action, bool> asked, Stage? stage = null) =>
        Events.Add(place, asked.Method.DeclaringType?.FullName ?? "",
            leaving => leaving.Taken = leaving.Taken || asked(leaving.Leave), stage: stage);

    internal static bool Taken(Action leave)
    {
        var leaving = new Leaving(leave);
        Events.Run(leaving);
        return leaving.Taken;
    }
}
