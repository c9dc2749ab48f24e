using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>A landmark stands. The trip goes on after it, and after the final award if that is due.</summary>
public sealed class FantacyTravelGameLevelAwardDialog : EventRewardDialog
{
    public FantacyTravelGameLevelAwardDialog() => (sound, point) = ("level5", "CollectFantacyTravelGameLevelAward");

    public override void InitUI()
    {
        base.InitUI();
        if (Trip.mNowLevel == Trip.TotalLevel - 1)
            Node.Write("ContentPanel/Text", "The last landmark stands. What a trip!");
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) => Trip.TestCollectLevelAward(paid, failed);

    protected override void OnCollected() =>
        Trip.CheckFinalAward(static () => Stage.Current.Bus.Send(TravelMsg.SwitchLevel));
}
