using System.Text;

namespace Game.Core;

/// <summary>
/// Settings of the build: addresses, ids and keys, from the packaged file "settings.json". Setters change this run
/// only. The server may override the tracker's settings at sign-up.
/// </summary>
public static class QuillmoreSettings
{
    const string InPackageSettingKey = "InPackageSetting";

    public static string AppId => Values.Text("AppId", "0");
    public static bool IsValidAppId => AppId is not ("" or "0");
    public static string BuildType => Values.Text("BuildType");

    /// <summary>Root address of the game server, to which request paths are appended.</summary>
    public static string Url { get => Values.Text("Url"); set => Values.Tree["Url"] = value; }

    /// <summary>
    /// For servers that want JSON: the reply is a JSON string, and the address carries the request's token.
    /// </summary>
    public static bool SetRequestHeaderJson => DictionaryUtil.GetBoolByKey(Values.Tree, "SetRequestHeaderJson");

    /// <summary>Shared secret of the request envelope.</summary>
    public static string MD5Key => Values.Text("MD5Key");

    /// <summary>Key of enciphered files: 16, 24 or 32 characters.</summary>
    public static string SKey => Values.Text("SKey");

    /// <summary>Key of the device's store: 32 characters.</summary>
    public static string StoreKey => Values.Text("StoreKey");

    /// <summary>Chooses the test's initial configuration.</summary>
    public static bool TestConfig => DictionaryUtil.GetBoolByKey(Values.Tree, "TestConfig", true);

    /// <summary>For developers: lets results of spins be written by hand.</summary>
    public static bool TestPanel => DictionaryUtil.GetBoolByKey(Values.Tree, "TestPanel", false);

    public static string[] AdPosition => Enum.GetNames<QMAdPosition>();
    public static QMAdPosition BannerAdPosition =>
        (QMAdPosition)DictionaryUtil.GetIntByKey(Values.Tree, "BannerAdPosition");

    public static string SupportEmail => Values.Text("SupportEmail");
    public static string Fanpage => Values.Text("Fanpage");
    public static string AppleId => Values.Text("AppleId");
    public static string AdjustAppToken => Values.Text("AdjustAppToken");

    /// <summary>The token of a milestone at the attribution service; empty when it has none.</summary>
    public static string AdjustEvent(string name) =>
        DictionaryUtil.GetStringValue(Values.Tree, "", "AdjustEvents", name);

    public static string DialogPrefabPath => Values.Text("DialogPrefabPath", "Dialog");
    public static string DialogHierarchyRoot => Values.Text("DialogHierarchyRoot", "DialogCamera/DialogCanvas/Panel");
    public static string DialogCameraName => DialogHierarchyRoot.Split('/')[0];

    /// <summary>Describes the resources packaged with the game.</summary>
    public static string inPackageSourceInfos => Values.Text("inPackageSourceInfos");

    /// <summary>A tracker setting.</summary>
    public static string GetStringValeuByKey(string key, string defaultValue) =>
        DictionaryUtil.GetStringValue(Values.Tracker(), defaultValue, key);

    /// <inheritdoc cref="GetStringValeuByKey"/>
    public static bool GetBoolValeuByKey(string key, bool defaultValue) =>
        DictionaryUtil.GetBoolValue(Values.Tracker(), defaultValue, key);

    /// <summary>Keeps the server's tracker settings for this run and the next start.</summary>
    public static void OnSignUp(Dict configInfo)
    {
        SharedPrefs.SetEncrypt(InPackageSettingKey,
            DictionaryUtil.GetDictionaryValue(configInfo, InPackageSettingKey) ?? []);
        SharedPrefs.Save();
        Values.Tracker();
    }

    static Record Values => Singleton<Record>.getInstance(needClear: false);

    sealed class Record
    {
        Dict? _tracker;

        Record()
        {
            var file = FileUtil.Read(Path.Combine(Device.Current.ContentPath, "settings.json"));
            Tree = (file == null ? null : Json.ParseDict(Encoding.UTF8.GetString(file))) ?? [];
        }

        public Dict Tree { get; }

        public string Text(string key, string otherwise = "") => DictionaryUtil.GetStringValue(Tree, otherwise, key);

        public Dict? Tracker()
        {
            _tracker ??= DictionaryUtil.GetDictionaryValue(Tree, "Appsflyer");
            return _tracker == null ? null
                : DictionaryUtil.MergeDictionary(_tracker, SharedPrefs.LoadDecrypt<Dict>(InPackageSettingKey));
        }
    }
}
