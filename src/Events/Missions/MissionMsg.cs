/*
 * Names the bus messages by which the missions' managers, window, panels and tips tell one another
 * of changes; sender and listener meet only through the string's value.
 */
namespace Events.Missions;

/// <summary>The missions' messages on the bus.</summary>
public static class MissionMsg
{
    /// <summary>
    /// Carries the name of the tab to show, so it is listened to with a string argument.
    /// </summary>
    public const string Tab = "PlayMissionTablePanelAnimationMsg";
    public const string Switched = "SwitchMissionTaskMsg", Refreshed = "RefreshMissionTaskMsg";
    public const string Points = "RefreshMissionPointMsg", Power = "SwitchPowerMissionMsg";
    public const string AllDone = "TodayMissionAllDoneMsg", Collected = "CollectDailyMissionAwardRefreshMsg";
    /// <summary>
    /// NewMissionTip listens for Completed by its literal text, so a new value here must be set
    /// there too.
    /// </summary>
    public const string Spun = "RefreshMissionProcessMsg", Completed = "DailyMissionSingleTaskCompletedMsg";
    public const string Reset = "ShowResetMissionTipMsg", StarLanded = "AddMissionStarMsg";
    /// <summary>
    /// Pass makes the common panel redraw or fill its bar; Season restarts its clock and closes
    /// season-bound offers once the season differs.
    /// </summary>
    public const string Pass = "RefreshMissionPassPlayerUIMsg", Season = "MissionPassUpdateStatusMsg";
    public const string LevelsBought = "MissionPassChallengeBuyLevelMsg";
    public const string DiamondTasks = "SwitchMissionChallengeTaskMsg", DiamondLanded = "AddMissionDiamondMsg";
    public const string DiamondReward = "CollectDiamondChallengeRewardMsg";
    public const string DiamondCompleted = "DiamondChallengeSingleTaskCompletedMsg";
    public const string DiamondClosed = "CloseDiamondChallengeMainDialogMsg";
    public const string Pool = "OnUpdateMissionDiamondChallengeCoinsMsg";
    public const string Challenge = "DailyMissionChallengeUpdateStatusResponseMsg";
    public const string BoxLanded = "MoveToDailyMissionChallengeFinalAwardMsg";
    public const string FinalAwardDue = "CheckShowDailyMissionChallengeFinalAwardMsg";
    public const string FinalAwardCollected = "CollectDailyMissionChallengeAwardResponseMsg";
    public const string Growth = "RefreshGrowthTaskMsg", GrowthEnd = "GrowthTaskEndMsg";
}
