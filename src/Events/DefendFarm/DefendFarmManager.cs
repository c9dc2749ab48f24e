using System.Collections;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.DefendFarm;

/// <summary>
/// A night of ten attacks on a herd of cows. The server decides them; this asks for each when its time has come, and
/// settles after the last.
/// </summary>
public sealed class DefendFarmManager : IndieGame_2021
{
    public const string Key = "DefendFarm", DealMsg = "OnDefendFarmDealMsg", MainCloseMsg = "OnDefendFarmMainCloseMsg",
        RoundEndMsg = "OnDefendFarmRoundEndMsg";

    public const int Rounds = 10;
    const string GuideKey = "DenfendFarmGuide", NotifyKey = "DenfendFarmNotify",
        SwitchKey = "DefendFarmEnableShowNotify";
    const long Week = 604_800_000;

    public int GuideIndex = 1;

    /// <summary>The main dialog shows the guide at its next opening.</summary>
    public bool IsGuide;

    /// <summary>A spin has begun the night, and the player hasn't been told yet.</summary>
    public bool JustBegun;

    public int mValidSpins, mDefendCount, mRound;

    /// <summary>Of the last attack: 0 defended, 1 a cow lost.</summary>
    public int mDefendResult = -1;

    public float mDefendProgress;

    /// <summary>As they are, and as the player has last seen them.</summary>
    public List<int> mCowList = [], mCowListRecord = [];
    public List<object?> mRewardList = [], mRewardListRecord = [];
    public long mRewardCoins, mRewardCoinsRecord;

    List<DateTime> mAttackTime = [];
    readonly Claim _attack = new(), _seen = new();
    bool _waiting;

    DefendFarmManager() { }

    public static DefendFarmManager Instance => Singleton<DefendFarmManager>.getInstance();

    /// <summary>A night is under way.</summary>
    public bool IsDefending { get; private set; }

    /// <summary>Of the last attack.</summary>
    public DateTime mEndTime => mAttackTime.LastOrDefault();

    /// <summary>The night that began today has ended: no bet calls the saucer before tomorrow.</summary>
    public bool IsOverToday => !IsDefending && mAttackTime is [var first, var second, ..]
        && first - (second - first) >= ServerTime.Now.Date;

    /// <summary>No other night begins: it would outlast the event.</summary>
    public bool IsClosed => !IsDefending && mAttackTime is [var first, var second, ..]
        && GetExpireDateTime() - ServerTime.Now < (Rounds + 1) * (second - first);

    public static bool IsCanGuide => Math.Max(SharedPrefs.GetLong(GuideKey), SharedPrefs.GetLong(NotifyKey))
        <= TimeUtils.CurrentServerTimeMilliSeconds();

    /// <summary>The guide's switch: on, it stays away for a week.</summary>
    public static bool EnableShowNotify
    {
        get => SharedPrefs.GetInt(SwitchKey) == 1;
        set
        {
            SharedPrefs.SetInt(SwitchKey, value ? 1 : 0);
            if (value) SharedPrefs.SetLong(NotifyKey, GroupConfig.NextDay + Week);
            else SharedPrefs.DeleteKey(NotifyKey);
        }
    }

    public override string GetIndieGame_Key() => Key;

    /// <summary>One bet for all machines, also the winner club's; where it isn't on offer, the next one.</summary>
    public long GetDefendFarmMinBet()
    {
        var bets = BetConfig.GetInstance();
        var least = bets.GetUsualMaxBet(QMConfig.Instant.GetIntValue(13, Key, "BetIndex"));
        return bets.currentBet[bets.GetLevelDataByBet(least, straight: true)].bet;
    }

    public bool CheckDefendFarmUnLock() => UserProfile.Instance.currentBetNumber >= GetDefendFarmMinBet();
    public DateTime GetNowRoundTime() => mRound < mAttackTime.Count ? mAttackTime[mRound] : ServerTime.Now;

    /// <summary>The fence stops all attacks that are left tonight, so a booster would save no cow.</summary>
    public bool IsFenceFull => mDefendCount >= Rounds - mRound;

    /// <summary>No cow was lost since the player last looked.</summary>
    public bool IsCheckCowList() => mCowList.Count == mCowListRecord.Count;

    /// <summary>The last cow went while the player was away.</summary>
    public bool IsLostUnseen => !IsDefending && mCowList.Count == 0 && !IsCheckCowList();

    /// <summary>The button is there only during a night.</summary>
    public override void CheckPendant(Dict section)
    {
        if (IsDefending) base.CheckPendant(section);
    }

    public override void RefreshIndieGameServerData(Dict section) => ParseServerData(section);

    public override void OnSpinResponse(Dict? reply)
    {
        var wasDefending = IsDefending;
        if (GetIndieGameDict(reply) is { } section && section.ContainsKey("Round")) ParseServerData(section);
        JustBegun |= IsDefending && !wasDefending;
        OnEndTimeDown();
    }

    public override void OnDealResponse(Dict? reply)
    {
        OnEndTimeDown();
        if (GetIndieGameDict(reply) is not { } section) return;
        mValidSpins = DictionaryUtil.GetIntByKey(section, "ValidSpins", mValidSpins);
        Stage.Current.Bus.Send(DealMsg);
    }

    void ParseServerData(Dict section)
    {
        mValidSpins = DictionaryUtil.GetIntByKey(section, "ValidSpins", mValidSpins);
        mDefendCount = DictionaryUtil.GetIntByKey(section, "DefendCount", mDefendCount);
        mCowList = Cows(section, "CowList") ?? mCowList;
        mCowListRecord = Cows(section, "CowListRecord") ?? mCowListRecord;
        mRound = DictionaryUtil.GetIntByKey(section, "Round", mRound);
        mAttackTime = DictionaryUtil.GetListValue(section, "AttackTime")
            ?.ConvertAll(static time => TimeUtils.ToDateTimeFromMillTimeStamp(Utilities.CastValueLong(time)))
                ?? mAttackTime;
        mRewardList = DictionaryUtil.GetListValue(section, "RewardList") ?? mRewardList;
        mRewardListRecord = DictionaryUtil.GetListValue(section, "RewardListRecord") ?? mRewardListRecord;
        mRewardCoins = DictionaryUtil.GetLongByKey(section, "RewardCoins", mRewardCoins);
        mRewardCoinsRecord = DictionaryUtil.GetLongByKey(section, "RewardCoinsRecord", mRewardCoinsRecord);
        mDefendResult = DictionaryUtil.GetIntByKey(section, "DefendResult", mDefendResult);
        mDefendProgress = DictionaryUtil.GetFloatByKey(section, "DefendProgress", mDefendProgress);
        OnStartDefendFarm();
        OnEndTimeDown();
    }

    static List<int>? Cows(Dict? section, string key) =>
        DictionaryUtil.GetListValue(section, key)?.ConvertAll(static cow => Utilities.CastValueInt(cow));

    void OnStartDefendFarm()
    {
        var wasDefending = IsDefending;
        IsDefending = mRound < Math.Min(Rounds, mAttackTime.Count);
        if (wasDefending || !IsDefending) return;
        (IsGuide, GuideIndex) = (IsCanGuide, 1);
        CheckPendant(QMConfig.Instant.GetDictionaryValue(Key) ?? []);
    }

    /// <summary>Waits for the next attack; one whose request has failed is asked for again.</summary>
    void OnEndTimeDown()
    {
        if (!IsDefending || _waiting) return;
        _waiting = true;
        Run(AwaitAttack());
    }

    IEnumerator AwaitAttack()
    {
        yield return Wait.Until(() => ServerTime.Now >= GetNowRoundTime());
        Stage.Current.Bus.Send(MainCloseMsg);
        yield return Wait.Seconds(0.15);
        if (IsRunning && IsDefending) _attack.Send(new() { ["receiveType"] = Key }, OnAttacked, () => _waiting = false);
        else _waiting = false;
    }

    void OnAttacked(Dict reply)
    {
        var round = mRound;
        Rewards.HandOver(reply);
        Guard(() => ParseServerData(GetIndieGameDict(reply) ?? []));
        _waiting = false;
        if (mRound == round) return;
        OnEndTimeDown();
        Stage.Current.Bus.Send(RoundEndMsg);
        // Beside the reels the attack is played first.
        if (!IsDefending) Later.After(PlayContext.Current.Machine == null ? 0 : 4, OnDefendFarmSettlement);
    }

    /// <summary>The player has seen which cows are left.</summary>
    public void RecordCows()
    {
        if (!IsRunning || IsCheckCowList()) return;
        _seen.Send(new() { ["receiveType"] = Key, ["subType"] = "CowListRecord" },
            reply => mCowListRecord = Cows(GetIndieGameDict(reply), "CowListRecord") ?? mCowListRecord);
    }

    /// <summary>The guide comes at most once a day.</summary>
    public void OnGuideShown()
    {
        SharedPrefs.SetLong(GuideKey, GroupConfig.NextDay);
        IsGuide = false;
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenDialog(nameof(DefendFarmMainDialog), callback);

    /// <summary>Shows how the night has ended; then comes its prize, or the offer when no cow is left.</summary>
    public void OnDefendFarmSettlement() => Run(TellEnd());

    IEnumerator TellEnd()
    {
        // Automatic spins would leave it for a way home, which may have other news.
        yield return Wait.Until(static () => !BetweenSpins.Automatic);
        if (PlayContext.Current.Machine == null) BetweenSpins.Tell(ShowEnd);
        else BetweenSpins.Announce(ShowEnd);
    }

    void ShowEnd()
    {
        // Earlier nights' may still wait before it, for a start or a way home.
        var prize = EventManager.Instance.GetQMEventListByEnterName(Key)!.LastOrDefault();
        // After automatic spins the way home may have paid for the cows before.
        if (mCowList.Count > 0 && prize == null) return;
        IsGuide = false;
        OpenDialog(nameof(DefendFarmMainDialog), () =>
        {
            if (mCowList.Count == 0) OpenDialog(nameof(DefendFarmRechargeDialog), part: "Recharge");
            else EventManager.Instance.RunAlone(prize!);
        }, init: dialog =>
        {
            if (mCowList.Count > 0) ((DefendFarmMainDialog)dialog).OnSuccess();
        });
    }
}
