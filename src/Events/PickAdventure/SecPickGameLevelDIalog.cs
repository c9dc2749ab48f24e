namespace Events.PickAdventure;

/// <summary>Holds the rooms of one level.</summary>
public sealed class SecPickGameLevelDIalog : SecPickGamePlace;
