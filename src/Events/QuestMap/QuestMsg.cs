namespace Events.QuestMap;

/// <summary>The messages of the quest map.</summary>
public static class QuestMsg
{
    public const string Progress = "RefreshQuestGameNodeTaskProgressMsg", Entered = "SwitchToDoingQuestTaskMsg",
        NodeSwitched = "SwitchQuestNodeTaskMsg", LevelSwitched = "SwitchQuestLevelTaskMsg",
        RoundSwitched = "SwitchQuestGameRoundTaskMsg", LevelCollected = "CollectQuestLevelAwardResponseMsg",
        Rank = "QuestRankUpdate", Pool = "OnQuestTotalCoinsMsg";

    /// <summary>Sent with a trigger for the panel beside the reels.</summary>
    public const string Panel = "SetCollectQuestGamePanelAniMsg", TaskDone = "QuestTaskDoneMsg";
}
