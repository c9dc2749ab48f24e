using System.Runtime.CompilerServices;

namespace Game.Resources;

/// <summary>
/// The book of downloaded files: for which hash each was fetched, whether it is whole, and when it was last used. Names
/// are those of the resource list; the methods with "Bundle" in their names, in one spelling or another, take a
/// bundle's name.
/// </summary>
public sealed class CustomCaching
{
    /// <summary>States of a file: begun, and whole and checked.</summary>
    public const long Loading = 1, Loaded = 2;

    readonly string root = ("Res/" + ResourceManager.bundlePath).TrimEnd('/');
    readonly LoadInfos loadInfos;

    CustomCaching() => loadInfos = SharedPrefs.LoadDecrypt<LoadInfos>(root);

    [ModuleInitializer]
    internal static void Register() => GameHooks.Pausing.Add(10, "cache book", paused =>
    {
        if (paused) Session.Current.Find<CustomCaching>()?.Save();
    });

    public static CustomCaching Instance => Singleton<CustomCaching>.getInstance(needClear: false);

    /// <summary>Into the store, which reaches the disk in its own time.</summary>
    public void Save() => SharedPrefs.SetEncrypt(root, loadInfos);

    public void AssetLoading(string key, string hash) => Note(key, hash, Loading, null);
    public void BuddleLoading(string name, string hash) => AssetLoading(ResourceManager.AddBundlePath(name), hash);

    public void AssetLoaded(string key, string hash) => Note(key, hash, Loaded, null);
    public void BunddleLoaded(string name, string hash) => AssetLoaded(ResourceManager.AddBundlePath(name), hash);

    /// <summary>It has been used: its time begins anew.</summary>
    public void AssetLoaded(string key)
    {
        if (loadInfos.loadedAssets.TryGetValue(key, out var info))
            info.loadTime = TimeUtils.CurrentServerTimeMilliSeconds();
    }

    /// <inheritdoc cref="AssetLoaded(string)"/>
    public void BunddleLoaded(string name) => AssetLoaded(ResourceManager.AddBundlePath(name));

    public void AssetLoadedWithPara(string key, string hash, bool deleteWhenTimeOut) =>
        Note(key, hash, Loaded, deleteWhenTimeOut);

    public string BunddleLoadedNameWithPara(string name, string hash, bool deleteWhenTimeOut)
    {
        var key = ResourceManager.AddBundlePath(name);
        AssetLoadedWithPara(key, hash, deleteWhenTimeOut);
        return key;
    }

    /// <summary>The file lies whole on the device, in the version of this hash.</summary>
    public bool IsCaching(string key, string hash) =>
        loadInfos.loadedAssets.TryGetValue(key, out var info) && info.IsLoaded(hash) && ResourceManager.FileExist(key);

    public bool BundleIsCaching(string name, string hash) => IsCaching(ResourceManager.AddBundlePath(name), hash);

    /// <summary>0 when nothing of this version is there, else <see cref="Loading"/> or <see cref="Loaded"/>.</summary>
    public long AssetCachingState(string key, string hash) =>
        hash != "" && loadInfos.loadedAssets.TryGetValue(key, out var info) && info.key == hash
            && ResourceManager.FileExist(key) ? info.state : 0;

    public long BuddleCachingState(string name, string hash) =>
        AssetCachingState(ResourceManager.AddBundlePath(name), hash);

    /// <summary>Deletes what has not been used for as long as the configuration says, unless the game rests.</summary>
    public void CheckBundleIsOverTime()
    {
        if (QuillmoreSdkObject.Instance.IsResting) return;
        foreach (var (key, info) in loadInfos.loadedAssets.ToArray())
            if (info.IsCanDelete()) CheckBundleIsOverTime(key);
    }

    public void CheckBundleIsOverTime(string key)
    {
        if (loadInfos.loadedAssets.Remove(key) && ResourceManager.IsInside(key))
            FileUtil.DeleteFile(ResourceManager.GetFullPath(key));
    }

    void Note(string key, string hash, long state, bool? deleteWhenTimeOut)
    {
        if (!loadInfos.loadedAssets.TryGetValue(key, out var info)) loadInfos.loadedAssets[key] = info = new();
        (info.key, info.state, info.loadTime) = (hash, state, TimeUtils.CurrentServerTimeMilliSeconds());
        info.deleteWhenTimeOut = deleteWhenTimeOut ?? info.deleteWhenTimeOut;
    }

    public sealed class LoadInfos
    {
        public Dictionary<string, LoadInfo> loadedAssets = [];
    }

    public sealed class LoadInfo
    {
        /// <summary>The hash for which it was fetched.</summary>
        public string key = "";
        public long state;

        /// <summary>Server time in milliseconds.</summary>
        public long loadTime;
        public bool deleteWhenTimeOut = true;

        public bool IsLoaded(string hash) => key == hash && state == Loaded;

        /// <summary>The configuration counts minutes; -1 keeps everything.</summary>
        public bool IsCanDelete()
        {
            if (!deleteWhenTimeOut || QMConfig.Instant.GetLongValue(-1, "Resource",
                "DeleteRes") is not (>= 0 and var minutes))
                return false;
            return TimeUtils.ToDateTimeFromMillTimeStamp(loadTime + minutes * 60_000) < ServerTime.Now;
        }
    }
}
