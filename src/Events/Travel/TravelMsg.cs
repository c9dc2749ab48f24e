namespace Events.Travel;

/// <summary>The travel board's messages.</summary>
public static class TravelMsg
{
    public const string SwitchLevel = "SwitchLevelBuildingMsg", SwitchNode = "SwitchNodeBuildingMsg",
        MaterialAdded = "RefreshNowNodeBuildingMsg", LevelBuffChanged = "RefreshLevelBuffAwardMsg",
        Exchanged = "RefreshExchangeAwardMsg", Status = "FantacyTravelGameUpdateStatusResponseMsg",
        Deal = "RefreshFantacyTravelGameDealMsg", BoxSpun = "RefreshFantacyTravelGameBoxSpinMsg",
        BoxCount = "FantacyTravelGameBoxCountChangeMsg", TouchRules = "TouchFantacyTravelGameInfoDialogMsg";

    /// <summary>With false while the board shows something, with true when it is free again.</summary>
    public const string BoardFree = "LevelUpMsg";

    /// <summary>With what to do when the globe has turned.</summary>
    public const string PlayExchange = "PlayExchangeAnimationMsg";
}
