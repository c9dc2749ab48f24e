namespace Game.Resources;

/// <summary>Brings a bundle's file and opens it.</summary>
public sealed class WebRequestLoadBundle : WebRequestLoadFile
{
    WebRequestLoadBundle(string url, string assetName, string hash)
        : base(url, ResourceManager.AddBundlePath(assetName), hash) => Name = assetName;

    /// <summary>Begins at once.</summary>
    public static WebRequestLoadBundle LoadFromCacheOrDownload(string url, string assetName, string hash)
    {
        var made = new WebRequestLoadBundle(url, assetName, hash);
        Stage.Current.Routines.Start(made.SendWebRequest());
        return made;
    }

    public string Name { get; }
    public AssetBundle? assetBundle { get; private set; }

    protected override bool Open()
    {
        assetBundle = AssetBundle.Open(Name, data!);
        if (assetBundle != null) return true;
        error = $"{Name} is not a valid asset bundle.";
        // A file that was good once and no longer opens is fetched anew next time.
        CustomCaching.Instance.CheckBundleIsOverTime(assetName);
        return false;
    }
}
