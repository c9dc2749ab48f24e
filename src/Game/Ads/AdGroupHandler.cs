/*
 * Builds one adapter for each configured unit that has a usable network, and spreads loads and
 * shows over them. The adapters answer through the Handle methods, which first run the group's own
 * callback, then customAdHandler, and only then log or act. Show plays the first ready ad, or
 * keeps the wish until HandleLoaded repeats it. A failed load makes its unit rest until a timer
 * frees it and calls Load again.
 */
using Game.Actions;
using Game.Ads.Networks;
using Game.Audio;

namespace Game.Ads;

/// <summary>
/// The adapters of one kind of ad, best first. It keeps some ads ready and hears what becomes of them.
/// </summary>
public abstract class AdGroupHandler : AdHandler
{
    readonly AdManager _manager;
    readonly List<AdAdapter> adsAll;

    /// <summary>Units whose load has failed, and that rest for a while.</summary>
    readonly HashSet<string> loadFailedInfo = [];
    /// <summary>
    /// Kept from the latest Show, so that HandleLoaded can repeat it; a newer Show replaces both.
    /// </summary>
    QMAction? lastAction;
    UseItem? useItem;

    protected AdGroupHandler(AdManager manager, ADType adType)
    {
        (_manager, this.adType) = (manager, adType);
        // The order of the configured list is the order of preference, as Show takes the first
        // that is ready. Units for which GetAdapter gives null drop out here. adType is set
        // before, since adapters get hold of this group while it is still being built.
        adsAll = [.. AdManager.Units(adType)
            .Select(unit => AdManager.GetAdapter(adType, QMAdConfigElement.Of(unit), this))
            .OfType<AdAdapter>()];
    }

    public ADType adType { get; }

    /// <summary>An onlooker that hears of each event before the group acts on it.</summary>
    public AdHandler? customAdHandler { get; set; }

    /// <summary>A show was asked for while no ad was ready; the next one that loads is shown.</summary>
    protected bool needShow { get; private set; }

    /// <summary>
    /// False without adapters or once today's cap is reached; Load then asks for nothing.
    /// </summary>
    public bool Enable() => adsAll.Count > 0 && AdManager.isVaild(adType);
    public bool IsLoadAd() => adsAll.Exists(static ad => ad.isLoad());

    /// <summary>When none is ready, it asks for some.</summary>
    public bool IsLoad()
    {
        if (IsLoadAd()) return true;
        Load();
        return false;
    }

    public void Load()
    {
        // Tops up to the pool size, 2 by default. With one ad ready, one more is asked for; with
        // three ready, wanted is -1 and Take yields none. Resting units are passed over. FindAll
        // makes a separate list, so a load that answers at once can change loadFailedInfo without
        // disturbing the loop.
        if (!Enable()) return;
        var wanted = AdManager.Setting($"{adType}MaxPool", 2) - adsAll.Count(static ad => ad.isLoad());
        var idle = adsAll.FindAll(ad => !ad.isLoad() && !loadFailedInfo.Contains(ad.config.adIdWithCompany));
        foreach (var ad in idle.Take(wanted)) ad.load();
    }

    public void Show(QMAction? qmAction, UseItem item)
    {
        var ready = adsAll.Find(static ad => ad.isLoad());
        (lastAction, useItem, needShow) = (qmAction, item, ready == null);
        // needShow is set by now, so even a load that answers within this call gets shown. A Show
        // that finds an ad ready clears the earlier wish.
        if (ready == null) Load();
        else ready.show(qmAction, item);
    }

    public override void HandleRequest(string message, QMAdConfigElement config)
    {
        base.HandleRequest(message, config);
        customAdHandler?.HandleRequest(message, config);
        Log("AdRequest", config);
    }

    public override void HandleLoaded(string message, QMAdConfigElement config)
    {
        base.HandleLoaded(message, config);
        customAdHandler?.HandleLoaded(message, config);
        Log("AdLoad", config);
        // useItem is set here, because needShow becomes true only in Show, together with it. Show
        // works needShow out anew, so the wish lasts if still no ad is ready.
        if (needShow) Show(lastAction, useItem!);
    }

    public override void HandleFailedToLoad(string message, QMAdConfigElement config)
    {
        base.HandleFailedToLoad(message, config);
        customAdHandler?.HandleFailedToLoad(message, config);
        Log("AdFailedLoad", config, message);
        loadFailedInfo.Add(config.adIdWithCompany);
        // The wait is FailCool seconds, 30 by default; a setting of 0 still waits 0.1, so a unit
        // that keeps failing isn't asked again without a pause. The unit leaves the set before
        // Load, which would otherwise pass it over.
        _manager.After(Math.Max(0.1f, AdManager.Setting("FailCool", 30)), () =>
        {
            loadFailedInfo.Remove(config.adIdWithCompany);
            Load();
        });
    }

    public override void HandleShow(string message, QMAdConfigElement config)
    {
        base.HandleShow(message, config);
        customAdHandler?.HandleShow(message, config);
        // Silences the game before the ad plays; HandleClosed or HandleFailedToShow must follow to
        // bring the sound back.
        AudioManager.Instance.SetAudioListenerPause(true);
        Log("AdShow", config);
    }

    public override void HandleOpening(string message, QMAdConfigElement config)
    {
        base.HandleOpening(message, config);
        customAdHandler?.HandleOpening(message, config);
        // Counts towards today's cap on opening rather than in HandleShow, so a show that fails
        // before it opens uses up nothing.
        AdManager.AddShowTime(config.adCompany, adType);
        Log("AdOpening", config);
    }

    public override void HandleFailedToShow(string message, QMAdConfigElement config)
    {
        base.HandleFailedToShow(message, config);
        customAdHandler?.HandleFailedToShow(message, config);
        Log("AdFailedShow", config, message);
        ResumeAudio();
    }

    public override void HandleClosed(string message, QMAdConfigElement config)
    {
        base.HandleClosed(message, config);
        customAdHandler?.HandleClosed(message, config);
        ResumeAudio();
        Log("AdClosed", config);
    }

    public override void HandleLeftApplication(string message, QMAdConfigElement config)
    {
        base.HandleLeftApplication(message, config);
        customAdHandler?.HandleLeftApplication(message, config);
        Log("AdLeftApplication", config);
    }

    protected void Log(string name, QMAdConfigElement config, string? error = null)
    {
        var para = new Dict { ["adUnitId"] = config.adUnitId, ["company"] = $"{config.adCompany}",
            ["type"] = $"{adType}" };
        if (error != null) para["error"] = error;
        CloudReport.LogEvent(name, para);
    }

    /// <summary>
    /// Follows the player's setting instead of just lifting the pause: with EnableSound false the
    /// listener stays paused. That also makes it right after a failure that no HandleShow came
    /// before.
    /// </summary>
    static void ResumeAudio() => AudioManager.Instance.SetAudioListenerPause(!UserProfile.Instance.EnableSound);
}

/// <summary>Ads between two things that the player does. They pay nothing.</summary>
public sealed class AdInterstitialHandler(AdManager manager) : AdGroupHandler(manager, ADType.Interstitial);
