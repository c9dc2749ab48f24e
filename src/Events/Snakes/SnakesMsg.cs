namespace Events.Snakes;

/// <summary>The messages of snakes and ladders.</summary>
public static class SnakesMsg
{
    public const string Spun = "RefreshSnakeLadderGameSpinMsg", Deal = "RefreshSnakeLadderGameDealMsg",
        DiceCount = "SnakeLadderGameDiceCountChangeMsg", Status = "SnakeLadderGameUpdateStatusResponseMsg",
        Shield = "RefreshShieldUIMsg", SuperDice = "RefreshSuperDiceCountMsg",
        Addition = "AddSnakeLadderGameAdditionMsg",
        TaskStep = "OnAddTaskProgress", NewTask = "OnUpdateSnakeLadderGameDailyTask",
        CloseBoard = "CloseSnakeLadderGamePanelDialogMsg", Expired = "SnakeLadderGameExpireMsg";

    /// <summary>With "idle" or "hide", for the die on its button.</summary>
    public const string RollPanel = "SetSnakeLadderRollPanelAniMsg";

    /// <summary>With the pips, when the die has been shown.</summary>
    public const string Rolled = "SnakeLadderGameRollResponseMsg";

    /// <summary>With whether it went through, when a roll is over.</summary>
    public const string RollOver = "SnakeLadderGameRollOverMsg";

    /// <summary>With whether the snakes show.</summary>
    public const string Snakes = "SnakeLadderGameSnakeRemoveBoosterBuffMsg";

    /// <summary>With the site at which the piece has got a helmet.</summary>
    public const string PlayerTip = "ShowSnakeLadderPlayerTipMsg";
}
