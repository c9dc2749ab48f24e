namespace Themes.Links;

/// <summary>Moons stay in their cells, and each well gathers what they are worth.</summary>
public sealed class DadurOzerarFeature : CollectorFeatureGame;
