using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>One of the rewards that an exchange may bring.</summary>
public sealed class FantacyTravelExchangeRewardPanel : Component
{
    public int ExchangeRewardType, p;

    protected override void Created()
    {
        Node.Get<CommonAwardPanel>("Animation/AwardPanel")!
            .Fill(Trip.GetExchangeAwardByType(ExchangeRewardType, p) ?? []);
    }
}
