namespace Game.Resources;

/// <summary>
/// The bundles of one feature: some must be there before play, others follow in the background, and the feature's
/// button shows how far they are. A feature's theme is part of their names.
/// </summary>
public class BundleLoader
{
    public string themeName = "";

    /// <summary>As the resource list calls them.</summary>
    public List<string> BackLoadBundleList { get; } = [];
    public bool hasThemeName => themeName != "";

    /// <summary>Takes theme and bundles from the feature's configuration and has them fetched.</summary>
    public virtual void SetBundleName_And_CheckLoadBundle(Dict? feature)
    {
        if (feature == null) return;
        themeName = DictionaryUtil.GetDictStringByKey(feature, "themeName");
        var manager = ResourceManager.Instance;
        foreach (var name in Names("ForceLoadBundleList")) manager.ForceLoadBundle(name);
        BackLoadBundleList.Clear();
        foreach (var name in Names("BackLoadBundleList"))
        {
            BackLoadBundleList.Add(ResourceManager.AddBundlePath(name));
            manager.BackLoadBundle(name);
        }

        IEnumerable<string> Names(string key) =>
            (DictionaryUtil.GetListValue(feature, key) ?? []).OfType<string>().Where(n => n != "")
                .Select(DealThemeBundleName);
    }

    public string DealThemeBundleName(string name) => hasThemeName ? $"{name}_{themeName}" : name;

    /// <summary>Whether a message about a file is about one of these.</summary>
    public bool IsMyBackLoadBundle(string? filePath) =>
        !string.IsNullOrEmpty(filePath) && BackLoadBundleList.Contains(filePath);

    public bool IsAllBackLoadBundleLoad() => BackLoadBundleList.TrueForAll(ResourceManager.Instance.IsBundleFileLoad);
    public int GetBackLoadBundleLoadedCount() => BackLoadBundleList.Count(ResourceManager.Instance.IsBundleFileLoad);
    public int GetAllBackLoadBundleCount() => BackLoadBundleList.Count;
}
