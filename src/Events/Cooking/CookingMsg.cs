namespace Events.Cooking;

/// <summary>What cooking's screens follow on the bus.</summary>
public static class CookingMsg
{
    // The manager has read something new.
    public const string Data = "RefreshCookingMasterDataMsg", Order = "OnRefreshCurrencyTaskMsg",
        Dash = "OnRefreshDashTaskMsg", Ranks = "OnCookingMasterDataMsg";

    /// <summary>The dialog of a dish's points, or of new materials, has closed.</summary>
    public const string Served = "OnCollectScoreAwardMsg", Stocked = "OnCookingMasterStockedMsg";

    public const string NewLevel = "OnNewCookingMasterLevelMsg", NewRound = "OnNewCookingMasterRoundMsg";

    /// <summary>The staged wild baskets have changed; then each material has shown it.</summary>
    public const string Staged = "OnRefreshWildBasketMsg", StagedShown = "OnRefreshWildBaskeMaterialCounttMsg";

    /// <summary>With the band and the award's place in it.</summary>
    public const string Chosen = "OnChooseRankAwardMsg";
}
