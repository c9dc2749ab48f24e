namespace Events.CircleRoad;

/// <summary>What the circle road's manager and screens tell each other.</summary>
public static class RoadMsg
{
    public const string Dice = "CircleRoadGameDiceCountChangeMsg", Spin = "RefreshCircleRoadGameBallSpinMsg";
    public const string Deal = "RefreshCircleRoadGameDealMsg", Status = "CircleRoadGameUpdateStatusResponseMsg";

    /// <summary>With the sum of both dice, and with the number of dice won on a site.</summary>
    public const string Rolled = "CircleRoadGameRollResponseMsg", DiceWon = "CollectCircleRoadGameDiceMapAwardMsg";

    public const string NewCircle = "CircleRoadGameNodeItemUIAwardRefreshMsg";
    public const string Addition = "AddCircleRoadGameAdditionMsg";
    public const string CoinBooster = "BuyCircleRoadGameCoinBoosterBuffMsg";
    public const string LuckyBooster = "BuyCircleRoadGameLuckyBoosterBuffMsg";
    public const string Dash = "OnUpdateCircleRoadGameDailyTask";

    /// <summary>The flag has reached the dash; with the clip for that.</summary>
    public const string Flag = "CircleRoadGameFlyFlagAnima";

    /// <summary>The road on the screen has had its day, and that of the manager's level takes its place.</summary>
    public const string NewLevel = "CloseCircleRoadGameLevelDialogMsg", NewRound = "SwitchCircleRoadGameRoundMsg";

    public const string FinalAward = "ShowCircleRoadGameFinalAwardDialogMsg";
}
