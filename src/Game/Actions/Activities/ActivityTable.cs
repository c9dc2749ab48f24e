namespace Game.Actions.Activities;

/// <summary>What the parts of the game do with activities.</summary>
public static class ActivityTable
{
    /// <summary>A new activity: 10 its products, 20 its bundles.</summary>
    public static readonly HookTable<ActivityNode> Opened = new("activity");

    /// <summary>An entry before its event is made: 10 pendants.</summary>
    public static readonly HookTable<ActivityEvent> Entry = new("activity entry");

    /// <summary>A new event: 10 carousel ads, 20 shop titles, 30 the lobby's background.</summary>
    public static readonly HookTable<ActivityEvent> Event = new("activity event");

    /// <summary>
    /// An activity has reached its end; takes its name: 10 carousel ads, 20 the shop, 30 the message, 40 its buff.
    /// </summary>
    public static readonly HookTable<string> Ended = new("activity end");
}
