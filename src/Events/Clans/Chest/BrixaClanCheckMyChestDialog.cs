namespace Events.Clans.Chest;

/// <summary>The player's chest alone; its screen says it all.</summary>
public sealed class BrixaClanCheckMyChestDialog : UIDialog;
