using Game.Resources;
using Spare.Tools;

namespace Spare.Adverts;

/// <summary>
/// What the maker has to say of his other games. A loader hands the enciphered list to <see cref="OnSuccess"/>.
/// </summary>
public sealed class QMAdsConfig
{
    List<object?> _bannerInfos = [];

    QMAdsConfig() => isOn = QMConfig.Instant.GetBoolValue(false, "InterstitialAdConfig", TypeUtil.OSName, "On");

    public static QMAdsConfig Instant => Singleton<QMAdsConfig>.getInstance(needClear: false);

    /// <summary>There is a picture that fills the screen.</summary>
    public bool isOn { get; private set; }
    public InterstitialAdLoader? ImageAd { get; private set; }
    public bool IconsImageIsLoader { get; private set; }

    /// <summary>Where the archive of icons is unpacked.</summary>
    public string IconFolder { get; private set; } = "";

    /// <summary>The entry names a game that the player doesn't have.</summary>
    public static bool IsNew(Dict entry) =>
        DictionaryUtil.GetDictStringByKey(entry, "BundleId") is { Length: > 0 } id && !QMCross.AppIsInstalled(id);

    public void OnSuccess(byte[] download)
    {
        var payload = Plist.readPlist(DESUtil.Decrypt(download, FileUtil.sKey)) as Dict;
        var ads = DictionaryUtil.GetDictionaryValue(payload, "Data", "QMAds");
        if (DictionaryUtil.GetListValue(ads, "InterstitialAds")?.OfType<Dict>().FirstOrDefault(IsNew) is { } chosen)
        {
            string Field(string key) => DictionaryUtil.GetDictStringByKey(chosen, key);
            (ImageAd, isOn) = (new(Field("Image").Split('/')[^1], Field("AppName"), Field("AppURL")), true);
        }
        _bannerInfos = DictionaryUtil.GetListValue(ads, "BannerAds", "AppsInfo") ?? [];
        var icons = DictionaryUtil.GetStringValue(ads, "", "BannerAds", "IconsURL");
        if (!CommonUtil.IsHTTPURL(icons)) return;
        IconFolder = Path.Combine(Device.Current.DataPath,
            Path.GetFileNameWithoutExtension(UriHelper.GetFileName(icons)));
        new SimpleZipDownloader(icons, OnIconsLoad).StartLoader();
    }

    public void OnFail(string error)
    {
        CloudReport.LogDebug("InterstitialAdConfig", DictionaryUtil.LogData("error", error));
        isOn = false;
    }

    public void OnIconsLoad()
    {
        IconsImageIsLoader = true;
        QMAdsGO.Instance.InitMoreGame(_bannerInfos, IconFolder);
    }
}

/// <summary>The game that the full picture is to advertise.</summary>
public sealed record InterstitialAdLoader(string imageName, string appName, string appURL);
