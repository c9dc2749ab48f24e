namespace Themes.Cards;

/// <summary>The bonus pays nothing itself: it opens the two coops, whose free spins do.</summary>
public sealed class RadizaVizorBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos);
