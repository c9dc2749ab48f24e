namespace Game.Resources;

/// <summary>One thing out of a bundle that may have to be loaded first.</summary>
public sealed class AssetBundleLoadAssetOperation(string bundleName, string assetName)
{
    public string BundleName { get; } = bundleName;
    public string AssetName { get; } = assetName;
    public bool IsDone { get; private set; }

    /// <summary>
    /// A new tree for a node, a component of one for a component, a picture's name for a text. Nothing when it isn't
    /// there.
    /// </summary>
    public T? GetAsset<T>() where T : class
    {
        if (AssetBundleManager.GetLoadedAssetBundle(BundleName, out _)?.Bundle is not { } bundle) return null;
        return typeof(T) == typeof(string) ? bundle.LoadPicture(AssetName) as T
            : bundle.LoadTemplate(AssetName) is not { } node ? null : node as T ?? node.Get<T>();
    }

    internal void Finish() => IsDone = true;
}
