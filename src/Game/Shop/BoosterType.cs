namespace Game.Shop;

/// <summary>The boosters of the shop, by their keys in "ShopBooster" and their kinds of awards.</summary>
public enum BoosterType { PowerWheel, LevelBlast, BoosterBundle, SuperDice, DoubleXp, Turbo }
