namespace Game.Resources;

/// <summary>
/// The files that the game can download, and where they lie. Names are paths below one folder, the same on server and
/// device. At start-up the list of them is brought up to date and what must be present is fetched; see
/// <see cref="Load"/>.
/// </summary>
public sealed partial class ResourceManager
{
    public const string LoadSpriteResourceSuccessMsg = "LoadSpriteResourceSuccessMsg";
    public const string LoadTextureResourceSuccessMsg = "LoadTextureResourceSuccessMsg";
    public const string ResourceManagerLoadTextureMsg = "ResourceManagerLoadTextureMsg";

    /// <summary>Where templates come from: a bundle, or what is packed with the game.</summary>
    public const string streamBundle_TYPE = "streamBundle", localResource_TYPE = "localResource";

    public const string root = "Res";
    public const string resourceVersion = TypeUtil.OSNameBulid + "resourceVersion.txt";
    public const string bundlePath = "AssetBundles/" + TypeUtil.OSNameBulid + "/";

    /// <summary>The manifest of the bundles, and the copy of the last good one.</summary>
    public const string bundleVersionFile = bundlePath + TypeUtil.OSNameBulid,
        backBundleVersionFile = TypeUtil.OSNameBulid;

    /// <summary>An address that begins so stands for "no resource server".</summary>
    public const string defaultUrl = "http://127.0.0.1/res/";

    readonly List<string> changedSource = [], activityBundleNameList = [], mForceLoadNormalFileNameList = [],
        mBackLoadBundleNameList = [];

    ResourceManager()
    {
        if (FileUtil.Read(resourceVersionPath) is not { } file) return;
        try
        {
            localVersion = ResourceVersion.Read(file);
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"Resource list:{e.Message}");
        }
    }

    public static ResourceManager Instance => Singleton<ResourceManager>.getInstance(needClear: false);
    public static ResourceManager GetInstance() => Instance;

    /// <summary>Base address of the resource server.</summary>
    public static string url => QMConfig.Instant.GetStringValue(defaultUrl, "Resource", "URL");

    /// <summary>Nothing before the first start-up.</summary>
    public ResourceVersion? localVersion { get; set; }

    static string persistentRoot =>
        Device.Current.DataPath == "" ? "" : Path.GetFullPath(Path.Combine(Device.Current.DataPath, root));
    static string resourceVersionPath => Path.Combine(persistentRoot, resourceVersion);

    /// <summary>A plain file to be fetched at the next start-up.</summary>
    public void ForceLoadNormal(string fileName) => AddOnce(mForceLoadNormalFileNameList, fileName);

    /// <summary>A bundle to be fetched at the next start-up, before play.</summary>
    public void ForceLoadBundle(string bundleName) => AddOnce(activityBundleNameList, WithBundlePath(bundleName));

    public void AddActivityBundleName(string bundleName) => ForceLoadBundle(bundleName);

    /// <summary>The bundles that a configured event needs.</summary>
    public static void AddQmEventActivityBundle(Dict? para, string defaultBundleName = "")
    {
        Instance.ForceLoadBundle(DictionaryUtil.GetDictStringByKey(para, "BundleName", defaultBundleName));
        foreach (var name in (DictionaryUtil.GetListValue(para, "ForceLoadBundleList") ?? []).OfType<string>())
            Instance.ForceLoadBundle(name);
    }

    /// <summary>A bundle to be fetched while the game is already played.</summary>
    public void BackLoadBundle(string bundleName) => AddOnce(mBackLoadBundleNameList, WithBundlePath(bundleName));

    public static string AddBundlePath(string bundleName) => bundlePath + bundleName.ToLowerInvariant();

    /// <summary>On the device. What the list doesn't name is packed with the game.</summary>
    public bool IsBundleFileLoad(string bundleName) =>
        GetResourceInfo(WithBundlePath(bundleName)) is not { } info
            || CustomCaching.Instance.IsCaching(WithBundlePath(bundleName), info.GetHash());

    /// <summary>
    /// Whether a name stays in the resource folder. Names come from lists and configuration made elsewhere.
    /// </summary>
    public static bool IsInside(string? relative)
    {
        if (string.IsNullOrEmpty(relative) || relative.Contains('\0') || relative.Contains('\\')
            || relative.Contains(':'))
            return false;
        return !relative.StartsWith('/') && !relative.Split('/').Any(piece => piece is "" or "." or "..");
    }

    /// <exception cref="ArgumentException">The name would lead out of the resource folder.</exception>
    public static string GetFullPath(string relative) =>
        IsInside(relative) ? Path.Combine(persistentRoot, relative)
            : throw new ArgumentException($"\"{relative}\" is no resource");

    public static bool FileExist(string relative) =>
        persistentRoot != "" && IsInside(relative) && File.Exists(GetFullPath(relative));
    public static string GetFullBundlePath(string file) => GetFullPath(bundlePath + file);
    public string GetBundleURL() => url + root + "/" + bundlePath;
    public string GetUrl(string file) => GetURL(url, file);
    public static string GetURL(string url, string file) =>
        $"{url}{root}/{string.Join('/', file.Split('/').Select(Uri.EscapeDataString))}";

    /// <summary>The digest that the file has to have; empty for files that the list doesn't name.</summary>
    public string FileIsRight(string name) => GetResourceInfo(name)?.m ?? "";
    public string BundleIsRight(string name) => FileIsRight(bundlePath + name);
    public ResourceVersion.ResourceInfo? GetResourceInfo(string name) =>
        localVersion?.versionDict.GetValueOrDefault(name);
    public ResourceVersion.ResourceInfo? GetBoundleResourceInfo(string name) => GetResourceInfo(bundlePath + name);
    public static string GetMachineIconPathByName(string machineName) => $"Textures/MachineCardIcon/{machineName}.png";

    public static byte[]? GetBytes(string file) => FileExist(file) ? FileUtil.Read(GetFullPath(file)) : null;
    public static bool Write(string file, byte[] bytes) =>
        persistentRoot != "" && IsInside(file) && FileUtil.Write(GetFullPath(file), bytes);

    /// <summary>Puts the file called like this with "bak" at its end in its place.</summary>
    public static bool FileRename(string file)
    {
        if (!FileExist(file + "bak") || !FileUtil.DeleteFile(GetFullPath(file))) return false;
        File.Move(GetFullPath(file + "bak"), GetFullPath(file));
        return true;
    }

    /// <summary>Keeps a copy of a manifest that was good.</summary>
    public static void BackBundleVersionFile() =>
        FileUtil.Copy(GetFullPath(bundleVersionFile), GetFullPath(backBundleVersionFile));

    static string WithBundlePath(string name) =>
        name == "" || name.StartsWith(bundlePath, StringComparison.OrdinalIgnoreCase) ? name : AddBundlePath(name);

    static void AddOnce(List<string> names, string name)
    {
        if (!string.IsNullOrEmpty(name) && !names.Contains(name)) names.Add(name);
    }
}
