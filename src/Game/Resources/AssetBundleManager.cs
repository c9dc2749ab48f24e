using System.Collections;

namespace Game.Resources;

/// <summary>
/// The bundles in use, counted. A bundle with a file of its own is downloaded when the device lacks it, and needs its
/// dependencies; the others are there at once. Requests made before the manifest is known wait for it.
/// </summary>
public static class AssetBundleManager
{
    static Tables Own => Singleton<Tables>.getInstance(needClear: false);

    /// <summary>Known once the start-up screen has called <see cref="SetSourceAssetBundleURL"/>.</summary>
    public static AssetBundleManifest? AssetBundleManifestObject
    {
        get => Own.Manifest;
        set
        {
            Own.Manifest = value;
            if (value == null) return;
            while (Own.Waiting.TryDequeue(out var request)) Stage.Current.Guard(request, "bundle request");
        }
    }

    /// <summary>
    /// Reads the manifest: the downloaded file, else the copy kept of the last good one. Without either the player is
    /// told that the network fails.
    /// </summary>
    /// <returns>Whether bundles can be loaded now.</returns>
    public static bool SetSourceAssetBundleURL()
    {
        var manager = ResourceManager.Instance;
        // A server that lists no manifest has no bundles to offer: all of them are packed with the game.
        if (manager.GetResourceInfo(ResourceManager.bundleVersionFile) == null)
            AssetBundleManifestObject ??= AssetBundleManifest.Read("{\"bundles\":{}}"u8.ToArray());
        foreach (var file in (string[])[ResourceManager.bundleVersionFile, ResourceManager.backBundleVersionFile])
        {
            if (ResourceManager.GetBytes(file) is not { } bytes) continue;
            try
            {
                AssetBundleManifestObject = AssetBundleManifest.Read(bytes);
                return true;
            }
            catch (Exception e)
            {
                CloudReport.LogCodeException($"New {e.Message}");
                if (file == ResourceManager.bundleVersionFile) FileUtil.DeleteFile(ResourceManager.GetFullPath(file));
            }
        }
        if (AssetBundleManifestObject != null) return true;
        INotices.Current.OpenNetworkError(null);
        return false;
    }

    /// <summary>Loads a bundle with all it needs, or counts one more use of a loaded one.</summary>
    /// <param name="loadingAction">Gets 0 to 1, every frame.</param>
    /// <param name="completedAction">Gets whether it is there; called once.</param>
    public static void LoadAssetBundle(string name, Action<float>? loadingAction = null,
        Action<bool>? completedAction = null)
    {
        name = Key(name);
        if (Own.Manifest == null) Own.Waiting.Enqueue(() => LoadAssetBundle(name, loadingAction, completedAction));
        else Begin(name, loadingAction, completedAction);
    }

    /// <inheritdoc cref="LoadAssetBundle"/>
    public static void LoadAssetBundleWithProgress(string name, Action<float>? loadingAction,
        Action<bool>? completedAction) =>
        LoadAssetBundle(name, loadingAction, completedAction);

    /// <summary>Loads the bundle and finds one thing in it.</summary>
    /// <param name="completedAction">Gets the operation, whose <see cref="AssetBundleLoadAssetOperation.GetAsset{T}"/>
    /// gives what was found.</param>
    public static AssetBundleLoadAssetOperation LoadAssetAsync(string bundleName, string assetName,
        Action<float>? loadingAction = null,
        Action<AssetBundleLoadAssetOperation>? completedAction = null)
    {
        var operation = new AssetBundleLoadAssetOperation(Key(bundleName), assetName);
        LoadAssetBundle(bundleName, loadingAction, _ =>
        {
            operation.Finish();
            completedAction?.Invoke(operation);
        });
        return operation;
    }

    /// <summary>Nothing while it, or something that it needs, isn't there.</summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string name, out string error)
    {
        name = Key(name);
        error = Own.Errors.GetValueOrDefault(name, "");
        if (error != "" || !Own.Loaded.TryGetValue(name, out var bundle)) return null;
        foreach (var need in Own.Dependencies.GetValueOrDefault(name) ?? [])
        {
            error = Own.Errors.GetValueOrDefault(need, "");
            if (error != "" || !Own.Loaded.ContainsKey(need)) return null;
        }
        return bundle;
    }

    /// <summary>In memory. What is packed with the game always counts as loaded.</summary>
    public static bool IsLoaded(string name) => Own.Loaded.ContainsKey(Key(name)) || !HasFile(name);

    public static bool IsLoading(string name) => Own.Loading.ContainsKey(Key(name));

    /// <summary>Whole on the device, in its present version.</summary>
    public static bool IsCustomCaching(string name) =>
        Own.Manifest is { } manifest
            && (!HasFile(name) || CustomCaching.Instance.BundleIsCaching(name, manifest.GetAssetBundleHash(Key(name))));

    public static IReadOnlyList<string> GetAllDependencies(string name) =>
        Own.Manifest?.GetAllDependencies(Key(name)) ?? [];

    /// <summary>One use less. With the last one the bundle goes, and what it needed loses a use.</summary>
    public static void UnloadAssetBundle(string name)
    {
        name = Key(name);
        if (Own.Loading.TryGetValue(name, out var running)) running.Leave();
        if (!Own.Loaded.TryGetValue(name, out var bundle) || --bundle.ReferencedCount > 0) return;
        Own.Loaded.Remove(name);
        Stage.Current.Guard(bundle.Release, $"bundle {name}");
        ReleaseNeeds(name);
    }

    static void ReleaseNeeds(string name)
    {
        if (!Own.Dependencies.Remove(name, out var needs)) return;
        foreach (var need in needs) UnloadAssetBundle(need);
    }

    /// <summary>Adds a bundle that was opened elsewhere.</summary>
    public static void AddLoadBundle(string name, LoadedAssetBundle loadedAssetBundle)
    {
        Own.Loaded[Key(name)] = loadedAssetBundle;
        Own.Errors.Remove(Key(name));
    }

    /// <summary>Whether the bundle is a file to be downloaded, and not just a name over the packed content.</summary>
    public static bool HasFile(string name) =>
        Own.Manifest?.Has(Key(name)) == true || ResourceManager.Instance.GetBoundleResourceInfo(Key(name)) != null;

    static string Key(string name) => name.Trim().ToLowerInvariant();

    static void Begin(string name, Action<float>? loadingAction, Action<bool>? completedAction)
    {
        if (!Own.Loaded.ContainsKey(name) && !HasFile(name))
            AddLoadBundle(name, new(AssetBundle.Packed(name)) { ReferencedCount = 0 });
        if (Own.Loaded.TryGetValue(name, out var loaded))
        {
            loaded.ReferencedCount++;
            if (completedAction != null) Stage.Current.Guard(() => completedAction(true), $"bundle {name}");
            return;
        }
        if (Own.Loading.TryGetValue(name, out var running))
        {
            running.Join(loadingAction, completedAction);
            return;
        }
        Own.Errors.Remove(name);
        var needs = Own.Dependencies[name] = [.. GetAllDependencies(name)];
        var manager = ResourceManager.Instance;
        var download = WebRequestLoadBundle.LoadFromCacheOrDownload(manager.GetUrl(ResourceManager.AddBundlePath(name)),
            name, Own.Manifest!.GetAssetBundleHash(name));
        var operation = Own.Loading[name] = new(download, needs);
        operation.Join(loadingAction, completedAction);
        // Each bundle is a user of all that it needs, until it goes.
        foreach (var need in needs) Begin(need, null, null);
        if (Own.Running) return;
        Own.Running = true;
        Stage.Current.Routines.Start(Frames());
    }

    static IEnumerator Frames()
    {
        while (Own.Loading.Count > 0)
        {
            yield return null;
            foreach (var operation in Own.Loading.Values.ToArray())
                if (operation.Update()) Finish(operation);
        }
        Own.Running = false;
    }

    static void Finish(AssetBundleHttpDownloadOperation operation)
    {
        var name = operation.Name;
        Own.Loading.Remove(name);
        if (operation.Error == "")
        {
            // The load itself is a use until all have been told: some may have left meanwhile.
            AddLoadBundle(name, new(operation.Bundle!) { ReferencedCount = operation.Uses + 1 });
            operation.Finish();
            UnloadAssetBundle(name);
            return;
        }
        var message = $"Failed downloading bundle {name} from {operation.Url} : {operation.Error}";
        Own.Errors[name] = message;
        CloudReport.LogCodeException(message);
        ReleaseNeeds(name);
        operation.Finish();
    }

    sealed class Tables
    {
        public readonly Dictionary<string, LoadedAssetBundle> Loaded = [];
        public readonly Dictionary<string, AssetBundleHttpDownloadOperation> Loading = [];
        public readonly Dictionary<string, string> Errors = [];
        public readonly Dictionary<string, string[]> Dependencies = [];
        public readonly Queue<Action> Waiting = new();
        public AssetBundleManifest? Manifest;
        public bool Running;
    }

    /// <summary>Why a bundle that isn't loaded won't be; empty while it is on its way.</summary>
    internal static string ErrorOf(string name) =>
        IsLoading(name) ? "" : Own.Errors.GetValueOrDefault(Key(name), $"{name} has gone");
}
