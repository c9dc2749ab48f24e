namespace Game.Slots.Runtime;

/// <summary>The layer in which the symbols of a machine move, above its reels.</summary>
public sealed class AnimationCanvas : Component;
