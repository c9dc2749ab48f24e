/*
 * Turns the node's group white or gray by Trip.GetAllBoxCount, at creation and on each BoxCount
 * message, and on a tap opens one dialog for the chest types held.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>Opens every chest at once; gray without any.</summary>
public sealed class FantacyTravelGameOpenAllBoxBtn : Component
{
    protected override void Created()
    {
        Listen(TravelMsg.BoxCount, ChangeColor);
        ChangeColor();
        Node.OnTap("", () =>
        {
            var held = Array.FindAll(FantacyTravelGameManager.BoxTypes,
                static type => Trip.GetBoxNumberByType(type) > 0);
            // The gray button still takes taps, so an empty list has to stop here.
            if (held.Length > 0) FantacyTravelGameBoxDialog.Open(FantacyTravelGameManager.AllBox, held);
        });
    }

    public void ChangeColor() =>
        Node.GetOrAdd<Group>().Colour = Trip.GetAllBoxCount() ? Colour.White : new(0x808080u);
}
