namespace Themes.Links;

/// <summary>Scarabs stay in their cells, and each sun gathers what they are worth.</summary>
public sealed class DidurizozOdevoFeature : CollectorFeatureGame;
