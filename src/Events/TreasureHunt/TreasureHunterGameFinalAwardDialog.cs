namespace Events.TreasureHunt;

/// <summary>The great chest is reached. Collecting it begins the next round.</summary>
public sealed class TreasureHunterGameFinalAwardDialog : EventRewardDialog
{
    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        Show(Hunt.GetFinalAwardList());
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) => Hunt.CollectFinalAward(paid, failed);

    /// <summary>Before its packs of cards show: who closes them and rolls at once is on his way again.</summary>
    protected override void OnPaid(Dict? reply) => Hunt.TestSwitchRound(reply);
}
