namespace Game.UI.Flights;

/// <summary>Where coins and gems land.</summary>
public static class FlyAnimation
{
    sealed class Targets
    {
        public readonly List<Node> Coins = [], Gems = [];
        public float Counting = 1;
        public double Landed;
    }

    static Targets Own => Stage.Current.Service(static () => new Targets());

    /// <summary>
    /// The counter that came last among those that are still there: a dialog's own takes over while it is open.
    /// </summary>
    public static Node? balanceTransform { get => Last(Own.Coins); set => Note(Own.Coins, value); }

    /// <inheritdoc cref="balanceTransform"/>
    public static Node? gemsTransform { get => Last(Own.Gems); set => Note(Own.Gems, value); }

    /// <summary>
    /// Seconds in which a counter reaches its new number: as long as WIN takes, or until the last coin has landed.
    /// </summary>
    public static float CountingTime => Own.Counting;

    /// <summary>Lets a counter hear of its new number as the first of a flock lands.</summary>
    /// <param name="seconds">Until the last one does.</param>
    internal static void CountWhileLanding(float seconds, Action tell)
    {
        // A moment longer: the last coin still counts.
        Own.Counting = seconds + 0.15f;
        try
        {
            tell();
        }
        finally
        {
            Own.Counting = 1;
        }
    }

    /// <summary>Coins or gems are on their way to a counter.</summary>
    public static bool UnderWay => Stage.Current.Clock.Time < Own.Landed;

    /// <summary>Runs it now, or when they have landed: a dialog would open below them.</summary>
    public static void WhenLanded(Action next)
    {
        if (UnderWay) Later.After(Own.Landed - Stage.Current.Clock.Time, () => WhenLanded(next));
        else next();
    }

    /// <param name="seconds">Until the last of a flock lands.</param>
    internal static void Note(float seconds) =>
        Own.Landed = Math.Max(Own.Landed, Stage.Current.Clock.Time + seconds);

    static Node? Last(List<Node> targets)
    {
        targets.RemoveAll(static t => t.Destroyed);
        return targets.FindLast(static t => t.Active) ?? targets.LastOrDefault();
    }

    static void Note(List<Node> targets, Node? target)
    {
        // A counter that is gone would keep its whole scene in memory.
        targets.RemoveAll(static t => t.Destroyed);
        if (target.Exists()) targets.Add(target);
    }
}
