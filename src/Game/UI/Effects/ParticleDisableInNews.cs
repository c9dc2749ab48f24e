namespace Game.UI.Effects;

/// <summary>Marks what a dialog leaves out while the event list shows it inside itself.</summary>
public sealed class ParticleDisableInNews : Component;
