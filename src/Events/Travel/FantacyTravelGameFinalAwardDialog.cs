/*
 * Pays the award for the whole trip, using the base dialog for the showing and the manager for the
 * request, which is sent only while that award waits.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>Every landmark stands.</summary>
public sealed class FantacyTravelGameFinalAwardDialog : EventRewardDialog
{
    public FantacyTravelGameFinalAwardDialog() => (sound, point) = ("complete", "CollectFantacyTravelGameFinalAward");

    protected override bool Collect(Action<Dict?> paid, Action failed) => Trip.TestCollectFinalAward(paid, failed);
}
