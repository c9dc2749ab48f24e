namespace Server.Features;

/// <summary>All features in a fixed order: by their order number, then by key.</summary>
public static class FeatureTable
{
    private static readonly SortedList<(int Order, string Key), Feature> Table = new(Comparer<(int Order, string Key)>.Create(
        (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : string.CompareOrdinal(a.Key, b.Key)));

    public static IList<Feature> All => Table.Values;

    /// <param name="order">Only for a feature that must see what another has done.</param>
    public static void Add(Feature feature, int order = 0) => Table.Add((order, feature.Key), feature);

    public static Feature? Find(string key) => All.FirstOrDefault(feature => feature.Key == key);
}
