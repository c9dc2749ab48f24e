namespace Game.Shop;

/// <summary>Tells what comes with a package of coins.</summary>
public sealed class ShopCoinRewardTip : ShopGemRewardTip;
