using Game.Resources;

namespace Game.Features;

/// <summary>A live event that is nothing but its section of the configuration.</summary>
public sealed class NormalFeature(string feature)
{
    readonly FeatureShare _share = new();

    public readonly string feature = feature;
    public readonly BundleLoader mBundleLoader = new();

    /// <summary>Without one, a plain feature never opens.</summary>
    public int levelLimit = -1;

    /// <summary>The end of its buff is reported to the server.</summary>
    public bool needSendRequest;
    public DateTime endDateTime, startDateTime;

    /// <summary>Its popups and buttons have been made.</summary>
    bool _opened;

    /// <param name="format">With {0} for the feature's name.</param>
    public string Bundle(string format) => mBundleLoader.DealThemeBundleName(format.Replace("{0}", feature));

    public Dict? ParseIndieGameData(Dict? section)
    {
        if (section == null) return null;
        mBundleLoader.SetBundleName_And_CheckLoadBundle(section);
        // Its settlement is shown in the same theme after it has ended.
        if (mBundleLoader.hasThemeName) SharedPrefs.SetString(feature, mBundleLoader.themeName);
        levelLimit = DictionaryUtil.GetIntByKey(section, "levelLimit", -1);
        needSendRequest = DictionaryUtil.GetBoolByKey(section, "NeedSendRequest");
        if (CheckLimitLevel()) return section;
        _opened = true;
        startDateTime = FeatureShare.Time(section, "StartTime") ?? startDateTime;
        endDateTime = FeatureShare.Time(section, "EndTime") ?? endDateTime;
        var bundles = new FeatureBundles(Bundle(NormalFeatureManager.AdBundleFormat),
            Bundle(NormalFeatureManager.ShopTitleBundleFormat), Bundle(NormalFeatureManager.BGBundleFormat));
        _share.CreateEvents(feature, section, feature + "/", bundles, static _ => { });
        if (!IsOverdue()) _share.CreatePendants(section, Bundle(NormalFeatureManager.PendantBundleFormat));
        return section;
    }

    /// <summary>Opens it when a new level has reached its limit.</summary>
    public void OnUpdateStatusResponse(Dict? section)
    {
        if (!_opened && !CheckLimitLevel()) ParseIndieGameData(section);
    }

    internal void Withdraw() => _share.Withdraw();

    /// <summary>True while it is locked.</summary>
    public bool CheckLimitLevel() => levelLimit == -1 || UserProfile.Instance.lv < levelLimit;
    public bool IsOverdue() => endDateTime < ServerTime.Now;
    public DateTime GetExpireDateTime() => endDateTime;
    public TimeSpan GetTimeSpan() => endDateTime - ServerTime.Now;

    public bool IsGameValid() => GetAllBackLoadBundleCount() > 0;
    public bool IsMyBackLoadBundle(string? path) => mBundleLoader.IsMyBackLoadBundle(path);
    public bool IsAllBackLoadBundleLoad() => mBundleLoader.IsAllBackLoadBundleLoad();
    public int GetBackLoadBundleLoadedCount() => mBundleLoader.GetBackLoadBundleLoadedCount();
    public int GetAllBackLoadBundleCount() => mBundleLoader.GetAllBackLoadBundleCount();
}
