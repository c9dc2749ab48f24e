/*
 * Switches its own node on or off by the manager's mDisCount, on creation and at each
 * CookingMsg.Data.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>Shows while the boosters are on sale.</summary>
public sealed class CookingMasterDisCountPanel : Component
{
    protected override void Created()
    {
        Listen(CookingMsg.Data, RefreshDisCount);
        RefreshDisCount();
    }

    public void RefreshDisCount() => Node.ActiveSelf = Kitchen.mDisCount;
}
