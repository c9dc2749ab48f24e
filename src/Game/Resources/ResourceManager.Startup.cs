using System.Collections;

namespace Game.Resources;

public sealed partial class ResourceManager
{
    /// <summary>
    /// Sent with a file's name and 0 to 1, and with its name when it has come, for bundles that load during play.
    /// </summary>
    public const string BackLoadBundleLoadingProgressMsg = "BackLoadBundleLoadingProgressMsg",
        BackLoadBundleLoadedMsg = "BackLoadBundleLoadedMsg";

    /// <summary>What comes with the game itself, for a first start without waiting.</summary>
    const string data = "Data.tgz";

    int currentLoadIndex;

    /// <summary>All that must be present before play is there, or can't be had.</summary>
    public bool isForceLoadComplete { get; private set; }

    /// <summary>This device can't keep the list of bundles, without which no game begins.</summary>
    public bool isUnwritable { get; private set; }

    /// <summary>Set to hold up the start after the downloads.</summary>
    public bool isFailed { get; set; }

    /// <summary>0 to 1, of the whole check with its downloads.</summary>
    public float progess { get; private set; }

    /// <summary>Megabytes to come before play.</summary>
    public double downloadSize { get; private set; }

    /// <summary>
    /// Brings the list up to date and fetches what must be present before play: watch
    /// <see cref="isForceLoadComplete"/>. Then the rest comes in the background. A file that can't be had never holds
    /// up the start; the next one tries again.
    /// </summary>
    public IEnumerator Load()
    {
        var packed = Json.ParseDict(QuillmoreSettings.inPackageSourceInfos);
        (isForceLoadComplete, isFailed, isUnwritable, progess) = (false, false, false, 0);
        CustomCaching.Instance.CheckBundleIsOverTime();
        var archive = Path.Combine(Device.Current.ContentPath, data);
        var old = localVersion == null || localVersion.version < DictionaryUtil.GetIntByKey(packed, "version", 1)
            || !FileExist(bundleVersionFile);
        if (old && persistentRoot != "" && File.Exists(archive))
        {
            var folder = Device.Current.DataPath;
            var work = Errands.Run(() => Utility_ZipCommands.ExtractTGZ(archive, folder));
            while (!work.IsCompleted) yield return null;
            if (work.Exception is { } e) CloudReport.LogCodeException($"{data}:{e.InnerException?.Message}");
            else TakePacked(DictionaryUtil.GetDictionaryValue(packed, TypeUtil.OSNameBulid));
        }
        localVersion ??= new();
        progess = 0.1f;
        new LoadResourceVersionRequest(GetUrl(resourceVersion), OnRemoteVesionLoad).Send();
    }

    /// <summary>The archive has brought files and the list of them: they count as loaded and never expire.</summary>
    void TakePacked(Dict? bundles)
    {
        BackBundleVersionFile();
        try
        {
            var read = ResourceVersion.Read(File.ReadAllBytes(resourceVersionPath));
            if (localVersion == null) localVersion = read;
            else
            {
                MergeDictionary(localVersion.versionDict, read.versionDict);
                localVersion.version = Math.Max(localVersion.version, read.version);
            }
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{data}:{e.Message}");
        }
        var book = CustomCaching.Instance;
        foreach (var (name, hash) in bundles ?? [])
            book.BunddleLoadedNameWithPara(name, hash as string ?? "", deleteWhenTimeOut: false);
        if (localVersion != null)
        {
            foreach (var (name, info) in localVersion.versionDict)
                if (info.f && FileExist(name)) book.AssetLoadedWithPara(name, info.GetHash(), deleteWhenTimeOut: false);
            localVersion.loadFromRemote = false;
            SaveList();
        }
        book.Save();
    }

    /// <param name="file">The server's list; null when there is none.</param>
    public void OnRemoteVesionLoad(byte[]? file)
    {
        try
        {
            changedSource.Clear();
            var server = file == null ? new() : ResourceVersion.Read(file);
            var local = localVersion ??= new();
            if (local.version < server.version || local.version == server.version && !local.loadFromRemote)
            {
                MergeDictionary(local.versionDict, server.versionDict);
                (local.loadFromRemote, local.version) = (true, server.version);
                SaveList();
            }
            var forced = ForcedNames();
            changedSource.AddRange(local.versionDict.Where(f => (f.Value.f || forced.Contains(f.Key))
                && IsMissing(f.Key, f.Value)).Select(f => f.Key));
            progess = 0.2f;
            downloadSize = changedSource.Sum(name => local.versionDict[name].s);
            LoadResource(0);
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"Resource list:{e}");
            Complete();
        }
    }

    HashSet<string> ForcedNames()
    {
        var config = QMConfig.Instant;
        HashSet<string> forced = [.. (config.GetListValue("ForceLoad", "Normal") ?? []).OfType<string>(),
            .. mForceLoadNormalFileNameList];
        foreach (var bundle in (config.GetListValue("ForceLoad", "Bundle") ?? []).OfType<string>())
            forced.Add(bundlePath + bundle);
        forced.UnionWith(activityBundleNameList.Except(mBackLoadBundleNameList));
        activityBundleNameList.Clear();
        return forced;
    }

    static bool IsMissing(string name, ResourceVersion.ResourceInfo info) =>
        info.GetHash() is not "" and var hash && !CustomCaching.Instance.IsCaching(name, hash);

    /// <summary>
    /// One after another; a file that fails is passed over, and all that are left when the server falls silent.
    /// </summary>
    void LoadResource(int index)
    {
        if (index < changedSource.Count)
        {
            currentLoadIndex = index;
            var name = changedSource[index];
            new LoadResourceRequest(localVersion!.versionDict[name].GetHash(), name, (_, request) =>
            {
                isUnwritable |= name == bundleVersionFile && request is { DiskIsFull: true }
                    && !FileExist(backBundleVersionFile);
                LoadResource(request is { isSilent: true } ? changedSource.Count : index + 1);
            }) { onProgress = SourceProgerss }.Send();
            progess = index * 0.8f / changedSource.Count + 0.2f;
            return;
        }
        Complete();
        CustomCaching.Instance.Save();
        LoadBackLoadResource(0, [.. localVersion!.versionDict.Where(f => mBackLoadBundleNameList.Contains(f.Key)
            && IsMissing(f.Key, f.Value)).Select(f => f.Key)]);
    }

    void SourceProgerss(float subProgress)
    {
        if (changedSource.Count > 0 && !isForceLoadComplete)
            progess = (currentLoadIndex + subProgress) * 0.8f / changedSource.Count + 0.2f;
    }

    /// <param name="names">Their own list: another start-up may begin meanwhile.</param>
    void LoadBackLoadResource(int index, string[] names)
    {
        if (index >= names.Length)
        {
            CustomCaching.Instance.Save();
            return;
        }
        var name = names[index];
        if (GetResourceInfo(name) is not { } info) return;
        new LoadResourceRequest(info.GetHash(), name, (success, _) =>
        {
            if (success) Stage.Current.Bus.Send(BackLoadBundleLoadedMsg, name);
            LoadBackLoadResource(index + 1, names);
        }) { onProgress = part => Stage.Current.Bus.Send(BackLoadBundleLoadingProgressMsg, name, part) }.Send();
    }

    void Complete() => (isForceLoadComplete, isFailed, progess) = (true, false, 1);

    void SaveList()
    {
        if (persistentRoot != "") FileUtil.Write(resourceVersionPath, localVersion!.ToFile());
    }

    /// <summary>Puts every entry of the second into the first.</summary>
    public static Dictionary<string, ResourceVersion.ResourceInfo> MergeDictionary(
        Dictionary<string, ResourceVersion.ResourceInfo>? first,
        Dictionary<string, ResourceVersion.ResourceInfo>? second)
    {
        first ??= [];
        foreach (var (name, info) in second ?? []) first[name] = info;
        return first;
    }
}
