using System.Runtime.CompilerServices;

namespace Server.Events.ExtraSpin;

/// <summary>
/// A marked package of the shop may be bought once more, right after, for a spin that multiplies its coins.
/// </summary>
public sealed class ExtraSpins() : Feature(Name)
{
    private const string Name = "ExtraSpin", Sale = "ExtraSpinSale";

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new ExtraSpins());
        Purchases.SetDeal(Name, Spin);
    }

    /// <summary>Whether the order that is opened or booked just now is such a spin.</summary>
    internal static bool IsOne(Call call) => call.Text("deal") == Name || call.Reply.ContainsKey(Name);

    /// <summary>However late it is ordered or booked, a spin keeps the coins that it multiplies and its sale.</summary>
    public override void OnOrder(Call call, Product product, Dict promise)
    {
        if (call.Text("deal") != Name) return;
        (promise[Name], promise[Sale]) =
            (First(call, product), DictionaryUtil.GetBoolByKey(call.Player.Part(Name), Sale));
    }

    public override void OnPurchase(Call call, Product product)
    {
        var marked = DictionaryUtil.GetListValue(call.World.Content.Section("Payment"), "ShopPidData")?.OfType<Dict>()
            .Any(package => DictionaryUtil.GetDictStringByKey(package, "Sku") == product.Sku
                && DictionaryUtil.GetBoolByKey(package, Name));
        if (marked == true && !call.Reply.ContainsKey(Name))
            call.Player.State[Name] = new Dict
            {
                [product.Sku] = Purchases.BookedCoins(call), [Sale] = ShopPromotions.IsOn(call, Sale),
            };
        else call.Player.State.Remove(Name);
    }

    private static long First(Call call, Product product) =>
        DictionaryUtil.GetLongByKey(call.Player.Part(Name), product.Sku);

    private static long? Spin(Call call, Product product)
    {
        var promise = Purchases.Promise(call);
        if (DictionaryUtil.GetLongByKey(promise, Name, First(call, product)) is not (> 0 and var first)) return null;
        var table = PackageAmounts.ExtraSpinMultipliers(DictionaryUtil.GetBoolByKey(promise, Sale)
            ? DictionaryUtil.GetListValue(call.World.Content.Section(Sale), "Node") : null);
        var weights = DictionaryUtil.GetListValue(call.World.Content.Rules(Sale), "weights")!;
        var multiplier = Rewards.Draw(call, table.Index().ToList(),
            line => Utilities.CastValueDouble(weights[line.Index])).Item;
        var coins = first.Times(multiplier - 1);
        call.Reply[Name] = new Dict { ["multiplier"] = (double)multiplier, ["coins"] = coins };
        return coins;
    }
}
