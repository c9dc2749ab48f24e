/*
 * Holds the pass's configuration and the player's latest record, and answers what the screens ask
 * about states, progress and prices. Signing up reads the configuration first and the player's
 * data second; later replies replace the record whole. The parser compares the old record with the
 * new one and raises flags for what is new, which stay up until the news is shown or a new season
 * begins. Tell then announces the change on the bus, and the screens read the manager again.
 */
using System.Collections;
using Game.Resources;

namespace Events.Missions.Pass;

/// <summary>
/// The season's pass: its levels from the configuration, and the player's place as the server counts it.
/// </summary>
public sealed partial class MissionPassManager : Manager
{
    public const string Key = "MissionPass", Deal = "MissionPassDeal", Unlock = "MissionPassUnlock";
    const string GuideKey = "IsMissionPassGuideEnd";

    readonly FeatureShare _share = new();
    Dict _map = [];
    List<MissionChallengeLv> MissionChestLvList = [], _limited = [];
    /// <summary>
    /// The three flags ending in Now are raised by the parser and lowered when their news is taken.
    /// IsUpdateStatus marks a status request under way, and _waits a message that is being held
    /// back.
    /// </summary>
    bool MissionPassLevelUpNow, MissionPassUnlockNow, MissionChestUnlockNow, IsUpdateStatus, _waits;

    public readonly BundleLoader mBundleLoader = new();
    public List<MissionChallengeLv> MissionChallengeLvList = [];
    /// <summary>
    /// Starts as a record made from null, so that screens can read it before the first reply.
    /// </summary>
    public PlayerMissionChallengeLv mPlayerMissionChallengeLv = new(null);
    public PlayerMissionChest mPlayerMissionChest = new(null);
    /// <summary>
    /// Until a reply brings the times, the season counts as begun and without an end.
    /// </summary>
    public DateTime EndDateTime = DateTime.MaxValue, ActiveDateTime = DateTime.MinValue;
    public bool hasPlayerDataFlag;
    public int Season = 1;

    MissionPassManager()
    {
        Listen<Dict>("PurchaseSuccessUpdateMsg", ParseMissionPassPlayerDataAndSendRefreshMsg);
        Run(Booster.Stars.Watch(() =>
            MissionViews.Open<UIDialog>("MissionStarBoosterEndDialog", Bundle(Deal), null, atOnce: false)));
    }

    public static MissionPassManager Instance => Singleton<MissionPassManager>.getInstance();

    PlayerMissionChallengeLv Player => mPlayerMissionChallengeLv;

    public int levelLimit => DictionaryUtil.GetIntByKey(_map, "levelLimit");
    public IEnumerable<Dict> buyLevelList => MissionViews.Rows(_map, "BuyLevel");
    public IEnumerable<Dict> UnlockAndLvUpList => MissionViews.Rows(_map, "UnlockAndLvUp");
    public Sku? BoosterSku => PaymentManager.GetInstance.getSku(DictionaryUtil.GetDictStringByKey(_map, "BoosterSku"));
    /// <summary>
    /// A negative stamp counts as 0, a moment long past, so no level is then "doing".
    /// </summary>
    public DateTime TimeLimitDateTime => TimeUtils.ToDateTimeFromMillTimeStamp(Math.Max(0, Player.limitDateTime));

    public bool IsGuideEnd
    {
        get => SharedPrefs.GetInt(GuideKey) == 1;
        set => SharedPrefs.SetInt(GuideKey, value ? 1 : 0);
    }

    /// <summary>
    /// Null means that there is no such product; the dialogs that list offers leave those out.
    /// </summary>
    public static Sku? SkuOf(Dict offer) =>
        PaymentManager.GetInstance.getSku(DictionaryUtil.GetDictStringByKey(offer, "Sku"));

    public string Bundle(string name) => mBundleLoader.DealThemeBundleName(name);

    public string GetMainBundleName() => Bundle(Key);

    /// <summary>Opens the screen that is called as its class.</summary>
    public void Open<T>(string bundle, Action<T>? init = null, Action? closed = null, bool atOnce = true)
        where T : Component => MissionViews.Open(typeof(T).Name, Bundle(bundle), init, closed, atOnce);

    public void OpenMissionChestDialog(Action? callBack = null) => Open<MissionBoxDialog>(Key, closed: callBack);

    public void OnSignupMsgResponse(Dict? userData)
    {
        // The order matters: the player's data leads to CheckCreateEvent, which reads the map for
        // the season's length and passes it on to the events.
        ParseMissionPassLevelMap();
        ParseMissionPassPlayerData(userData, IsInit: true);
    }

    public void CheckLevelUpUnlock(Dict? userData)
    {
        // A reply without the pass's section changes nothing and sends no message. The reply
        // itself must not be null here.
        if (!userData!.ContainsKey(Key)) return;
        // The first record counts as initial. Otherwise a player who returns at level 12 would
        // seem to have risen from 0.
        ParseMissionPassPlayerData(userData, IsInit: !hasPlayerDataFlag);
        Tell();
    }

    public void OnDailyMissionReceiveAwardResponse(Dict? userData) =>
        ParseMissionPassPlayerData(userData, !hasPlayerDataFlag);

    public void ParseMissionPassPlayerDataAndSendRefreshMsg(Dict? userData)
    {
        OnDailyMissionReceiveAwardResponse(userData);
        Tell();
    }

    /// <summary>
    /// What is new moves in the missions window, so that hears of it when no purchase or reward lies over it any more.
    /// </summary>
    void Tell()
    {
        if (!MissionMainPanelDialog.IsCovered) Stage.Current.Bus.Send(MissionMsg.Pass);
        else if (!_waits) Run(TellLater());
    }

    /// <summary>
    /// One waiting coroutine serves all the changes that arrive meanwhile, because listeners read
    /// the current state and not the message. The flag is lowered before sending, so a change made
    /// by a listener can be held back anew.
    /// </summary>
    IEnumerator TellLater()
    {
        _waits = true;
        yield return Wait.Until(static () => !MissionMainPanelDialog.IsCovered);
        _waits = false;
        Stage.Current.Bus.Send(MissionMsg.Pass);
    }

    /// <summary>Asks for the new season, or for the next time-limited level.</summary>
    public void UpdateStatus()
    {
        // Several screens and countdowns may ask at the same moment; one request answers them all.
        // The flag falls after a failure too, so that the next call can try again.
        if (IsUpdateStatus) return;
        IsUpdateStatus = true;
        new UpdateStatusRequest(Key, [], new RequestCallback((reply, success) =>
        {
            if (success)
            {
                // EndDateTime is still that of the old season when it is compared here. If it has
                // passed, the reply is read as a new season, which clears the flags and creates
                // the events; otherwise it is compared with the old record as usual.
                ParseMissionPassPlayerData(reply, IsInit: EndDateTime <= ServerTime.Now);
                Stage.Current.Bus.Send(MissionMsg.Pass);
                Stage.Current.Bus.Send(MissionMsg.Season);
            }
            IsUpdateStatus = false;
        })).Send();
    }

    void ParseMissionPassLevelMap()
    {
        // Without this entry the earlier map and levels stay in use.
        if (QMConfig.Instant.GetDictionaryValue("MissionPassLevelMap") is not { } map) return;
        List<MissionChallengeLv> Levels(params string[] path) =>
            [.. MissionViews.Rows(map, path).Select(static entry => new MissionChallengeLv(entry))];
        (_map, MissionChallengeLvList) = (map, Levels("MissionChallenge"));
        (MissionChestLvList, _limited) = (Levels("MissionChest"), Levels("TimeLimit", "LevelList"));
        // The loader has to know the bundle names before Bundle is asked for the pendants below.
        mBundleLoader.SetBundleName_And_CheckLoadBundle(map);
        // Makes the products of the map known to the payment manager, where SkuOf and BoosterSku
        // look them up.
        PaymentManager.GetInstance.AddSkus(map);
        _share.CreatePendants(map, Bundle("MissionPendant"));
    }

    /// <summary>What is new stays flagged until it has been shown, so a reply may be read twice.</summary>
    /// <param name="IsInit">The first data of a season, in which nothing is new.</param>
    void ParseMissionPassPlayerData(Dict? userData, bool IsInit)
    {
        // Without the section the record, the flags and the times all stay as they are.
        if (MissionViews.TextSection(userData, Key) is not { } section) return;
        var track = new PlayerMissionChallengeLv(DictionaryUtil.GetDictionaryValue(section, "MissionChallenge"));
        var chest = new PlayerMissionChest(DictionaryUtil.GetDictionaryValue(section, "MissionChest"));
        // This has to run before the new record replaces the old. A reply that goes from level 4
        // to 6 raises the flag, and a second one with 6 keeps it up, though nothing has risen
        // since.
        MissionPassLevelUpNow = !IsInit && (MissionPassLevelUpNow || track.lv > Player.lv);
        MissionPassUnlockNow = !IsInit && (MissionPassUnlockNow || track.buyUnlock && !Player.buyUnlock);
        // The chest is new when its level goes from below 0 to 0 or more.
        MissionChestUnlockNow = !IsInit && (MissionChestUnlockNow || chest.lv >= 0 && mPlayerMissionChest.lv < 0);
        (mPlayerMissionChallengeLv, mPlayerMissionChest, hasPlayerDataFlag) = (track, chest, true);
        // A reply without a time keeps the one known before, whereas a missing season number
        // counts as 1.
        ActiveDateTime = FeatureShare.Time(section, "ActiveTime") ?? ActiveDateTime;
        EndDateTime = FeatureShare.Time(section, "EndTime") ?? EndDateTime;
        Season = DictionaryUtil.GetIntByKey(section, "Season", 1);
        if (IsInit) CheckCreateEvent(DictionaryUtil.GetLongByKey(section, "EndTime", -1));
    }

    void CheckCreateEvent(long end)
    {
        // The period is in days and the stamps in milliseconds; the default of 21 days makes
        // 1,814,400,000. It has to be reckoned as a long, since 25 days already exceed an int.
        var start = end - DictionaryUtil.GetLongByKey(_map, "MissionPassPeriod", 21) * 86_400_000;
        // The times go into a new Dict built from the map, so the configuration itself doesn't get
        // them.
        _share.CreateEvents(Key, new Dict(_map) { ["StartTime"] = start, ["EndTime"] = end }, GetMainBundleName(),
            new(Bundle("MissionPassActive"), Bundle("MissionPassShopTitle"), null), static _ => { });
    }

    public bool IsBuyUnlock() => Player.buyUnlock;

    public int GetCurrentChallengeLevel() => Player.lv;

    /// <summary>
    /// The flag is needed because, before any data, level 0 on an empty track would count as
    /// finished.
    /// </summary>
    public bool IsMissionChallengeDone() => hasPlayerDataFlag && Player.lv >= MissionChallengeLvList.Count;

    /// <summary>
    /// Null for a level without an extra, by which the track's list also picks the kind of row.
    /// </summary>
    public MissionChallengeLv? GetMissionChallengeTimeLimitLvByLv(int lv) => _limited.Find(level => level.lv == lv);

    /// <summary>
    /// An index beyond the configured list gives 0 stars.
    /// </summary>
    public int GetDailyMissionStarByIndex(int index) =>
        MissionViews.Numbers(_map, "DailyMissionStar").ElementAtOrDefault(index);

    public long GetLevelUpGems() => QMConfig.Instant.GetLongValue(0, "GemsExpand", Key);

    /// <summary>On the track and, behind it, in the chest, which counts from 1 again.</summary>
    public int LevelsReached => Player.lv + Math.Max(0, mPlayerMissionChest.lv);

    /// <summary>
    /// On a track of 30 levels, level 29 gives 30; once it is finished, a chest at level 2 gives 3.
    /// </summary>
    public int GetNextMissionPassLevel() => (IsMissionChallengeDone() ? mPlayerMissionChest.lv : Player.lv) + 1;

    /// <summary>
    /// If no stars are needed, as when the next level has no entry, the result is 0 and nothing is
    /// divided by zero. Having 3 of 4 gives 0.75. Stars uses the level reached as an index, which
    /// is the entry of the next one: after level 3, index 3 is level 4.
    /// </summary>
    public float GetCurrentMissionPassProgress() => Stars is (var has, > 0 and var needs) ? (float)has / needs : 0;

    public string GetCurrentMissionPassProgressText() => $"{Stars.Has}/{Stars.Needs}";

    /// <summary>Towards the next level of the track or, behind it, of the chest, whose last level repeats.</summary>
    (int Has, int Needs) Stars => IsMissionChallengeDone()
        ? (mPlayerMissionChest.star,
            MissionChestLvList.ElementAtOrDefault(Math.Min(mPlayerMissionChest.lv, MissionChestLvList.Count - 1))?.star
                ?? 0)
        : (Player.star, MissionChallengeLvList.ElementAtOrDefault(Player.lv)?.star ?? 0);

    /// <summary>"normal" ahead, then "collect" and "done"; a paid reward is "lock" without the pass.</summary>
    public string GetAwardAniTriggerByLv(int lv, bool paid) =>
        paid && !IsBuyUnlock() ? "lock" : Player.lv < lv ? "normal"
        : (paid ? Player.pReward : Player.fReward).Contains(lv - 1) ? "done" : "collect";

    /// <summary>"lock" while its time hasn't begun, "doing", then "done" or, missed, "none".</summary>
    public string GetTimeLimitAniTrigger(int lv) =>
        Player.doneLimitLvList.Contains(lv) ? "done" : Player.limitLv < lv ? "lock"
        : Player.limitLv == lv && ServerTime.Now < TimeLimitDateTime ? "doing" : "none";
}
