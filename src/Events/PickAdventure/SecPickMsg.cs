namespace Events.PickAdventure;

/// <summary>What the pick adventure's manager and views tell each other.</summary>
public static class SecPickMsg
{
    public const string KeyCount = "SecPickGameKeyCountChangeMsg", Status = "SecPickGameUpdateStatusResponseMsg";
    public const string Deal = "RefreshSecPickGameDealMsg", Spin = "RefreshSecPickGameBallSpinMsg";
    public const string DailyTask = "OnUpdateSecPickGameDailyTask", Addition = "AddSecPickGameAdditionMsg";

    public const string CatBought = "RefreshSecPickGameCatDealMsg", CatFound = "CollectSecPickGameCatMsg";
    public const string CatCount = "SecPickGameCatCountChangeMsg";

    /// <summary>
    /// Giving up: the server has agreed; the pharaoh has reached the markers; the first room is back.
    /// </summary>
    public const string GiveUp = "SecPickGameGiveUpMsg", GiveUpMarkers = "SecPickGameGiveUpMsg_0",
        GiveUpDone = "SecPickGameGiveUpMsg_1";

    public const string SwitchNode = "SwitchSecPickGameNodeMsg", NewNode = "FinishSecPickGameNowNodeMsg";
    public const string SwitchLevel = "SwitchSecPickGameLevelMsg", SwitchRound = "SwitchSecPickGameRoundMsg";
    public const string LevelOver = "SecPickGameAllNodesInNowLevelOverMsg";
    public const string LevelAward = "ShowSecPickGameLevelAwardDialogMsg";
    public const string FinalAward = "ShowSecPickGameFinalAwardDialogMsg";

    /// <summary>With what is to be done behind the curtain.</summary>
    public const string Curtain = "SetSecPickGameCurtainPanelAniMsg";
}
