namespace Game.Shop;

/// <summary>A product of the store: what packages are sold as.</summary>
/// <param name="id">The store's own name of it.</param>
/// <param name="price">Dollars.</param>
public sealed record PricePoint(string name, string id, float price)
{
    /// <summary>Without a name in the store or a price there is no product.</summary>
    public static Dictionary<string, PricePoint> ParsePricePoints(Dict? pricePointsInfo)
    {
        var points = new Dictionary<string, PricePoint>();
        foreach (var (name, value) in pricePointsInfo ?? [])
        {
            var point = new PricePoint(name,
                DictionaryUtil.GetStringValue(value as Dict, "", "OrderIdentifier", TypeUtil.OSNameBulid),
                DictionaryUtil.GetFloatByKey(value as Dict, "Price"));
            if (point.id != "" && point.price > 0) points[name] = point;
        }
        return points;
    }
}

/// <summary>A price cut that runs for one package.</summary>
/// <param name="Off">The share taken off.</param>
/// <param name="PricePoint">What it is sold as meanwhile.</param>
public sealed record PriceCut(float Off, string PricePoint);
