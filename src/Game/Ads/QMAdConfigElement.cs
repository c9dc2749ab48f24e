/*
 * Describes an ad unit and reads it from a configuration entry.
 */
namespace Game.Ads;

public enum ADCompany { UNKNOW, AdMob, Vungle, Test, AppLovin, EngineAds, AdColony, Facebook, IronSource, Om,
    MEDIATION }

public enum ADType { UNKNOW, Interstitial, Reward }

/// <summary>One configured ad unit of a network.</summary>
public sealed record QMAdConfigElement(ADCompany adCompany, string adUnitId)
{
    public string adIdWithCompany => $"{adCompany}_{adUnitId}";

    public static QMAdConfigElement Of(Dict entry)
    {
        CloudReport.LogDebug("AdConfig", entry);
        var name = DictionaryUtil.GetDictStringByKey(entry, "ADCompany", nameof(ADCompany.UNKNOW));
        // A name that doesn't parse is logged but still yields an element, with UNKNOW, the enum's
        // zero value. Case matters: "admob" fails where "AdMob" passes.
        if (!Enum.TryParse<ADCompany>(name, out var company))
            CloudReport.LogError("AdConfigError", DictionaryUtil.LogData("errormessage", $"No network '{name}'"));
        return new(company, DictionaryUtil.GetDictStringByKey(entry, "Id"));
    }
}
