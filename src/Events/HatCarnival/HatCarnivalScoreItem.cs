namespace Events.HatCarnival;

/// <summary>The place of one hat: "idle" when it stands there, "in" as it arrives.</summary>
public sealed class HatCarnivalScoreItem : PlayAnimatorMono;
