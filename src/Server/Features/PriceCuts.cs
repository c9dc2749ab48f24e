using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// A server event under which the shop's packages are sold cheaper, once the player has taken it, for one purchase.
/// </summary>
public sealed class PriceCuts() : Feature("PriceCut")
{
    public const string Chosen = "ShopPriceCutID";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new PriceCuts());

    public override bool AllowsPrice(Call call, Product product, string pid) =>
        Cut(call, product) is { } point && DictionaryUtil.GetStringValue(call.World.Content.Section("Payment"), "",
            "PricePoints", point, "OrderIdentifier", "Android") == pid;

    public override void OnPurchase(Call call, Product product)
    {
        if (Cut(call, product) == null) return;
        var id = DictionaryUtil.GetDictStringByKey(call.Player.Group, Chosen);
        call.Player.Part("events").Remove(id);
        call.Reply["PriceCutID"] = id;
    }

    /// <summary>The price point at which the package is sold now; null at its own.</summary>
    private static string? Cut(Call call, Product product)
    {
        var letter = DictionaryUtil.GetDictionaryValue(ServerEvents.Find(call,
            DictionaryUtil.GetDictStringByKey(call.Player.Group, Chosen)), "Para", "inbox");
        if (DictionaryUtil.GetDictStringByKey(letter, "feature") != "PriceCut") return null;
        var section = call.World.Content.Section(DictionaryUtil.GetDictStringByKey(letter, "name"));
        return DictionaryUtil.GetObject(section, "PriceCut", product.Sku, "PricePoint") as string;
    }
}
