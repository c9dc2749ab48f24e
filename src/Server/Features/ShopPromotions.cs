using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// What running events add to packages, read from the same entries of their "EventList" that clients show: "Promotion",
/// "GemPromotion", and the "UpToDict" and "Reward" of "Shop". Of their conditions only level and time count here.
/// </summary>
public sealed class ShopPromotions() : Feature("Shop")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new ShopPromotions());

    public override float Promotion(Call call, Product product)
    {
        var sum = 0f;
        foreach (var para in Running(call))
            sum += product.IsGems ? DictionaryUtil.GetFloatByKey(para, "GemPromotion")
                : DictionaryUtil.GetFloatValue(para, 0, "Promotion", "Rate");
        return product.IsGems ? sum
            : Math.Max(0, sum - DictionaryUtil.GetFloatByKey(call.World.Content.Section("ShopFactor"), "Value"));
    }

    public override void OnPurchase(Call call, Product product)
    {
        if (product.Sku.StartsWith("BoosterBundle", StringComparison.Ordinal)) call.SetGroup("BoosterBundle", 1L);
    }

    /// <summary>The largest share that an event adds to the package's own.</summary>
    public static float UpTo(Call call, Product product) =>
        Running(call).Select(para =>
            DictionaryUtil.GetFloatValue(para, 0, "Shop", "UpToDict", product.PricePoint, "Ratio")).Append(0).Max();

    /// <summary>
    /// What else comes with a package: the goods of its price, and of the events' those that it lacks and may have.
    /// </summary>
    public static List<object?> Goods(Call call, Product product)
    {
        var related = DictionaryUtil.GetListValue(call.World.Content.Section("Payment"), "AwardRelatedAllPricePoint",
            product.PricePoint, "Reward") ?? [];
        var own = product.Reward.Concat(related).Select(Kind).ToHashSet();
        return [.. related, .. Running(call)
            .SelectMany(para => DictionaryUtil.GetListValue(para, "Shop", "Reward", product.PricePoint) ?? [])
            .Where(award => !own.Contains(Kind(award)) && Allows("GoodsType", award, product.CoinType)
                && Allows("GoodsSubType", award, product.SubType))];

        bool Allows(string table, object? award, string kind) =>
            DictionaryUtil.GetListValue(call.World.Content.Section(table), Kind(award))?.Contains(kind) != false;

        static string Kind(object? award) => DictionaryUtil.GetDictStringByKey(award as Dict, "Type");
    }

    /// <summary>Whether a round of the event runs for this player.</summary>
    public static bool IsOn(Call call, string key) =>
        call.World.Content.Events.TryGetValue(key, out var file) && call.Player.Level >= file.Calendar.Level
        && call.World.Calendar.RoundOf(key, call.Now) != null;

    /// <summary>The parameters of the entries that hold now.</summary>
    private static IEnumerable<Dict> Running(Call call)
    {
        foreach (var (key, file) in call.World.Content.Events)
        {
            if (!IsOn(call, key)) continue;
            var round = call.World.Calendar.RoundOf(key, call.Now)!.Value;
            // A pass has its section under the name of its level map.
            var section = DictionaryUtil.GetDictionaryValue(file.Running, key)
                ?? DictionaryUtil.GetDictionaryValue(file.Running, key + "LevelMap");
            foreach (var listed in (DictionaryUtil.GetListValue(section, "EventList")
                ?? [DictionaryUtil.GetObject(section, "Event")]).OfType<Dict>())
            {
                var entry = (Dict)TimeMark.Resolve(listed, call.Now, round)!;
                EntryTimes.BeforeEnd(EntryTimes.FromStart(entry, round.Start), round.End);
                if (DictionaryUtil.GetLongByKey(entry, "StartTime") <= call.Now
                    && call.Now < DictionaryUtil.GetLongByKey(entry, "EndTime", round.End))
                    yield return DictionaryUtil.GetDictionaryValue(entry, "Para") ?? [];
            }
        }
    }
}
