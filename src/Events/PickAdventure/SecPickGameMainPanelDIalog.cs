namespace Events.PickAdventure;

/// <summary>Holds the track of levels.</summary>
public sealed class SecPickGameMainPanelDIalog : SecPickGamePlace;
