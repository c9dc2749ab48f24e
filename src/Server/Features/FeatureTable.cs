namespace Server.Features;

/// <summary>All features in a fixed order: by their order number, then by key.</summary>
public static class FeatureTable
{
    private static readonly List<(int Order, Feature Feature)> Table = [];

    public static IReadOnlyList<Feature> All { get; private set; } = [];

    /// <param name="order">Only for a feature that must see what another has done.</param>
    public static void Add(Feature feature, int order = 0)
    {
        lock (Table)
        {
            if (Find(feature.Key) != null) throw new ArgumentException($"The key \"{feature.Key}\" is taken.");
            Table.Add((order, feature));
            All = [.. Table.OrderBy(row => row.Order).ThenBy(row => row.Feature.Key, StringComparer.Ordinal)
                .Select(row => row.Feature)];
        }
        feature.OnAdded();
    }

    public static Feature? Find(string key) => All.FirstOrDefault(feature => feature.Key == key);

    /// <summary>For one feature that works with another, and for tests.</summary>
    public static T Get<T>() where T : Feature => All.OfType<T>().Single();

    /// <summary>
    /// Lets every feature take part in a request. When one throws, all that the request has changed is undone and it
    /// runs again without that feature.
    /// </summary>
    public static void Each(Call call, Action<Feature> step)
    {
        foreach (var feature in All) Guarded(call, feature, step);
    }

    internal static void Guarded(Call call, Feature feature, Action<Feature> step)
    {
        if (call.LeftOut.Contains(feature.Key)) return;
        try
        {
            step(feature);
        }
        catch (Exception e) when (e is not (FeatureFault or Microsoft.Data.Sqlite.SqliteException))
        {
            throw new FeatureFault(feature.Key, e);
        }
    }
}

/// <summary>A feature has failed in a request that wasn't meant for it.</summary>
internal sealed class FeatureFault(string key, Exception cause) : Exception($"{key} failed and was left out", cause)
{
    public string Key => key;
}
