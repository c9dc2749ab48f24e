namespace Events.TreasureHunt;

/// <summary>What the treasure hunt's manager and screens tell each other.</summary>
public static class HuntMsg
{
    public const string Dice = "TreasureHunterGameDiceCountChangeMsg",
        Status = "TreasureHunterGameUpdateStatusResponseMsg";
    public const string Spin = "RefreshSpinTreasureHunterGameCardNumMsg",
        Deal = "RefreshDealTreasureHunterGameCardNumMsg";
    public const string NewRound = "SwitchTreasureHunterGameRoundMsg", Magic = "RefreshMagicBuffNowNumMsg";

    /// <summary>With whether a clown stops the piece, and the steps.</summary>
    public const string Rolled = "TreasureHunterGameRollResponseMsg";

    /// <summary>With the steps that were left when the clown stopped the piece.</summary>
    public const string PastClown = "TreasureHunterGameFinishClownMsg";

    public const string MoveEnd = "TreasureHunterMoveEndMsg";

    /// <summary>With the node; a new box also with its type.</summary>
    public const string NewBox = "AddServerTreasureBoxMsg", Upgraded = "RefreshUpgradeTreasureBoxMsg",
        BoxBought = "CollectMapTreasureBoxByGemsMsg";

    public const string UnlockTip = "RefreshTreasureHunterGameTreasureBoxUnlockTipMsg";
    public const string ChoiceBegin = "MagicBuffSelectOnePosNodeBeginMsg",
        ChoiceEnd = "MagicBuffSelectOnePosNodeEndMsg";

    /// <summary>With the number, and with the joker's clip.</summary>
    public const string ClownRolled = "TreasureHunterGameClownRollResponseMsg",
        Joker = "TreasureHunterGameJokerAniTriggerMsg";

    public const string NextNumber = "SwitchTreasureHunterGameClownNumberMsg",
        ClownReady = "ResetTreasureHunterGameClownRollButtonMsg";
}
