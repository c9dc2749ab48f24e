using Game.Dialogs;

namespace Game.Resources;

public sealed partial class ResourceManager
{
    /// <summary>Opens a bundle at once. Nothing when its file isn't on the device.</summary>
    public static AssetBundle? LoadBundle(string bundleName)
    {
        var name = bundleName.Trim().ToLowerInvariant();
        if (!AssetBundleManager.HasFile(name)) return Register(AssetBundle.Packed(name));
        return GetBytes(AddBundlePath(name)) is { } file && AssetBundle.Open(name, file) is { } bundle
            ? Register(bundle) : null;
    }

    /// <summary>Makes an opened bundle known, and its time on the device begin anew.</summary>
    public static AssetBundle Register(AssetBundle bundle)
    {
        AssetBundleManager.AddLoadBundle(bundle.Name, new(bundle));
        CustomCaching.Instance.BunddleLoaded(bundle.Name);
        return bundle;
    }

    /// <summary>A new tree of a bundle's template; the bundle is opened for it when it has to be.</summary>
    /// <param name="bUnload">Lets go of a bundle that was opened for this alone.</param>
    public static Node? LoadFromBundleFirstObject(string? resourcePath, string? bundleName, bool bUnload = false,
        Action? successCallback = null, Action? failCallBack = null)
    {
        if (string.IsNullOrEmpty(resourcePath) || string.IsNullOrEmpty(bundleName)) return null;
        var known = AssetBundleManager.GetLoadedAssetBundle(bundleName, out _)?.Bundle;
        var found = (known ?? LoadBundle(bundleName))?.LoadTemplate(resourcePath);
        if (known == null && bUnload) AssetBundleManager.UnloadAssetBundle(bundleName);
        if ((found == null ? failCallBack : successCallback) is { } callback)
            Stage.Current.Guard(callback, $"bundle {bundleName}");
        return found;
    }

    public static Node? LoadFromBundleAndInstantiate(string? resourcePath, string? bundleName, bool bUnload = false) =>
        LoadFromBundleFirstObject(resourcePath, bundleName, bUnload);

    /// <summary>The tree's component, added when it has none.</summary>
    public static T? LoadFromBundleAndInstantiate<T>(string? resourcePath, string? bundleName,
        bool bUnload = false) where T : Component, new() =>
        LoadFromBundleFirstObject(resourcePath, bundleName, bUnload)?.GetOrAdd<T>();

    /// <summary>
    /// How a dialog gets its template from a bundle or from the packed content. Nothing for other kinds.
    /// </summary>
    public static LoadGameobjet? LoadMethod(string resourcePath, string bundleName, string loadType) => loadType switch
    {
        // The screen itself is packed with the game, even while its bundle is still to come.
        streamBundle_TYPE => (_, _) =>
            LoadFromBundleFirstObject(resourcePath, bundleName) ?? AssetBundle.LoadTemplate(bundleName, resourcePath),
        localResource_TYPE => (_, _) => resourcePath == "" ? null : Templates.Load(resourcePath),
        _ => null,
    };

    public static LoadGameobjet LoadMethod(string resourceName) => (path, _) => Templates.Load(path + resourceName);

    /// <summary>
    /// Brings a listed file: the request in the callback holds it. False and no request when the list has no such file.
    /// </summary>
    /// <param name="oopstRetry">A failure opens the dialog that offers another try.</param>
    public void LoadResourceName(string sourceName, Action<bool, LoadResourceRequest?> onComplete, int timeOut = -1,
        bool oopstRetry = false, Func<bool>? wanted = null)
    {
        if (GetResourceInfo(sourceName) is not { } info)
        {
            Stage.Current.Guard(() => onComplete(false, null), $"resource {sourceName}");
            return;
        }
        var request = new LoadResourceRequest(info.GetHash(), sourceName, onComplete)
        {
            HasOOPSTRetry = oopstRetry, Wanted = wanted ?? (static () => true),
        };
        if (timeOut > 0) request.timeOut = timeOut;
        request.Send();
    }

    /// <summary>
    /// Brings a listed picture. Images show it by the name that the callback gets; on a failure nothing is called.
    /// </summary>
    public void LoadResourceName(string sourceName, Action<string>? callback) => LoadResourceName(sourceName,
        (success, request) =>
    {
        if (!success || FileUtil.CreatSpriteByFileData(request!.GetDownLoadData()) is not { } picture) return;
        if (callback != null) Stage.Current.Guard(() => callback(picture), $"resource {sourceName}");
        Stage.Current.Bus.Send(LoadSpriteResourceSuccessMsg, sourceName, picture);
        Stage.Current.Bus.Send(LoadTextureResourceSuccessMsg, sourceName, picture);
    });
}
