using Game.Ads;

namespace Spare.Adverts;

/// <summary>The ids for a second network, from its entry in "CompanySet". The game has no adapter for it.</summary>
public sealed class VungleInit
{
    public static VungleInit Current => Stage.Current.Service(static () => new VungleInit());

    public static string iOSAppID => Id("iOS");
    public static string androidAppID => Id("Android");
    public static string windowsAppID => Id("Windows");

    public static IEnumerable<string> placements =>
        QMConfig.Instant.GetListValue("AdServer", "CompanySet", nameof(ADCompany.Vungle), "Placements")
            ?.OfType<string>() ?? [];

    public bool isInit { get; private set; }

    public static void Init() => Current.isInit = true;

    static string Id(string platform) =>
        DictionaryUtil.GetDictStringByKey(AdManager.CompanySet(ADCompany.Vungle), platform + "AppId");
}
