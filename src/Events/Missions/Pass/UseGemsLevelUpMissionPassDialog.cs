namespace Events.Missions.Pass;

/// <summary>Buys the next level of the pass for gems. The server takes them, so a failure costs nothing.</summary>
public sealed class UseGemsLevelUpMissionPassDialog : UseGemsCommonDialog
{
    public void LevelUp(long gems) => Offer(gems, done =>
    {
        var pass = MissionPassManager.Instance;
        var target = pass.GetCurrentChallengeLevel() + 1;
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
