using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>The prize for all levels; the climb then begins anew.</summary>
public sealed class SnakeLadderGameFinalAwardDialog : SnakeLadderGameLevelAwardDialog
{
    public SnakeLadderGameFinalAwardDialog() => point = "CollectSnakeLadderGameFinalAward";

    protected override List<AwardNode> Prize => Temple.GetFinalAwardList();

    protected override bool Collect(Action<Dict?> paid, Action failed) => Temple.TestCollectFinalAward(paid, failed);
}
