namespace Game.Slots.Runtime;

/// <summary>How much is made of a symbol as it lands and wins. Special ones bring features or carry values.</summary>
public enum SymbolRank { Cheap, Middling, Dear, Special, Wild }
