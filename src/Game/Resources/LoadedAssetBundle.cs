namespace Game.Resources;

/// <summary>A bundle in memory, and how many use it.</summary>
public sealed class LoadedAssetBundle(AssetBundle bundle)
{
    public AssetBundle Bundle { get; } = bundle;
    public int ReferencedCount { get; set; } = 1;

    /// <summary>Raised when the last user has gone.</summary>
    public event Action? unload;

    internal void Release() => unload?.Invoke();
}
