namespace Events.CircleRoad;

/// <summary>All towns are built. Collecting the prize begins the next round.</summary>
public sealed class CircleRoadGameFinalAwardDialog : EventRewardDialog
{
    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        Town.PlaySound("switch");
        Show(Town.GetFinalAwardList());
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) => Town.TestCollectFinalAward(paid, failed);
}
