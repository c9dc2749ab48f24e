namespace Server.Bonuses;

/// <summary>
/// The "Priority" of what would else wait behind everything at each start; the highest opens first. docs/events.md has
/// the whole order.
/// </summary>
internal static class StartOrder
{
    /// <summary>A prize with a game or a choice of its own. Free games end.</summary>
    public const long OwnGame = 603;

    public const long Invitation = 602;

    /// <summary>Prizes that come together.</summary>
    public const long Prizes = 601;
}
