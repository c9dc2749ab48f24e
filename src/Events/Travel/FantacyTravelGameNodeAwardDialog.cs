using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>A stage is built. After the fifth the landmark's own award follows.</summary>
public sealed class FantacyTravelGameNodeAwardDialog : EventRewardDialog
{
    public FantacyTravelGameNodeAwardDialog() =>
        (point, message) = ("CollectFantacyTravelGameNodeAward", TravelMsg.LevelBuffChanged);

    protected override bool Collect(Action<Dict?> paid, Action failed) => Trip.TestCollectNodeAward(paid, failed);
    protected override void OnCollected() => Trip.CheckLevelAward();
}
