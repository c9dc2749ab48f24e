namespace Events.TreasureHunt;

/// <summary>The great chest is reached. Collecting it begins the next round.</summary>
public sealed class TreasureHunterGameFinalAwardDialog : EventRewardDialog
{
    Dict? _reply;

    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        Show(Hunt.GetFinalAwardList());
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) => Hunt.CollectFinalAward(paid, failed);
    protected override void OnPaid(Dict? reply) => _reply = reply;
    protected override void OnCollected() => Hunt.TestSwitchRound(_reply);
}
