using System.Collections;
using System.IO.Compression;
using System.Text;

namespace Game.Core;

/// <summary>
/// The configuration tree: the packaged files, with everything laid over them that the server has sent since. It is
/// read by key path with a default; dictionaries come back as they are, so writing to them changes the tree.
/// </summary>
public sealed class QMConfig
{
    const int TimeOut = 15;

    readonly string localPath, _remote;

    QMConfig()
    {
        Data = ReadFile(Device.Current.ContentPath,
            QuillmoreSettings.TestConfig ? "Cogfig_init_d.json" : "Cogfig_init.json");
        (localPath, _remote) = (GetStringValue("", "ConfigPath", "LocalConfig"),
            GetStringValue("", "ConfigPath", "RemoteConfig"));
    }

    public static QMConfig Instant => Singleton<QMConfig>.getInstance(needClear: false);

    /// <summary>Null until a file or a reply has brought one.</summary>
    public Dict? Data { get; private set; }

    bool Stores => localPath != "" && Device.Current.DataPath != "";

    /// <summary>
    /// Lays the stored copy, or else the packaged local file, over the initial one and tells the game that it can
    /// start.
    /// </summary>
    public void ReadConfig()
    {
        if (Stores && LaunchInfoManager.Instant.VersionChanged())
            FileUtil.DeleteFile(Device.Current.DataPath, localPath);
        var stored = Stores ? ReadFile(Device.Current.DataPath, localPath) : null;
        if (localPath != "") Merge(stored ?? ReadFile(Device.Current.ContentPath, localPath));
        QMCross.onInitComplete?.Invoke(false);
    }

    /// <summary>
    /// Fetches the configuration that the initial file names, a zipped and enciphered one, and stores the new tree.
    /// </summary>
    public void Send()
    {
        if (CommonUtil.IsHTTPURL(_remote)) Stage.Current.Routines.Start(Download());
    }

    IEnumerator Download()
    {
        using var transfer = new WebTransfer(new HttpRequestMessage(HttpMethod.Get, _remote), TimeOut);
        while (!transfer.IsDone) yield return null;
        if (transfer.IsError) CloudReport.LogCodeException($"RemoteConfig:{transfer.Error}");
        if (transfer.IsError || Read("RemoteConfig",
            () => DESUtil.Decrypt(Unzip(transfer.Bytes!), FileUtil.sKey)) is not { } tree)
            yield break;
        Merge(tree);
        QMCross.onInitComplete?.Invoke(true);
        if (Stores) FileUtil.WriteEncrypt(Path.Combine(Device.Current.DataPath, localPath),
            Encoding.UTF8.GetBytes(Json.Write(Data)));
    }

    static byte[] Unzip(byte[] zipped)
    {
        using var archive = new ZipArchive(new MemoryStream(zipped));
        if (archive.Entries is not [{ Length: <= WebTransfer.MaxBytes } first, ..])
            throw new InvalidDataException("empty or too large");
        var bytes = new byte[first.Length];
        using var stream = first.Open();
        stream.ReadExactly(bytes);
        return bytes;
    }

    public void Merge(Dict? remoteConfig)
    {
        if (remoteConfig != null) Data = DictionaryUtil.MergeDictionary(Data, remoteConfig);
    }

    /// <summary>
    /// Merges the text under "config" of a reply; without one nothing happens, and the callback isn't called.
    /// </summary>
    public void ResponseMerga(Dict? userData, Action? callback = null)
    {
        var text = DictionaryUtil.GetDictStringByKey(userData, "config");
        if (text == "") return;
        Merge(Json.ParseDict(text));
        callback?.Invoke();
    }

    public string GetStringValue(string defaultValue, params ReadOnlySpan<string> path) =>
        DictionaryUtil.GetStringValue(Data, defaultValue, path);
    public bool GetBoolValue(bool defaultValue, params ReadOnlySpan<string> path) =>
        DictionaryUtil.GetBoolValue(Data, defaultValue, path);
    public int GetIntValue(int defaultValue, params ReadOnlySpan<string> path) =>
        DictionaryUtil.GetIntValue(Data, defaultValue, path);
    public long GetLongValue(long defaultValue, params ReadOnlySpan<string> path) =>
        DictionaryUtil.GetLongValue(Data, defaultValue, path);
    public float GetFloatValue(float defaultValue, params ReadOnlySpan<string> path) =>
        DictionaryUtil.GetFloatValue(Data, defaultValue, path);
    public double GetDoubleValue(double defaultValue, params ReadOnlySpan<string> path) =>
        DictionaryUtil.GetDoubleValue(Data, defaultValue, path);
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
    static Dict? ReadFile(string folder, string name) => FileUtil.Read(Path.Combine(folder, name)) is { } bytes
        ? Read(name, () => IsPlain(bytes) ? bytes : DESUtil.Decrypt(bytes, FileUtil.sKey)) : null;

    // One cipher text in 256 begins with a brace too.
    static bool IsPlain(byte[] bytes) =>
        bytes.AsSpan().TrimStart(" \t\r\n"u8) is [(byte)'{', ..] && System.Text.Unicode.Utf8.IsValid(bytes);

    static Dict? Read(string name, Func<byte[]> plain)
    {
        try
        {
            return Json.Parse(plain()) is Dict tree ? DictionaryUtil.MergeData(tree) : null;
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{name}:{e.Message}");
            return null;
        }
    }
}
