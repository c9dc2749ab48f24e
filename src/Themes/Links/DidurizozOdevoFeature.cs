namespace Themes.Links;

/// <summary>Scarab Sundial: scarabs stay in their cells, and each sun gathers what they are worth.</summary>
public sealed class DidurizozOdevoFeature : CollectorFeatureGame;
