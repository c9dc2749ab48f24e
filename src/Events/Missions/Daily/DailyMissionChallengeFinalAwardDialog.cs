/*
 * Shows the challenge's final award as its manager holds it when the dialog is set up, and leaves
 * the collecting to that manager.
 */
namespace Events.Missions.Daily;

/// <summary>The day's boxes, opened together.</summary>
public sealed class DailyMissionChallengeFinalAwardDialog : EventRewardDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Show(DailyMissionChallengeManager.Instance.GetFinalAwardList());
        LeftAlone.Tap(this, BtnAccept);
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) =>
        DailyMissionChallengeManager.Instance.TestCollectFinalAward(paid, failed);
}
