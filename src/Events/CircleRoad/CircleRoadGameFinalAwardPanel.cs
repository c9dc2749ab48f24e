namespace Events.CircleRoad;

/// <summary>Shows the prize for all levels.</summary>
public sealed class CircleRoadGameFinalAwardPanel : IndieGameWithHCoinsAwardPanel
{
    protected override void Started() => RefreshUI(CircleRoadGameManager.Instance.GetFinalAwardList());
}
