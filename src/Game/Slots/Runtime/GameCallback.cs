namespace Game.Slots.Runtime;

/// <summary>What a machine calls when something has begun or ended. Several can be combined.</summary>
public delegate void GameCallback();
