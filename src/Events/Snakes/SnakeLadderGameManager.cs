/*
 * Keeps the state of the climb as the server last reported it: level, site, board, prizes due,
 * helmets and super dice. Template data sets the prices and rates, while replies pass through
 * RefreshIndieGameServerData or the spin and deal handlers. The screens read these fields directly
 * and redraw on SnakesMsg messages, so a field must be set before its message goes out. A roll's
 * reply is held back until the piece has arrived, except for the super dice.
 */
namespace Events.Snakes;

/// <summary>Snakes and ladders: spins earn dice, the server rolls, and each level is a board to climb.</summary>
public sealed partial class SnakeLadderGameManager : IndieGame_2021
{
    public const string Key = "SnakeLadderGame", Dice = Key + "Dice", ReadyRoll = "EnableShowReadyRoll";
    public const string DiceBooster = Key + "SpinDiceBooster", SnakeRemover = Key + "SnakeRemoveBooster";

    float mGetPlayMoveToCoins;
    long mLimitBoxMilliSeconds, mLimitBoxEndTime;

    public int mRepairShieldGems, mShieldCount, mSuperDiceCount, mLevelSiteCount;

    /// <summary>0 before the first site.</summary>
    public int mNowSite;
    public bool mShowRepairShield, mShowLevelAward, mShowFinalAward;

    public List<SnakeLadderPathNode> mPathList { get; } = [];

    /// <summary>The kind of box on each site that has one.</summary>
    public Dictionary<int, string> mTreasureBoxDict { get; } = [];

    public static SnakeLadderGameManager Instance => Singleton<SnakeLadderGameManager>.getInstance();

    /// <summary>The event's buttons lead to the board, not to the list of levels: in this round alone.</summary>
    public static bool IsInGameLevel
    {
        // The stored value is the end time of the round in which the level was begun. A later
        // round has another end time, so the old mark reads as false without being cleared.
        get => SharedPrefs.GetLong(nameof(IsInGameLevel)) == Instance.endDateTime.Ticks;
        set => SharedPrefs.SetLong(nameof(IsInGameLevel), value ? Instance.endDateTime.Ticks : 0);
    }

    public bool HasShield => mShieldCount > 0;

    /// <summary>
    /// Values below 2 mean that the box's clock hasn't started, the same bound by which
    /// RequestSyncLimitBoxEndTime decides whether to start it.
    /// </summary>
    public DateTime mLimitBoxEndDateTime =>
        mLimitBoxEndTime < 2 ? DateTime.MinValue : TimeUtils.ToDateTimeFromMillTimeStamp(mLimitBoxEndTime);

    static MessageBus Bus => Stage.Current.Bus;

    public override string GetIndieGame_Key() => Key;
    public override string GetIndieGameNormalCard_Key() => Dice;

    protected override string StartPreference => ReadyRoll;

    public override void ParseIndieGameTemplateData(Dict template)
    {
        base.ParseIndieGameTemplateData(template);
        mGetPlayMoveToCoins = DictionaryUtil.GetFloatByKey(template, "PlayMoveToCoins", 0.001f);
        // Minutes become milliseconds, to be added to the server's time: 30 gives 1,800,000.
        mLimitBoxMilliSeconds = 60_000 * DictionaryUtil.GetLongByKey(template, "LimitBoxMinutes");
        mRepairShieldGems = DictionaryUtil.GetIntByKey(template, "RepairShieldGems", mRepairShieldGems);
    }

    /// <summary>
    /// Each value falls back on the present one, so a section may carry only what has changed.
    /// </summary>
    public override void RefreshIndieGameServerData(Dict section)
    {
        mNowLevel = DictionaryUtil.GetIntByKey(section, "nowLevel", mNowLevel);
        mNowSite = DictionaryUtil.GetIntByKey(section, "nowSite", mNowSite);
        mLevelSiteCount = DictionaryUtil.GetIntByKey(section, "levelSiteCount", mLevelSiteCount);
        RefreshmPathList(section);
        addition = DictionaryUtil.GetDoubleByKey(section, "coinsAddition", addition);
        mShowLevelAward = DictionaryUtil.GetBoolByKey(section, "showLevelAward", mShowLevelAward);
        mShowFinalAward = DictionaryUtil.GetBoolByKey(section, "showFinalAward", mShowFinalAward);
        mLimitBoxEndTime = DictionaryUtil.GetLongByKey(section, "LimitBoxEndTime", mLimitBoxEndTime);
        RefreshSuperDice(section);
        RefreshShieldCount(section);
    }

    void RefreshmPathList(Dict section)
    {
        // Without a map in the section the old board stays; with one, both collections are rebuilt
        // from nothing.
        if (DictionaryUtil.GetListValue(section, "levelMap") is not { } map) return;
        mPathList.Clear();
        mTreasureBoxDict.Clear();
        foreach (var entry in map.OfType<Dict>())
        {
            var path = new SnakeLadderPathNode(DictionaryUtil.GetIntByKey(entry, "Pos"),
                DictionaryUtil.GetIntByKey(entry, "End"));
            // An entry that makes no valid path counts as a box if its reward is a string, and is
            // stored under its start site. A second box on the same site replaces the first.
            if (path.IsValid) mPathList.Add(path);
            else if (entry.GetValueOrDefault("Reward") is string box) mTreasureBoxDict[path.begin] = box;
        }
    }

    /// <summary>
    /// Also called by ShowRoll before the piece moves, so the badge is up to date while the rest of
    /// the reply still waits.
    /// </summary>
    void RefreshSuperDice(Dict section)
    {
        mSuperDiceCount = DictionaryUtil.GetIntByKey(section, "SuperDiceCount", mSuperDiceCount);
        Bus.Send(SnakesMsg.SuperDice);
    }

    void RefreshShieldCount(Dict section)
    {
        var had = HasShield;
        mShieldCount = DictionaryUtil.GetIntByKey(section, "ShieldCount", mShieldCount);
        // Only the loss of the last helmet is announced: 1 to 0 sends the message and the sound, 2
        // to 1 does not. A gain is announced by whatever grants it, such as UseGemsForHelmet.
        if (!had || HasShield) return;
        Bus.Send(SnakesMsg.Shield);
        Shortcuts.Sound("helmet_off");
    }

    public override void OnSpinResponse(Dict? reply)
    {
        if (RefreshScore(reply) != null) Bus.Send(SnakesMsg.Spun);
    }

    public override void OnDealResponse(Dict? reply)
    {
        if (RefreshScoreAndSendMag(reply) is not { } section) return;
        RefreshSuperDice(section);
        Bus.Send(SnakesMsg.Deal);
    }

    public override void SendIndieGameKeyCountChangeMsg(Action? callback = null) => Bus.Send(SnakesMsg.DiceCount);
    public override void IndieGameUpdateStatusResponseMsg() => Bus.Send(SnakesMsg.Status);

    /// <summary>What one step pays, as it is shown.</summary>
    public string GetPlayMoveToCoins() =>
        StringFormat_Add_Value(UserProfile.Instance.timelyBonus.Times(mGetPlayMoveToCoins));

    public string CheckSuperDice(string trigger) => mSuperDiceCount > 0 ? "roll_all_6" : trigger;

    /// <summary>
    /// At level 3, level 2 is "done", 3 is "doing" and 4 is "lock".
    /// </summary>
    public string GetGameLevelAniTriggerByOrder(int order) =>
        order > mNowLevel ? "lock" : order < mNowLevel ? "done" : "doing";

    public void CollectDashTaskResponse(Dict? reply)
    {
        // The task must be read before the message, because SnakeLadderGameTaskButton takes it
        // from Dash as soon as it hears.
        Dash.Read(reply);
        Bus.Send(SnakesMsg.NewTask);
    }
}
