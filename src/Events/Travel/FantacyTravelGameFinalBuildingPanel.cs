/*
 * Puts a globe in place of the landmark on the last page, with two states taken from Trip.IsMax:
 * gray and locked, or coloured and open.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The last postcard: the globe, gray until every landmark stands.</summary>
public sealed class FantacyTravelGameFinalBuildingPanel : FantacyTravelGameBuildingPanel
{
    protected override void Created() => Listen<Action>(TravelMsg.PlayExchange, PlayExchangeAnimation);

    public override void InitBuild()
    {
        Node.Get<ImageGrayMaskController>("ItemPanel/Globe")!.SetImageGrayMaskProgress(Trip.IsMax ? 1 : 0);
        Node.Switch("Lock", !Trip.IsMax);
    }

    public void PlayExchangeAnimation(Action callBack)
    {
        MonoFun.FindAnimatorSetTrigger(Node, "ItemPanel", "exchange");
        Sound("takeoff");
        // The sender's callback runs two seconds after the animation is triggered, not when it
        // reports an end.
        Later.After(2, callBack);
    }
}
