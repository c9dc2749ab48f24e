namespace Themes.Cards;

/// <summary>A drawn symbol and where it stands.</summary>
public readonly record struct ReelSymbol(int Reel, int Row, ItemManager.ItemInfo Info);
