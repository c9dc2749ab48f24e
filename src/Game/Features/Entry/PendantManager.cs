using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Activities;
using Game.Actions.Conditions;
using Game.Resources;

namespace Game.Features.Entry;

/// <summary>
/// The entry buttons ("pendants") that there are, by the type of their place: the configured ones, and those with which
/// features, activities and events replace them. Slots ask for theirs and place them.
/// </summary>
public sealed class PendantManager
{
    public const string SlotLeftPendant = "SlotLeftPendant", MachineLeftSide1 = "MachineLeftSide1",
        SlotLeftPendant_Prefab_TouramentPanel = "SlotLeftPendant/Prefab/TouramentPanel",
        RefreshMyParentPendantMsg = "RefreshMyParentPendantMsg";

    const string TypeKey = "PendantType", EventKey = "QMEvent", Shared = nameof(EPendantType.LobbyBottom5);

    readonly OrderedDictionary<string, Dict> mDefaultPendantItemDict = [], mReplacePendantItemDict = [];

    /// <summary>The templates that share the lobby's fifth place, in the order in which they came.</summary>
    readonly List<string> _sharing = [];
    bool isInited;

    PendantManager() { }

    public static PendantManager Instance => Singleton<PendantManager>.getInstance();

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(20, "pendants", static _ => Instance.InitConfig());
        EventTable.Created.Add(40, "pendants", static e => Instance.AddEventPendantItem(e));
        ActivityTable.Entry.Add(10, "pendants", static e =>
        {
            foreach (var entry in e.ParaList("Pendant"))
                if (UseBundle(entry, e.Node.GetPendantBundle())) Instance.AddReplacePendantItenDict(entry);
        });
    }

    public static string TypeOf(Dict? entry) => DictionaryUtil.GetDictStringByKey(entry, TypeKey);

    public void InitConfig()
    {
        foreach (var (key, value) in QMConfig.Instant.GetDictionaryValue("Pendant") ?? [])
        {
            if (value is not Dict entry) continue;
            if (ConditionManager.CreateConditionUnit(entry.GetValueOrDefault("ConditionUnit"), "defaultUnit")
                .IsSatisfy())
                mDefaultPendantItemDict[key] = entry;
        }
        mDefaultPendantItemDict[MachineLeftSide1] =
            new() { ["BundleName"] = SlotLeftPendant, ["ResourcePath"] = SlotLeftPendant_Prefab_TouramentPanel };
        isInited = true;
    }

    /// <param name="callback">Takes each entry that was stored.</param>
    public void AddIndieGamePendantList(List<object?>? entries, string? bundleName, Action<Dict>? callback)
    {
        foreach (var listed in (entries ?? []).OfType<Dict>())
        {
            var entry = new Dict(listed);
            if (!UseBundle(entry, bundleName)) continue;
            if (TypeOf(entry) == Shared) entry[TypeKey] = Share((string)entry["ResourcePath"]!);
            if (AddReplacePendantItenDict(entry) != null) callback?.Invoke(entry);
        }
    }

    /// <summary>
    /// A type of its own that sorts behind those before it; a template that comes again keeps its type.
    /// </summary>
    string Share(string template)
    {
        if (!_sharing.Contains(template)) _sharing.Add(template);
        return Shared + new string('1', _sharing.IndexOf(template) + 1);
    }

    static bool UseBundle(Dict entry, string? bundle)
    {
        if (string.IsNullOrEmpty(bundle)) return false;
        entry["BundleName"] = bundle;
        if (DictionaryUtil.GetDictStringByKey(entry, "Prefab") is not { Length: > 0 } prefab) return false;
        entry["ResourcePath"] = $"{bundle}/{prefab}";
        return true;
    }

    /// <summary>The event's "Pendant" is one entry or a list of them.</summary>
    public void AddEventPendantItem(QMEvent qmEvent)
    {
        if (qmEvent.GetObjectByKeyFromPara("Pendant") is not { } named) return;
        foreach (var entry in (named as List<object?> ?? [named]).OfType<Dict>())
            AddReplacePendantItenDict(new(entry) { [EventKey] = qmEvent });
    }

    /// <summary>Null for an entry without a type.</summary>
    public Dict? AddReplacePendantItenDict(Dict? entry) =>
        TypeOf(entry) is { Length: > 0 } type ? mReplacePendantItemDict[type] = entry! : null;

    public void RemoveReplacePendantItemDict(string key) => mReplacePendantItemDict.Remove(key);
    public bool IsHasReplacedByType(string type) => mReplacePendantItemDict.ContainsKey(type);

    /// <summary>The types that contain the key, replacements first.</summary>
    public List<string> GetPendantList(string key)
    {
        if (!isInited) InitConfig();
        return key == "" ? [] : [.. mReplacePendantItemDict.Keys.Union(mDefaultPendantItemDict.Keys)
            .Where(type => type.Contains(key, StringComparison.Ordinal))];
    }

    /// <summary>A new pendant of exactly this type, hanging nowhere yet.</summary>
    public PendantItem? GetPendantItemByKey(string key) =>
        Make(key, mReplacePendantItemDict) ?? GetDefaultPendantItemByKey(key);

    public PendantItem? GetDefaultPendantItemByKey(string key)
    {
        if (!isInited) InitConfig();
        return Make(key, mDefaultPendantItemDict);
    }

    /// <param name="needInit">Tests the conditions of the configured ones again.</param>
    public List<PendantItem> GetPendantItemForKey(string key, bool needInit = false)
    {
        if (needInit) InitConfig();
        return [.. GetPendantList(key).Select(GetPendantItemByKey).OfType<PendantItem>()];
    }

    static PendantItem? Make(string type, OrderedDictionary<string, Dict> entries)
    {
        if (!entries.TryGetValue(type, out var entry)) return null;
        var key = DictionaryUtil.GetDictStringByKey(entry, "Key");
        var bundle = DictionaryUtil.GetDictStringByKey(entry, "BundleName");
        var path = DictionaryUtil.GetDictStringByKey(entry, "ResourcePath");
        if (BoughtTheme(key) is { Length: > 0 } theme)
        {
            bundle = $"{bundle}_{theme}";
            if (path.Split('/') is [var folder, var name, ..]) path = $"{folder}_{theme}/{name}";
        }
        if (!AssetBundle.HasTemplate(bundle, path)) return null;
        if (ResourceManager.LoadFromBundleAndInstantiate<PendantItem>(path, bundle) is not { } item) return null;
        (item.PendantSlotType, item.ActivityKey) = (type, key);
        if (item is not QMEventPendant button) return item;
        if (entry.GetValueOrDefault(EventKey) is not QMEvent qmEvent || !qmEvent.CheckSatisfy()) return null;
        button.SetQmEvent(qmEvent);
        return button;
    }

    /// <summary>A buff that outlasts its feature keeps the theme in which it was bought.</summary>
    static string BoughtTheme(string key) => key == "" || NormalFeatureManager.Instance.CheckNormalFeatureExist(key)
        ? ""
        : DictionaryUtil.GetDictStringByKey(BuffDataManager.Instance.GetBuffNodeByKey(key)?.ExtraData, "themeName");
}
