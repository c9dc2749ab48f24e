namespace Events.CircleRoad;

/// <summary>A town is built. Collecting its prize leads to the next, or to the final award.</summary>
public sealed class CircleRoadGameLevelAwardDialog : EventRewardDialog
{
    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        Town.PlaySound("switch");
        Node.Write("ContentPanel/Title", $"LEVEL {Town.mNowLevel} BUILT!");
        Show(Town.GetNowLevelAwardListNode() ?? []);
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) => Town.TestCollectLevelAward(paid, failed);
}
