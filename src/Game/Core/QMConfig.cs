namespace Game.Core;

/// <summary>
/// The configuration tree: the packaged files, with everything laid over them that the server has sent since. It is read
/// by key path with a default; dictionaries come back as they are, so writing to them changes the tree.
/// </summary>
public sealed class QMConfig
{
    QMConfig() => Data = ReadFile(QuillmoreSettings.TestConfig ? "Cogfig_init_d.json" : "Cogfig_init.json");

    public static QMConfig Instant => Singleton<QMConfig>.getInstance(needClear: false);

    /// <summary>Null until a file or a reply has brought one.</summary>
    public Dict? Data { get; private set; }

    /// <summary>Lays the packaged local file over the initial one and tells the game that it can start.</summary>
    public void ReadConfig()
    {
        var localPath = GetStringValue("", "ConfigPath", "LocalConfig");
        if (localPath != "") Merge(ReadFile(localPath));
        QMCross.onInitComplete?.Invoke(false);
    }

    public void Merge(Dict? remoteConfig)
    {
        if (remoteConfig != null) Data = DictionaryUtil.MergeDictionary(Data, remoteConfig);
    }

    /// <summary>Merges the text under "config" of a reply; without one nothing happens, and the callback isn't called.</summary>
    public void ResponseMerga(Dict? userData, Action? callback = null)
    {
        var text = DictionaryUtil.GetDictStringByKey(userData, "config");
        if (text == "") return;
        Merge(Json.ParseDict(text));
        callback?.Invoke();
    }

    public string GetStringValue(string defaultValue, params ReadOnlySpan<string> path) => DictionaryUtil.GetStringValue(Data, defaultValue, path);
    public bool GetBoolValue(bool defaultValue, params ReadOnlySpan<string> path) => DictionaryUtil.GetBoolValue(Data, defaultValue, path);
    public int GetIntValue(int defaultValue, params ReadOnlySpan<string> path) => DictionaryUtil.GetIntValue(Data, defaultValue, path);
    public long GetLongValue(long defaultValue, params ReadOnlySpan<string> path) => DictionaryUtil.GetLongValue(Data, defaultValue, path);
    public float GetFloatValue(float defaultValue, params ReadOnlySpan<string> path) => DictionaryUtil.GetFloatValue(Data, defaultValue, path);
    public double GetDoubleValue(double defaultValue, params ReadOnlySpan<string> path) => DictionaryUtil.GetDoubleValue(Data, defaultValue, path);
    public List<object?>? GetListValue(params ReadOnlySpan<string> path) => DictionaryUtil.GetListValue(Data, path);
    public Dict? GetDictionaryValue(params ReadOnlySpan<string> path) => DictionaryUtil.GetDictionaryValue(Data, path);

    /// <summary>Root of every request's address.</summary>
    public static string getAccountURL() => QuillmoreSettings.Url;
    public string getKeepLive() => GetStringValue("", "KeepAlive", "URL");
    public int getKeepLivePort() => GetIntValue(65432, "KeepAlive", "Port");
    public string getIAPURL() => GetStringValue(getAccountURL(), "IAP", "URL");
    public string GetSegmentName() => GetStringValue("DefaultSegement", "SegmentName");
    public string GetAppURL() => GetStringValue("", "AppURL", TypeUtil.OSNameBulid);

    /// <summary>Null when the file is missing or can't be read. Packed builds encipher it.</summary>
    static Dict? ReadFile(string name)
    {
        var bytes = FileUtil.Read(Path.Combine(Device.Current.ContentPath, name));
        if (bytes == null) return null;
        try
        {
            if (bytes.AsSpan().TrimStart(" \t\r\n"u8) is not [(byte)'{', ..]) bytes = DESUtil.Decrypt(bytes, QuillmoreSettings.SKey);
            return Json.Parse(bytes) is Dict tree ? DictionaryUtil.MergeData(tree) : null;
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{name}:{e.Message}");
            return null;
        }
    }
}
