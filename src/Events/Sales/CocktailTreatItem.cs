namespace Events.Sales;

/// <summary>One cocktail: a package with its own share on top, and no other promotion.</summary>
public sealed class CocktailTreatItem : SpecialOfferItem
{
    public const string Key = "CocktailTreat";

    internal static float More(Index place) =>
        (float)Utilities.CastValueDouble(QMConfig.Instant.GetListValue(Key, "MoreList")?.ElementAtOrDefault(place)
            ?? 0.0);

    protected override Package? Find(int index) =>
        PaymentManager.GetInstance.getSku(QMConfig.Instant.GetListValue(Key, "SkuList")
            ?.ElementAtOrDefault(index) as string) is { } sku
            ? new(sku, PackageAmounts.Raised(sku.defaultCoins, More(index)), sku.defaultCoins, More(index))
            : null;
}
