using Game.Actions;
using Game.Dialogs;
using Game.Resources;

namespace Game.Features;

/// <summary>
/// What the managers of all live events share: a key, bundles, times, a level limit, and the replies that
/// <see cref="LiveEvents"/> hands them. Events derive from <see cref="IndieGameBase"/>'s variants.
/// </summary>
public abstract partial class LiveFeature : Manager
{
    public const string LevelAward_Key = "LevelAward", FinalAward_Key = "FinalAward", NoKey = "Empty";
    public const string RefreshLevelUpQueryIndieGameMsg = "RefreshLevelUpQueryIndieGameMsg";

    readonly FeatureShare _share = new();
    bool _resting;

    protected readonly BundleLoader mBundleLoader = new();

    /// <summary>An "updateStatus", or one of the event's own requests, is under way.</summary>
    public bool IsUpdateStatusing, IsRequesting;

    /// <summary>The level from which it opens; -1 for all.</summary>
    public int levelLimit = -1;
    public bool showActivityDialog;
    public string? SkuName;

    /// <summary>The level within the event's own track.</summary>
    public int LevelIndex;
    public DateTime endDateTime, startDateTime;

    /// <summary>One list of rewards for each level.</summary>
    protected List<object?> mLevelAwardObjsList = [];

    protected LiveFeature() => Listen("LevelUpMag", OnLevelUpMag);

    /// <summary>Its data are read and the player may enter.</summary>
    public bool IsUnlock { get; set; }

    /// <summary>Taken down for bad data, until the next sign-up.</summary>
    public bool IsShut { get; private set; }

    /// <summary>Whether spins and purchases concern it.</summary>
    public bool IsRunning => !_resting && !IsShut && (endDateTime == default || !IsIndieGameExpire());

    /// <summary>Names its section in the configuration and in replies.</summary>
    public virtual string GetIndieGame_Key() => NoKey;
    public virtual Dict? GetIndieGameDict(Dict? reply) => Section(reply, GetIndieGame_Key());

    public virtual void OnSignupResponse(Dict? reply)
    {
        _resting = ParseIndieGameBaseData_Try_Catch(reply) == null;
        // What a killed game has reported of it reaches the server after this reply, and before the lobby opens.
        if (!_resting && BalanceOutbox.Instance.Holds(GetIndieGame_Key())) QMCross.AddOnEnterLobbyAction(UpdateStatus);
    }

    public virtual void OnSpinResponse(Dict? reply) { }
    public virtual void OnDealResponse(Dict? reply) { }
    public virtual void OnPlayGameCardResponse(Dict? reply) { }

    /// <summary>Reads a reply and gives back the event's section. Null means that the event isn't running.</summary>
    public virtual Dict? ParseIndieGameData(Dict? reply) => null;
    public virtual void InitIndieGameServerData(Dict section) { }
    public virtual void RefreshIndieGameServerData(Dict section) { }

    public virtual Dict? ParseIndieGameBaseData_Try_Catch(Dict? reply)
    {
        Dict? section = null;
        Guard(() => section = ParseIndieGameData(reply));
        if (section != null) _resting = false;
        return section;
    }

    /// <summary>Reads something of the server's. What can't be read shuts this event alone.</summary>
    public void Guard(Action read)
    {
        if (IsShut) return;
        try
        {
            read();
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{GetType().Name} is shut:{e}");
            TakeDown();
        }
    }

    /// <summary>Takes away its buttons, banners and popups, with a line in the log.</summary>
    protected void Shut(string reason)
    {
        if (IsShut) return;
        LogFile.Current.Write($"{GetType().Name} is shut: {reason}");
        TakeDown();
    }

    void TakeDown()
    {
        (IsShut, IsUnlock, endDateTime) = (true, false, default);
        _share.Withdraw();
    }

    /// <exception cref="FormatException">Something else stands under the key.</exception>
    protected static Dict? Section(Dict? tree, string key) => DictionaryUtil.GetObject(tree, key) switch
    {
        null => null,
        Dict section => section,
        _ => throw new FormatException($"\"{key}\" is no section."),
    };

    /// <summary>Whether a section names an end that has passed.</summary>
    protected static bool IsPast(Dict section) => FeatureShare.Time(section, "EndTime") < ServerTime.Now;

    public virtual void OnLevelUpMag()
    {
        if (levelLimit != -1 && !CheckLimitLevel() && !IsUpdateStatusing && !IsShut) UpdateStatus();
    }

    /// <summary>Asks the server for the event's state.</summary>
    public virtual void UpdateStatus() { }

    /// <summary>
    /// Sends "updateStatus", unless one is under way. It still counts as such while the reply is taken.
    /// </summary>
    protected void AskStatus(Action<Dict?> take, string? type = null)
    {
        if (IsUpdateStatusing) return;
        IsUpdateStatusing = true;
        type ??= GetIndieGame_Key();
        new UpdateStatusRequest(type, [type], new RequestCallback((reply, success) =>
        {
            if (success) Guard(() => take(reply));
            IsUpdateStatusing = false;
        })).Send();
    }

    /// <summary>True while the player's level is too low.</summary>
    public bool CheckLimitLevel() => UserProfile.Instance.lv < levelLimit;
    public int GetLevelLimit() => levelLimit;
    public int GetNowLevel() => LevelIndex;
    public void ResetIsRequesting() => IsRequesting = false;

    public virtual DateTime GetExpireDateTime() => endDateTime;

    /// <summary>An event that was told no end has expired too.</summary>
    public bool IsIndieGameExpire() => endDateTime < ServerTime.Now;

    /// <summary>Takes the times, and makes the section's popups with their banners, shop titles and scenery.</summary>
    public virtual void CheckCreateEvent(Dict section)
    {
        startDateTime = FeatureShare.Time(section, "StartTime") ?? startDateTime;
        endDateTime = FeatureShare.Time(section, "EndTime") ?? endDateTime;
        var bundles = new FeatureBundles(GetGameAdBundleName(), GetShopTitleBundleName(), SceneryBundle);
        _share.CreateEvents(GetIndieGame_Key(), section, GetkGameMainBundleName(), bundles, OnCreateAEventEnd);
    }

    public virtual void OnCreateAEventEnd(QMEvent qmEvent) { }

    public virtual void CheckPendant(Dict section) => _share.CreatePendants(section, GetGamePendantBundleName());

    private protected virtual string? SceneryBundle => null;

    public virtual void SetBundleName_And_CheckLoadBundle(Dict section) =>
        mBundleLoader.SetBundleName_And_CheckLoadBundle(section);

    public virtual string GetBundleNameByKey(string name) => mBundleLoader.DealThemeBundleName(name);

    /// <summary>The key, the part and the theme, as in "BingoGameMain_Winter"; empty without a key.</summary>
    public string Bundle(string part) =>
        GetIndieGame_Key() is not NoKey and var key ? GetBundleNameByKey(key + part) : "";

    public virtual string GetkGameMainBundleName() => Bundle("Main");
    public virtual string GetGameActivityBundleName() => Bundle("Activity");
    public virtual string GetGamePendantBundleName() => Bundle("Pendant");
    public virtual string GetGameAdBundleName() => Bundle("Ad");
    public virtual string GetShopTitleBundleName() => Bundle("ShopTitle");

    public bool IsMyBackLoadBundle(string? path) => mBundleLoader.IsMyBackLoadBundle(path);
    public bool IsAllBackLoadBundleLoad() => mBundleLoader.IsAllBackLoadBundleLoad();
    public int GetBackLoadBundleLoadedCount() => mBundleLoader.GetBackLoadBundleLoadedCount();
    public int GetAllBackLoadBundleCount() => mBundleLoader.GetAllBackLoadBundleCount();

    /// <summary>Opens one of the event's dialogs by the name of its screen.</summary>
    /// <param name="part">Of the bundle, whose theme may have a screen of its own.</param>
    /// <param name="closed">Called once, also when there is no such dialog or the window is open already.</param>
    public void OpenDialog(string screen, Action? closed = null, bool atOnce = true, string part = "Main",
        IQMAction? action = null, Action<Component>? init = null)
    {
        // The event's own windows lead to each other, so one may lie open below the button that leads there.
        if (DialogManager.Find(screen) is { WantsQuiet: true })
        {
            closed?.Invoke();
            action?.onEnd();
            return;
        }
        var bundle = Bundle(part);
        var request = new DialogRequest(screen, action, atOnce) { Close = closed, Init = init };
        if (bundle != "") request = request with { BundleName = bundle, LoadType = ResourceManager.streamBundle_TYPE };
        if (IDialogOpener.Current.Open(request)) return;
        closed?.Invoke();
        action?.onEnd();
    }
}
