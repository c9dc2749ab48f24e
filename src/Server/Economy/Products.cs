
namespace Server.Economy;

/// <summary>One package on sale.</summary>
/// <param name="Pid">Product id of the store.</param>
/// <param name="Data">The package as the configuration has it.</param>
public sealed record Product(string Sku, string Pid, float Price, bool IsGems, Dict Data)
{
    public string Goods => DictionaryUtil.GetStringValue(Data, "coins", "GoodsName");
    public string CoinType => DictionaryUtil.GetStringValue(Data, "CoinPack", "CoinType");
    public string SubType => DictionaryUtil.GetStringValue(Data, "Normal", "CoinSubType");
    public string PricePoint => DictionaryUtil.GetDictStringByKey(Data, "PricePoint");
    public List<object?> Reward => DictionaryUtil.GetListValue(Data, "Reward") ?? [];

    /// <summary>The price point that was paid, which is another one under a price cut.</summary>
    public string SoldAt { get => field ?? PricePoint; init; }

    /// <summary>The key of the event during whose rounds alone it is sold; empty for the shop's own.</summary>
    public string Event { get; init; } = "";
}

/// <summary>Everything the configuration's section "Payment" sells, and what it gives.</summary>
public sealed class Products
{
    private readonly Dictionary<string, Product> products = [];
    private readonly Dict prices;
    private readonly float firstPurchase;
    private readonly float shopFactor;

    /// <param name="shopFactor">Taken off every promotion, as the section "ShopFactor" has it.</param>
    public Products(Dict payment, float shopFactor)
    {
        prices = DictionaryUtil.GetDictionaryValue(payment, "PricePoints") ?? [];
        this.shopFactor = shopFactor;
        firstPurchase = DictionaryUtil.GetFloatValue(payment, 0, "FirstPurChase", "Rate");
        foreach (var product in Within(payment, prices)) products[product.Sku] = product;
        InShop = (DictionaryUtil.GetListValue(payment, "ShopPidData") ?? [])
            .ConvertAll(static row => DictionaryUtil.GetDictStringByKey(row as Dict, "Sku"));
    }

    /// <summary>The names of the shop's packages, the largest first.</summary>
    public IReadOnlyList<string> InShop { get; }

    /// <summary>1 plus the store bonus of the player's division.</summary>
    public static Func<Call, float> LeagueBonus { get; set; } = static _ => 1;

    public Product? Find(string sku) => products.GetValueOrDefault(sku);

    /// <param name="promotion">Sum of the features' promotions.</param>
    /// <param name="factor">Multiplies the package with all its promotions.</param>
    public long Coins(Product product, Levels levels, VipLevels vips, Players.PlayerState player, float promotion,
        float upTo, float league, float factor)
    {
        if (product.IsGems) return 0;
        var data = product.Data;
        var bought = DictionaryUtil.GetBoolByKey(player.Group, "coinPack");
        var vip = DictionaryUtil.GetBoolByKey(data, "PromoteByVip", true)
            ? vips.Perk(player.VipLevel, "PurchaseBonusAddition") : 0;
        return PackageAmounts.FinalCoins(
            (promotion + Math.Max(0, DictionaryUtil.GetFloatByKey(data, "UpTo") + upTo - shopFactor)
                + (bought ? 0 : firstPurchase) + 1) * factor,
            DictionaryUtil.GetIntByKey(data, "BaseCoins"), vip, league,
                DictionaryUtil.GetFloatByKey(data, "Multiplier", 1), levels.ShopFactor(player.Level));
    }

    /// <summary>A package's coins for this player without any promotion; 0 for an unknown one.</summary>
    public long DefaultCoins(Call call, string sku) =>
        Find(sku) is not { Data: var data } ? 0 : PackageAmounts.DefaultCoins(
        DictionaryUtil.GetIntByKey(data, "BaseCoins"),
        call.World.Vip.Perk(call.Player.VipLevel, "PurchaseBonusAddition"), LeagueBonus(call),
        DictionaryUtil.GetFloatByKey(data, "Multiplier", 1), call.World.Levels.ShopFactor(call.Player.Level));

    public static long Gems(Product product, float promotion = 0) => PackageAmounts.FinalGems(
        DictionaryUtil.GetFloatByKey(product.Data, "Multiplier", 1),
            DictionaryUtil.GetLongByKey(product.Data, "BaseGems"), promotion);

    /// <summary>The package as it was sold: under a price cut, as another product of the store.</summary>
    public Product SoldAs(Product product, string pid)
    {
        var (name, point) = prices.FirstOrDefault(point =>
            DictionaryUtil.GetStringValue(point.Value as Dict, "", "OrderIdentifier", "Android") == pid);
        return pid == product.Pid || name == null ? product
            : product with { Pid = pid, SoldAt = name, Price = DictionaryUtil.GetFloatByKey(point as Dict, "Price") };
    }

    /// <summary>Takes the packages that an event's file lists anywhere under "Skus".</summary>
    internal void Add(EventFile file)
    {
        foreach (var product in Within(file.Always, prices)) products[product.Sku] = product;
        foreach (var product in Within(file.Running, prices)) products[product.Sku] = product with { Event = file.Key };
    }

    /// <exception cref="InvalidDataException">One of the event's packages has no price.</exception>
    internal static void Check(EventFile file, Dict payment)
    {
        var prices = DictionaryUtil.GetDictionaryValue(payment, "PricePoints") ?? [];
        _ = Within(file.Always, prices).Concat(Within(file.Running, prices)).Count();
    }

    private static IEnumerable<Product> Within(Dict tree, Dict prices) => tree.SelectMany(entry => entry switch
    {
        ("Skus" or "SaleSkus" or "GemSkus", Dict skus) =>
            skus.Where(sku => sku.Value is Dict)
                .Select(sku => Read(sku.Key, (Dict)sku.Value!, prices, entry.Key == "GemSkus")),
        (_, Dict branch) => Within(branch, prices),
        _ => [],
    });

    private static Product Read(string sku, Dict data, Dict prices, bool isGems)
    {
        var point = DictionaryUtil.GetStringValue(data, "", "PricePoint");
        var pid = DictionaryUtil.GetStringValue(prices, "", point, "OrderIdentifier", "Android");
        var price = DictionaryUtil.GetFloatValue(prices, 0, point, "Price");
        if (pid == "" || price <= 0)
            throw new InvalidDataException(
                $"Package {sku} names the price point \"{point}\", which has no id or price.");
        return new Product(sku, pid, price, isGems, data);
    }
}
