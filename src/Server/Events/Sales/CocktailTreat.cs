/*
 * Sets a package's worth by finding its place in "SkuList" and raising its default coins by the
 * share at the same place in "MoreList".
 */
using System.Runtime.CompilerServices;

namespace Server.Events.Sales;

/// <summary>Each cocktail is a package with its own share on top.</summary>
internal static class CocktailTreat
{
    private const string Key = "CocktailTreat";

    [ModuleInitializer]
    internal static void Register() => Purchases.SetWorth(Key, static (call, product) =>
    {
        var section = call.World.Content.Section(Key);
        // A product that is not listed gets place -1, which finds no share and so counts as 0.0.
        var place = DictionaryUtil.GetListValue(section, "SkuList")?.IndexOf(product.Sku) ?? -1;
        var more = Utilities.CastValueDouble(DictionaryUtil.GetListValue(section, "MoreList")?.ElementAtOrDefault(place)
            ?? 0.0);
        return PackageAmounts.Raised(call.World.Products.DefaultCoins(call, product.Sku), (float)more);
    });
}
