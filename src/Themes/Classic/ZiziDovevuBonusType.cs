namespace Themes.Classic;

/// <summary>As the small machine that selects a bonus pays them.</summary>
public enum ZiziDovevuBonusType { None = 0, LuckyCoins = 1, QuickCash = 2, FreeSpin = 3 }
