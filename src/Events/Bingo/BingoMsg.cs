namespace Events.Bingo;

/// <summary>What bingo's screens follow on the bus.</summary>
public static class BingoMsg
{
    // Counts have changed.
    public const string Balls = "BingoNormalBallsCountChangeMsg", WildBalls = "BingoWildBallsCountChangeMsg",
        SuperCalls = "BingoSuperBallcallChangeMsg", Addition = "RefreshBingoGameAdditionMsg",
        Pool = "OnUpdateTotalCoinsMsg";

    // A reply of this kind has been read.
    public const string Spin = "RefreshSpinBingoGameBallCountMsg", Deal = "BingoGameDealMsg",
        Status = "BingoGameUpdateStatusResponseMsg";

    /// <summary>With the number that was called, or marked by a wild ball.</summary>
    public const string Called = "BingoGamePlayResponseMsg", WildMarked = "BingoGameWildResponseMsg";

    /// <summary>A number has been shown; with whether it has finished the card.</summary>
    public const string StepEnded = "FinshOneBingoGamePlayMsg";

    /// <summary>A call came to nothing, and its ball is back.</summary>
    public const string CallFailed = "BingoGamePlayFailedMsg";

    public const string CardFinished = "FinishBingoGameLevlCardMsg", NextCard = "SwitchBingGameCardMsg";

    /// <summary>A wild ball is armed; then it is used, with its number, or 0 when that has failed.</summary>
    public const string WildArmed = "ClickBingoGameWildButtonMsg", WildUsed = "RequestWildNumResponseMsg";

    /// <summary>The list of levels has led to the card.</summary>
    public const string LevelChosen = "SetBingoMainPanelLevelMaskAnimatorInMsg";

    // Reward dialogs have closed; the first is sent with the number 1.
    public const string ChestClosed = "CheckShowBingoGameGoSpinDialogMsg",
        LevelClosed = "CloseBingoGameLevelSwitchDialogMsg",
        RoundClosed = "CloseBingoGameRoundSwitchDialogMsg";
}
