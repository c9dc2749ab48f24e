/*
 * Joins a placement's configuration to the ad handler for its type. Enable checks the switch, the
 * condition and the type's limits; IsLoad asks whether an ad is ready; IsSatisfy needs both. Show
 * checks none of these, so callers ask beforehand.
 */
using Game.Actions;
using Game.Actions.Conditions;

namespace Game.Ads;

/// <summary>One placement: when it is offered, and what watching brings.</summary>
public sealed class UseItem(string placement, Dict entry)
{
    readonly bool enalbe = DictionaryUtil.GetBoolByKey(entry, "Enable");

    public string name => placement;
    public string triggerPoint { get; set; } = "";

    /// <summary>
    /// A missing or unknown type becomes UNKNOW, which has no handler and is never enabled.
    /// </summary>
    public ADType adType { get; } =
        Enum.TryParse<ADType>(DictionaryUtil.GetDictStringByKey(entry, "Type"), out var type) ? type : ADType.UNKNOW;

    public QMAction? qmAction { get; } = DictionaryUtil.GetDictionaryValue(entry, "Action") is { } action
        ? QMActionManager.getInstance().CreateQMAction(action) : null;

    /// <summary>
    /// Looked up at each use, so no handler is kept here.
    /// </summary>
    AdGroupHandler? Handler => adType switch
    {
        ADType.Reward => AdManager.GetInstance().adsVideoController,
        ADType.Interstitial => AdManager.GetInstance().adInterstitialHandler,
        _ => null,
    };

    /// <param name="shown">It is on screen: the quiet time after a purchase holds back only new offers.</param>
    public bool Enable(bool shown = false) => enalbe && Holds() && adType switch
    {
        ADType.Reward when shown => AdManager.GetInstance().RewardNoLimit(),
        ADType.Reward => AdManager.GetInstance().RewardEnable(),
        ADType.Interstitial => AdManager.GetInstance().InterstitialEnable(),
        _ => false,
    };

    public bool IsLoad() => Handler?.IsLoad() == true;
    public bool IsSatisfy() => Enable() && IsLoad();
    public string GetPlacement() => triggerPoint == "" ? name : triggerPoint;

    public void Show()
    {
        CloudReport.LogEvent("AdShowCall", new Dict { ["placement"] = name, ["state"] = "show" });
        // Only a reward video passes its action on; an interstitial passes null even if one is
        // configured.
        Handler?.Show(adType == ADType.Reward ? qmAction : null, this);
    }

    /// <summary>
    /// Without a "ConditionUnit" nothing holds the placement back; otherwise the condition is built
    /// and tested anew at each call.
    /// </summary>
    bool Holds() => DictionaryUtil.GetObject(entry, "ConditionUnit") is not { } condition
        || ConditionManager.CreateConditionUnit(condition, name).IsSatisfy();
}
