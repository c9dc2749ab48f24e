/*
 * Keeps one NormalFeature for each configured name, answers lookups about it and names its
 * bundles. The sign-up hook fills the dictionary, and a level-up message hands each feature its
 * section again so that a locked one can open. Both go through Read, which drops a feature whose
 * reading fails. Lookups by name see a feature only once it is unlocked, most of them only until
 * its end. After sign-up and on each buff refresh, timers are set for the ends of the buffs.
 */
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Activities;
using Game.Shop;

namespace Game.Features;

/// <summary>The live events without a manager of their own, as "NormalFeatureNode" lists them.</summary>
public sealed class NormalFeatureManager : Manager
{
    public const string NormalFeatureNode_Key = "NormalFeatureNode";

    public const string ShopBundleFormat = "{0}Shop", PendantBundleFormat = "{0}Pendant", MainBundleFormat = "{0}Main",
        ShopTitleBundleFormat = "{0}ShopTitle", ActivityBundleFormat = "{0}Activity", InfoBundleFormat = "{0}Info",
        AdBundleFormat = "{0}Ad", DealBundleFormat = "{0}Deal", SettlementBundleFormat = "{0}Settlement",
            BGBundleFormat = "{0}BG";

    /// <summary>
    /// Locked features stay in here too, as a later level-up must find them.
    /// </summary>
    readonly OrderedDictionary<string, NormalFeature> normalFeatures = [];

    NormalFeatureManager()
    {
        Listen("LevelUpMag", OnLevelUpMag);
        Listen(BuffDataManager.RefreshBuffMsg, CreatNotifyByBuff);
    }

    public static NormalFeatureManager Instance => Singleton<NormalFeatureManager>.getInstance();

    /// <summary>
    /// Runs when the module loads and only hooks into sign-up.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        GameHooks.SignedUp.Add(30, "plain features", static _ => Instance.OnSignupResponse());

    public void OnSignupResponse()
    {
        // A missing list counts as empty, and entries that aren't strings are skipped.
        foreach (var name in (QMConfig.Instant.GetListValue(NormalFeatureNode_Key, "Feature") ?? []).OfType<string>())
        {
            if (QMConfig.Instant.GetDictionaryValue(name) is not { } section) continue;
            var feature = new NormalFeature(name);
            // A name listed twice, or known from an earlier sign-up, keeps its first feature and
            // isn't read again here.
            if (!normalFeatures.TryAdd(name, feature)) continue;
            Read(feature, () =>
            {
                // Comes before the parsing and doesn't depend on the level, so a locked feature's
                // packages are added as well.
                PaymentManager.GetInstance.AddSkus(section);
                feature.ParseIndieGameData(section);
            });
        }
        CreatNotifyByBuff();
    }

    void OnLevelUpMag()
    {
        // Loops over a copy, because a failed Read removes its feature from the dictionary, which
        // would break a live enumeration.
        foreach (var (name, feature) in normalFeatures.ToArray())
            Read(feature, () => feature.OnUpdateStatusResponse(QMConfig.Instant.GetDictionaryValue(name)));
    }

    /// <summary>
    /// On failure, what the feature has already made is withdrawn and its name forgotten, so
    /// lookups give null from then on.
    /// </summary>
    void Read(NormalFeature feature, Action read) => Safely.Call(read, $"{feature.feature} is shut", failed: () =>
    {
        feature.Withdraw();
        normalFeatures.Remove(feature.feature);
    });

    /// <summary>The feature once the player's level has opened it, also after its end.</summary>
    public NormalFeature? CheckNormalFeatureNotVaild(string name) =>
        normalFeatures.TryGetValue(name, out var feature) && !feature.CheckLimitLevel() ? feature : null;

    /// <summary>The feature while it is active.</summary>
    public NormalFeature? CheckNormalFeature(string name) =>
        CheckNormalFeatureNotVaild(name) is { } feature && !feature.IsOverdue() ? feature : null;

    public bool CheckNormalFeatureExist(string name) => CheckNormalFeature(name) != null;
    /// <summary>
    /// Falls back to the present moment when the feature is locked, over or unknown.
    /// </summary>
    public DateTime GetNormalFeatureDateTime(string name) => CheckNormalFeature(name)?.endDateTime ?? SystemTime.Now;

    /// <param name="format">With {0} for the name.</param>
    public string GetBundleNameByKey(string name, string format) =>
        CheckNormalFeature(name)?.Bundle(format) ?? DealThemeDefaultBundleName(name, format);

    /// <summary>In the theme with which the feature ran last.</summary>
    public string DealThemeDefaultBundleName(string name, string format) =>
        format.Replace("{0}", name) + (SharedPrefs.GetString(name) is { Length: > 0 } theme ? "_" + theme : "");

    /// <summary>
    /// For a feature "Foo" that isn't active this gives "FooShop", or "FooShop_Gold" if "Gold" is
    /// its stored theme.
    /// </summary>
    public string GetShopBundleName(string name) => GetBundleNameByKey(name, ShopBundleFormat);
    public string GetGamePendantBundleName(string name) => GetBundleNameByKey(name, PendantBundleFormat);
    public string GetkGameMainBundleName(string name) => GetBundleNameByKey(name, MainBundleFormat);
    public string GetGameAdBundleName(string name) => GetBundleNameByKey(name, AdBundleFormat);
    public string GetShopTitleBundleName(string name) => GetBundleNameByKey(name, ShopTitleBundleFormat);
    public string GetActivityBundleName(string name) => GetBundleNameByKey(name, ActivityBundleFormat);
    public string GetInfoBundleName(string name) => GetBundleNameByKey(name, InfoBundleFormat);
    public string GetDealBundleName(string name) => GetBundleNameByKey(name, DealBundleFormat);
    public string GetSettlementBundleName(string name) => GetBundleNameByKey(name, SettlementBundleFormat);
    public string GetBGBundleName(string name) => GetBundleNameByKey(name, BGBundleFormat);

    /// <summary>Waits for the end of each feature's buff; an extension replaces the wait.</summary>
    public void CreatNotifyByBuff()
    {
        foreach (var (name, feature) in normalFeatures)
        {
            // A feature still locked has a default end date, so it counts as overdue and is
            // skipped here.
            if (!feature.needSendRequest || feature.IsOverdue()) continue;
            if (BuffDataManager.Instance.GetBuffNodeByKey(name)?.GetExpireDateTime() is not { } end) continue;
            // The name identifies the timer. One set for this end or later stays; if the buff now
            // ends later, a new timer replaces it. Without a timer the comparison is false and one
            // is added.
            var waiting = QMCross.GetNotify(name);
            if (waiting?.GetDateTime() >= end) continue;
            QMCross.RemoveNotify(waiting);
            // At the millisecond of its end a buff still runs.
            QMCross.AddNotify(new(end.AddMilliseconds(1), () => BuffEnded(name), null, name));
        }
    }

    static void BuffEnded(string name)
    {
        BuffDataManager.Instance.OnBuffEndTime(name);
        Stage.Current.Bus.Send(ActivityDataManager.ActivityEndTime, name);
    }
}
