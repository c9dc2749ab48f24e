namespace Game.UI.Flights;

/// <summary>Where coins and gems land.</summary>
public static class FlyAnimation
{
    sealed class Targets
    {
        public readonly List<Node> Coins = [], Gems = [];
    }

    static Targets Own => Stage.Current.Service(static () => new Targets());

    /// <summary>
    /// The counter that came last among those that are still there: a dialog's own takes over while it is open.
    /// </summary>
    public static Node? balanceTransform { get => Last(Own.Coins); set => Note(Own.Coins, value); }

    /// <inheritdoc cref="balanceTransform"/>
    public static Node? gemsTransform { get => Last(Own.Gems); set => Note(Own.Gems, value); }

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
