namespace Events.Missions.Pass;

/// <summary>
/// Collects rewards of the pass, free and paid ones in a row each. Without the pass the paid are only shown.
/// </summary>
public sealed class MissionPassCollectRewardDialog : EventRewardDialog
{
    Action<Action<Dict?>> _send = null!;

    static MissionPassManager Pass => MissionPassManager.Instance;

    /// <param name="send">Sends the claim; its answer is null after a failure.</param>
    public void Init(List<AwardNode> free, List<AwardNode> paid, Action<Action<Dict?>> send)
    {
        _send = send;
        var locked = !Pass.IsBuyUnlock();
        Show(MissionViews.Summed(locked ? free : [.. free, .. paid]));
        AwardRow.Fill(Node, "ContentPanel/FreeContent", MissionViews.Summed(free));
        AwardRow.Fill(Node, "ContentPanel/BuyContent", MissionViews.Summed(paid));
        var season = Pass.Season;
        Node.OnTap("ContentPanel/BtnUnlock", () =>
        {
            // The next season's pass doesn't unlock what is shown here.
            if (Pass.Season == season) Pass.Open<MissionPassBuy4EndDialog>(MissionPassManager.Deal);
            else INotices.Current.OpenTimeIsUp();
        });
        if (!locked) return;
        Listen(MissionMsg.LevelsBought, () =>
        {
            AddCloseOnClick(() => Pass.OnBtnCollectAllClick());
            Close();
        });
    }

    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        _send(reply =>
        {
            if (reply != null) paid(reply);
            else failed();
        });
        return true;
    }
}
