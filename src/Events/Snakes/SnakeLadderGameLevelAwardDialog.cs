using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>A level's prize. The board closes behind it; the final prize or the list of levels follows.</summary>
public class SnakeLadderGameLevelAwardDialog : EventRewardDialog
{
    public SnakeLadderGameLevelAwardDialog() => point = "CollectSnakeLadderGameLevelAward";

    protected virtual List<AwardNode> Prize => Temple.GetNowLevelAwardListNode() ?? [];

    public override void InitUI()
    {
        base.InitUI();
        Show(Prize);
        this.After(0.5f, () => Stage.Bus.Send(SnakesMsg.CloseBoard));
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) => Temple.TestCollectLevelAward(paid, failed);

    protected override void OnCollected()
    {
        SnakeLadderGameManager.IsInGameLevel = false;
        if (Temple.mShowFinalAward) Temple.OpenIndieGameFinalAwardDialog();
        else Temple.Enter();
    }
}
