using System.Collections;
using Game.Ads.Networks;
using Game.Shop;

namespace Game.Ads;

/// <summary>
/// Rewarded videos and interstitials: their networks, daily caps and quiet times. Screens ask <see cref="AdUse"/>.
/// </summary>
public sealed class AdManager : Manager
{
    public const string RewardVideoEnalbe = "RewardVideoEnalbe", AddADShowTimeMsg = "AddADShowTimeMsg";
    const string Section = "AdServer";

    AdManager()
    {
        CloudReport.LogDebug("AdManageInit", QMConfig.Instant.GetDictionaryValue(Section, "CompanySet"));
        adsVideoController = new AdRewardHandler(this);
        adInterstitialHandler = new AdInterstitialHandler(this);
        adsVideoController.Load();
        adInterstitialHandler.Load();
    }

    public AdRewardHandler adsVideoController { get; }
    public AdInterstitialHandler adInterstitialHandler { get; }

    /// <summary>Seconds on the device's clock; it outlasts sign-ups.</summary>
    public static long lastShowRewardTimeInSession { get => Own.LastReward; set => Own.LastReward = value; }

    static RunState Own => Stage.Current.Service(static () => new RunState());

    public static AdManager GetInstance() => Singleton<AdManager>.getInstance();

    public bool RewardEnable() => HeldBack < 1 && RewardNoLimit();

    /// <summary>Seconds for which the last purchase still holds videos back; none from 0 down.</summary>
    public static long HeldBack => PaymentManager.lastPayTimeInSession + Setting("RewardAfterPay", 10) + 1
        - TimeUtils.CurrentTimeSeconds();

    /// <summary>There are videos, and today's cap isn't reached.</summary>
    public bool RewardNoLimit() => adsVideoController.Enable();

    /// <summary>Who has ever paid sees none.</summary>
    public bool InterstitialEnable() => GroupConfig.purchases < 1
        && lastShowRewardTimeInSession + Setting("InterAfterRewardTime", 5) < TimeUtils.CurrentTimeSeconds()
        && adInterstitialHandler.Enable();

    public static bool CompanyIsEnable(ADCompany company) => DictionaryUtil.GetBoolByKey(CompanySet(company), "Enable");
    public static bool CompanyDebug(ADCompany company) => DictionaryUtil.GetBoolByKey(CompanySet(company), "Debug");

    public static string CompanyAppId(ADCompany company) =>
        DictionaryUtil.GetDictStringByKey(CompanySet(company), "AppId", "UNKNOW");

    /// <summary>Today's cap of the kind isn't reached.</summary>
    public static bool isVaild(ADType adType) => Left(adType) > 0;

    /// <summary>How many more today's cap allows.</summary>
    public static int Left(ADType adType) =>
        Math.Max(0, Setting($"{adType}TotalLimit", 40) - OneDayStatistics.GetInstance().GetShowTime($"{adType}_all"));

    public static void AddShowTime(ADCompany adCompany, ADType adType)
    {
        OneDayStatistics.GetInstance().AddShowTime($"{adType}_{adCompany}");
        OneDayStatistics.GetInstance().AddShowTime($"{adType}_all");
        Stage.Current.Bus.Send(AddADShowTimeMsg);
    }

    /// <summary>None for a network that is switched off, or that the game can't speak to.</summary>
    public static AdAdapter? GetAdapter(ADType adType, QMAdConfigElement config, AdGroupHandler handler)
    {
        if (!CompanyIsEnable(config.adCompany)) return null;
        var para = new Dict { ["ADCompany"] = $"{config.adCompany}", ["ADType"] = $"{adType}",
            ["Id"] = config.adUnitId };
        CloudReport.LogDebug("AdCreate", para);
        if (config.adCompany == ADCompany.MEDIATION) return new MEDIATIONAdapter(config, handler);
        if (config.adCompany == ADCompany.Test) return new TestAdapter(config, handler);
        CloudReport.LogError("AdCreateError", new Dict(para) { ["errormessage"] = "No adapter" });
        return null;
    }

    public static void LogInitEvent(ADCompany adCompany) =>
        CloudReport.LogDebug("AdInit", new Dict { ["company"] = $"{adCompany}", ["id"] = CompanyAppId(adCompany) });

    /// <summary>An offer is on screen.</summary>
    public static void LogAdPlacementShow(string placement, UseItem? offered) =>
        Trace("AdPShow", "T0R", placement, offered, offered == null);

    public static void LogAdClick(string placement, UseItem? item) => Trace("AdClick", "T0O", placement, item, false);

    internal static int Setting(string key, int otherwise) => QMConfig.Instant.GetIntValue(otherwise, Section, key);

    internal static IEnumerable<Dict> Units(ADType adType) =>
        QMConfig.Instant.GetListValue(Section, $"{adType}")?.OfType<Dict>() ?? [];

    /// <summary>Does something later, unless a new sign-up comes first.</summary>
    internal void After(float seconds, Action step)
    {
        Run(Waiting());

        IEnumerator Waiting()
        {
            yield return Wait.Seconds(seconds);
            step();
        }
    }

    public static Dict? CompanySet(ADCompany company) =>
        QMConfig.Instant.GetDictionaryValue(Section, "CompanySet", $"{company}");

    /// <summary>"E" says that an ad is ready, "R" that none is, "S" that the placement isn't offered.</summary>
    static void Trace(string log, string key, string placement, UseItem? item, bool withheld)
    {
        var ready = item?.IsLoad() == true;
        CloudReport.LogEvent(log,
            new Dict { ["placement"] = placement, ["R"] = ready ? 0L : 1L, ["S"] = withheld ? 1L : 0L });
        ThirdPartyTraceManager.Instance.TraceKeyEvent(key, new Dictionary<string, string>
        {
            ["I"] = placement, ["E"] = ready ? "1" : "0", ["R"] = ready ? "0" : "1", ["S"] = withheld ? "1" : "0",
        });
    }

    sealed class RunState
    {
        public long LastReward;
    }
}
