namespace Events.Missions.Pass;

/// <summary>Buys the next level of the pass for gems. The server takes them, so a failure costs nothing.</summary>
public sealed class UseGemsLevelUpMissionPassDialog : UseGemsCommonDialog
{
    /// <param name="target">The level that is offered: a new season may begin before the tap.</param>
    public void LevelUp(long gems, int target) => Offer(gems, done =>
    {
        var pass = MissionPassManager.Instance;
        Dict fields = new() { ["type"] = "MissionPassBuyLevel", ["lv"] = target, ["useGems"] = gems };
        MissionViews.Report(AddCoinType.useGems, fields, reply =>
        {
            UserProfile.Instance.JustSendMessageGems();
            pass.ParseMissionPassPlayerDataAndSendRefreshMsg(reply);
            done(reply != null);
            pass.ShowMissionPassLvUpDialog();
        });
    });
}
