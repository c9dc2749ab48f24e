namespace Events.Travel;

/// <summary>The coins for bricks that a full bar had no room for.</summary>
public sealed class FantacyTravelCollectCoinsDialog : EventRewardDialog;
