using Game.Shop;

namespace Server.Economy;

/// <summary>One package on sale.</summary>
/// <param name="Pid">Product id of the store.</param>
/// <param name="Data">The package as the configuration has it.</param>
public sealed record Product(string Sku, string Pid, float Price, bool IsGems, Dict Data)
{
    public string Goods => DictionaryUtil.GetStringValue(Data, "coins", "GoodsName");
    public string CoinType => DictionaryUtil.GetStringValue(Data, "CoinPack", "CoinType");
    public List<object?> Reward => DictionaryUtil.GetListValue(Data, "Reward") ?? [];
}

/// <summary>Everything the configuration's section "Payment" sells, and what it gives.</summary>
public sealed class Products
{
    private readonly Dictionary<string, Product> products = [];
    private readonly float firstPurchase;
    private readonly float shopFactor;

    /// <param name="shopFactor">Taken off every promotion, as the section "ShopFactor" has it.</param>
    public Products(Dict payment, float shopFactor)
    {
        var prices = DictionaryUtil.GetDictionaryValue(payment, "PricePoints") ?? [];
        this.shopFactor = shopFactor;
        firstPurchase = DictionaryUtil.GetFloatValue(payment, 0, "FirstPurChase", "Rate");
        Add(payment, "GemSkus", prices, isGems: true);
        Add(payment, "Skus", prices, isGems: false);
    }

    public Product? Find(string sku) => products.GetValueOrDefault(sku);

    /// <param name="promotion">Sum of the features' promotions.</param>
    public long Coins(Product product, Levels levels, VipLevels vips, Players.PlayerState player, float promotion)
    {
        if (product.IsGems) return 0;
        var data = product.Data;
        var bought = DictionaryUtil.GetBoolByKey(player.Group, "coinPack");
        var vip = DictionaryUtil.GetBoolByKey(data, "PromoteByVip", true) ? vips.Perk(player.VipLevel, "PurchaseBonusAddition") : 0;
        return PackageAmounts.FinalCoins(
            promotion + Math.Max(0, DictionaryUtil.GetFloatByKey(data, "UpTo") - shopFactor) + (bought ? 0 : firstPurchase) + 1,
            DictionaryUtil.GetIntByKey(data, "BaseCoins"), vip, 1, DictionaryUtil.GetFloatByKey(data, "Multiplier", 1), levels.ShopFactor(player.Level));
    }

    public static long Gems(Product product) => PackageAmounts.FinalGems(
        DictionaryUtil.GetFloatByKey(product.Data, "Multiplier", 1), DictionaryUtil.GetLongByKey(product.Data, "BaseGems"), 0);

    private void Add(Dict payment, string section, Dict prices, bool isGems)
    {
        foreach (var (sku, value) in DictionaryUtil.GetDictionaryValue(payment, section) ?? [])
        {
            if (value is not Dict data) continue;
            var point = DictionaryUtil.GetStringValue(data, "", "PricePoint");
            var pid = DictionaryUtil.GetStringValue(prices, "", point, "OrderIdentifier", "Android");
            var price = DictionaryUtil.GetFloatValue(prices, 0, point, "Price");
            if (pid == "" || price <= 0) throw new InvalidDataException($"Package {sku} names the price point \"{point}\", which has no id or price.");
            products[sku] = new Product(sku, pid, price, isGems, data);
        }
    }
}
