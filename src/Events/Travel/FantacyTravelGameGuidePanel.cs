using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>Points at the first chest of a fresh board.</summary>
public sealed class FantacyTravelGameGuidePanel : Component
{
    protected override void Created()
    {
        Node.ActiveSelf = Trip.GetCanGuide();
        Listen(TravelMsg.MaterialAdded, SetGuidePanel);
    }

    public void SetGuidePanel() => Node.ActiveSelf = false;
}
