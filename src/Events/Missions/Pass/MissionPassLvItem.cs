/*
 * Draws one row of the track relative to the player's level, so it has to be refreshed when that
 * level, its stars or a time limit changes. Each reward cell gets the level and its lane, and the
 * cells of an extra also get the state of the time limit.
 */
namespace Events.Missions.Pass;

/// <summary>One level of the track. A time-limited one has a second pair of cells.</summary>
public sealed class MissionPassLvItem : Component
{
    static MissionPassManager Pass => MissionPassManager.Instance;

    protected override void Created() => Node.OnTap("UseGemBtn", static () =>
        UseGemsCommonDialog.Ask<UseGemsLevelUpMissionPassDialog>(Pass.GetLevelUpGems(),
            static dialog => dialog.LevelUp(Pass.GetLevelUpGems(), Pass.GetCurrentChallengeLevel() + 1)));

    public void MissionPassLevelItemPanelRefresh(MissionChallengeLv level)
    {
        var ahead = level.lv - Pass.GetCurrentChallengeLevel();
        var progress = Pass.IsMissionChallengeDone() ? 0 : Pass.GetCurrentMissionPassProgress();
        // The middle of the bar stands for the level itself. With 0.7 of the next level earned,
        // the player's row gets 1.2, held to 1, and the row after it 0.2. On a finished track the
        // progress would be the chest's, so it counts as 0 and the last row stays at 0.5.
        Node.Get<Image>("Bar/Fill")!.FillAmount = Math.Clamp(0.5f + progress - ahead, 0, 1);
        Node.Switch("Reached", ahead < 0);
        Node.Switch("Player", ahead == 0);
        Node.Switch("UseGemBtn", ahead == 1);
        Node.Switch("Ahead", ahead > 1);
        Node.Write("Reached/Text", level.lv);
        Node.Write("Ahead/Text", level.lv);
        Node.Write("UseGemBtn/Gems/Text", Pass.GetLevelUpGems());
        Node.Get<MissionPassLvAward>("Free")!.RefreshMissionPassLvAward(level, paid: false);
        Node.Get<MissionPassLvAward>("Paid")!.RefreshMissionPassLvAward(level, paid: true);
        if (Pass.GetMissionChallengeTimeLimitLvByLv(level.lv) is not { } extra) return;
        var limit = Pass.GetTimeLimitAniTrigger(level.lv);
        Node.Get<MissionPassLvAward>("FreeExtra")!.RefreshMissionPassLvAward(extra, paid: false, limit);
        Node.Get<MissionPassLvAward>("PaidExtra")!.RefreshMissionPassLvAward(extra, paid: true, limit);
        // A countdown from an earlier refresh could otherwise write over the fixed word.
        Node.Get<CountdownText>("Time/Text")?.Stop();
        if (limit == "doing") CountdownText.Start(Node, "Time/Text", Pass.TimeLimitDateTime, form: TimeForm.Hours);
        else Node.Write("Time/Text", limit switch { "done" => "IN TIME", "none" => "MISSED", _ => "SOON" });
    }
}
