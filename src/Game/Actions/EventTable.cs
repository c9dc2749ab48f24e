namespace Game.Actions;

/// <summary>Where the parts of the game that show events get hold of them.</summary>
public static class EventTable
{
    /// <summary>
    /// Every new event, configured or received, comes by here. Each taker picks those whose parameters concern it, in
    /// this order: 10 bundles, 20 shop, 30 promotions, 40 pendants, 50 lobby carousel, 60 inbox coupons, 70 coupons,
    /// 80 card packages, 90 events list, 95 payouts, 96 medals.
    /// </summary>
    public static readonly HookTable<QMEvent> Created = new("event created");
}
