/*
 * Builds the configured activities at sign-up and answers whether one is on, open to the player's
 * level, and from which bundle its dialogs come. InitConfig fills the dictionary; the other
 * lookups go through GetActivityNodeByKey, which lets the node check itself each time. Register
 * ties products, bundles and the end message to the activity and event tables beforehand.
 */
using System.Runtime.CompilerServices;

namespace Game.Actions.Activities;

/// <summary>
/// The activities of this run. The first build of a name stays, also through later sign-ups, until it has ended.
/// </summary>
public sealed class ActivityDataManager
{
    public const string ActivityEndTime = "ActivityEndTime";

    /// <summary>
    /// By configured name. Nothing here removes an ended node, so a plain lookup may still find
    /// one.
    /// </summary>
    readonly Dictionary<string, ActivityNode> mActivityDict = [];

    ActivityDataManager() { }

    public static ActivityDataManager Instance => Singleton<ActivityDataManager>.getInstance(needClear: false);

    [ModuleInitializer]
    internal static void Register()
    {
        ActivityTable.Opened.Add(10, "products", static node => Shop.PaymentManager.GetInstance.AddSkus(node.Config));
        ActivityTable.Opened.Add(20, "bundles",
            static node => node.BundleLoader.SetBundleName_And_CheckLoadBundle(node.bundleDict));
        EventTable.Created.Add(10, "bundles", static e => Resources.ResourceManager.AddQmEventActivityBundle(e.para));
        ActivityTable.Ended.Add(30, "message", static type => Stage.Current.Bus.Send(ActivityEndTime, type));
    }

    public void InitConfig()
    {
        if (QMConfig.Instant.GetListValue("ActivityNode", "Node") is not { } names) return;
        foreach (var name in names.OfType<string>())
        {
            if (QMConfig.Instant.GetDictionaryValue(name) is not { } config) continue;
            Safely.Call(() =>
            {
                // Set before the node is built, so that its constructor already finds the name in
                // the configuration.
                config["Type"] = name;
                var node = new ActivityNode(config);
                node.Open();
                // Validity is asked after Open. The lookup gives null for a missing node and for
                // an ended one, so the new node fills either place.
                if (node.IsVaild() && GetActivityNodeByKey(name) == null) mActivityDict[name] = node;
            }, name);
        }
    }

    /// <summary>Null when it isn't on.</summary>
    public ActivityNode? GetActivityNodeByKey(string key) => GetActivityNodeByKeyNotCheck(key)?.IsCheckSelf();

    /// <summary>Also one that has ended.</summary>
    public ActivityNode? GetActivityNodeByKeyNotCheck(string key) => mActivityDict.GetValueOrDefault(key);

    public bool ActivityCheck(string key) => GetActivityNodeByKey(key) != null;

    /// <summary>Whether the player's level opens it; 20 where nothing is configured.</summary>
    public static bool GetActivityLevelLimit(string key) =>
        key != "" && AccountManager.Instance.player.lv >= QMConfig.Instant.GetIntValue(20, "ActivityNode", "LevelLimit",
            key);

    /// <summary>
    /// False for an activity that is off, whatever the level; GetActivityLevelLimit looks at the
    /// level alone.
    /// </summary>
    public bool GetCheckLevel(string key) => GetActivityNodeByKey(key)?.IsCheckLevel() == true;

    /// <summary>
    /// Null for an activity that isn't on, which in a DialogRow keeps the configured bundle.
    /// </summary>
    public string? GetDialogBundle(string key) => GetActivityNodeByKey(key)?.GetDialogBundle();
    public string? GetDialogBundleNotCheck(string key) => GetDialogBundle(key);
}
