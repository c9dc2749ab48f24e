/*
 * Holds the card, level, prizes and wild balls as the server last told them, and tells the screens
 * of changes over the stage's bus. The template brings settings, the initial section brings level
 * and held balls, and the refresh replaces the card's lists. Spins and deals update the score, and
 * calls add single numbers between refreshes. State is set before its message goes out, because
 * listeners read it back from here. The template must be parsed before the initial section, and
 * that before the prizes, since they share the coin data.
 */
using System.Globalization;

namespace Events.Bingo;

/// <summary>
/// Bingo on the pier: spins earn balls, each ball calls a number, a full line finishes the card, cards fill levels and
/// levels a round. The server owns the card; this holds what it has told, and the screens only read from here.
/// </summary>
public sealed partial class BingoGameManager : IndieGame_2021
{
    public const string Key = "BingoGame", BallBooster = "BingoBallBooster", ChestBooster = "BingoChestBooster";
    public const int Lowest = 1, Highest = 75;

    const string ShowReady = "EnableShowBingoReady";

    /// <summary>
    /// A refresh replaces the card's lists whole. Between refreshes mCollectedNumList grows by one
    /// with each accepted ball, and its length plus one must match the server's count on the next
    /// call.
    /// </summary>
    List<int> mLevelCardCountList = [], mSelectNumList = [], mBonusNumList = [], mCollectedNumList = [];
    /// <summary>
    /// Settings for ABCoins from the template, joined by the average bet from the server's section;
    /// the prize parsers hand it on.
    /// </summary>
    Dict mAbCoinsExtraDataDict = [];
    /// <summary>
    /// Changed only through SetWildBalls, so that each change is announced. A wild call takes one
    /// off when it is spent and puts it back if the call has to be undone.
    /// </summary>
    int mWildBall;

    /// <summary>Places on the leaderboard that win something.</summary>
    public int TopCount;

    /// <summary>The bonus of each step of the special offer.</summary>
    public List<float> bingoGameSpecialList = [];

    /// <summary>Wild balls can be played while it runs.</summary>
    public QMEvent? mWildBallEvent;

    public int mSuperBallCall;

    BingoGameManager() { }

    public static BingoGameManager Instance => Singleton<BingoGameManager>.getInstance();

    /// <summary>Whether a new ball is announced beside the reels.</summary>
    public bool EnableShowBingoReady
    {
        get => IndieGameStartDialog.IsWanted(ShowReady);
        set => SharedPrefs.SetInt(ShowReady, value ? 1 : 0);
    }

    /// <summary>Within the level, from 1.</summary>
    public int mNowCardIndex { get; private set; }

    /// <summary>
    /// LevelIndex counts from 1, the list from 0; a level outside the list has 0 cards.
    /// </summary>
    public int mLevelCardCount => mLevelCardCountList.ElementAtOrDefault(LevelIndex - 1);
    public bool ShowWildBallUI => mWildBallEvent?.IsInDateTime() == true;

    static BuffItem? mBingoChestBooster => BuffDataManager.Instance.GetBuffNodeByKey(ChestBooster);
    static MessageBus Bus => Stage.Current.Bus;

    public override string GetIndieGame_Key() => Key;
    public override string GetIndieGameNormalCard_Key() => "BingoBall";
    public string GetBingoGameLevelAwardBundleName() => Bundle("LevelAward");
    public string GetBingoGameBuffBundleName() => Bundle("Buff");
    public string GetBingoGameDashBundleName() => Bundle("Dash");
    public string GetBingoGameDashSettlementBundleName() => Bundle("DashSettlement");
    public string GetBingoGameWildBundleName() => Bundle("Wild");
    public string GetBingoGameSpecialBundleName() => Bundle("Special");

    public IReadOnlyList<int> GetSelectNumList() => mSelectNumList;
    public IReadOnlyList<int> GetCollectedNumList() => mCollectedNumList;
    /// <summary>
    /// An index outside the card gives 0, which is no playable number.
    /// </summary>
    public int GetSelectNumByIndex(int index) => mSelectNumList.ElementAtOrDefault(index);
    public string GetNumAniTrigger(int num) => mCollectedNumList.Contains(num) ? "done" : "normal";
    /// <summary>
    /// While the chest booster is there, each number counts as a bonus, so the answer for the same
    /// number can change when it ends. Ask once and keep the result if it is needed later.
    /// </summary>
    public bool CheckIsNumWithBonus(int num) => mBingoChestBooster != null || mBonusNumList.Contains(num);
    /// <summary>
    /// With LevelIndex 3, level 2 is "done", 3 is "doing" and 4 is "lock".
    /// </summary>
    public string GetGameLevelAwardAniTriggerByIndex(int level) =>
        level > LevelIndex ? "lock" : level < LevelIndex ? "done" : "doing";

    /// <summary>With the one in play.</summary>
    public int GetLeftGameCardCount() => mLevelCardCount - mNowCardIndex + 1;

    public string GetCurrentLevelGameCardProgressText() =>
        FormattableString.Invariant($"{mNowCardIndex}/{mLevelCardCount}");
    public int GetWildBall() => mWildBall;
    public List<float> GetBingoGameSpecialList() => bingoGameSpecialList;
    public BaseTask? GetDailyTask() => Dash.Task;

    /// <summary>The addition has a badge of its own here, so the coins come plain.</summary>
    public override List<AwardNode> GetLevelAwardNodeListByIndex(int levelIndex, bool sort = true) =>
        AwardNodeManager.RewardObjectListToAwardNode(
            mLevelAwardObjsList.ElementAtOrDefault(levelIndex) as List<object?>, sort);

    /// <summary>
    /// Takes negative values too. Rounding to four places keeps sums of fractions from drifting:
    /// 0.1 + 0.2 is stored as 0.3 and not as 0.30000000000000004.
    /// </summary>
    public void AddNowLevelAddition(double value)
    {
        addition = Math.Round(addition + value, 4);
        Bus.Send(BingoMsg.Addition);
    }

    /// <summary>
    /// Goes through the same method with the sum negated, so that the badge hears of the reset too.
    /// </summary>
    public void ResetAddition() => AddNowLevelAddition(-addition);

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenDialog(nameof(BingoGameMainPanelDialog), callback);
    public override void OpenIndieGameStartDialog(Action? callback = null) =>
        OpenStartNotice("BingoGameStartDialog", callback);

    public override void CheckOpenIndieGameKeyOverSpinCountDialog(Action? callback = null) =>
        OpenOverSpinCountNotice("BingoGameBallCallOverSpinCountDialog", callback);

    public void OpenLevels(Action<Component>? init = null) =>
        OpenDialog(nameof(BingoGameLevelAwardDialog), part: "LevelAward", init: init);

    public void PlaySound(string name) =>
        AudioManager.Instance.PlayEffectAudio(GetkGameMainBundleName(), "Audio/", name);

    public override void SendIndieGameKeyCountChangeMsg(Action? callback = null) => Bus.Send(BingoMsg.Balls);

    protected override string StartPreference => ShowReady;

    public override void ParseIndieGameTemplateData(Dict template)
    {
        base.ParseIndieGameTemplateData(template);
        SkuName = DictionaryUtil.GetObject(template, "Sku") as string;
        SpinCardMaxCount = DictionaryUtil.GetIntByKey(template, "SpinBallMax", 26);
        mLevelCardCountList = Numbers(template, "LevelCardCountList");
        // Never null, because InitIndieGameServerData writes into it. A new template replaces it,
        // and the average bet is missing until that method has run again.
        mAbCoinsExtraDataDict = DictionaryUtil.GetDictionaryValue(template, "ABCoins", "ExtraData") ?? [];
        TopCount = DictionaryUtil.GetIntByKey(template, "TopCount");
        var steps = DictionaryUtil.GetDictionaryValue(template, "BingoGameSpecial") ?? [];
        // Steps are looked up by the keys "1", "2" and so on, so their order doesn't hang on the
        // dictionary's. Only the first coupon of a step counts. A step without one is dropped and
        // the later ones move up: if step 2 of 3 is empty, the list has two entries.
        bingoGameSpecialList = [.. Enumerable.Range(1, steps.Count)
            .Select(step => DictionaryUtil.GetListValue(steps, step.ToString(CultureInfo.InvariantCulture))
                ?.FirstOrDefault()).OfType<Dict>()
            .Select(static coupon => DictionaryUtil.GetFloatValue(coupon, 0, "ExtraData", "multipler"))];
    }

    /// <summary>
    /// Other events pass by unnoticed; a later wild ball event takes the place of an earlier one.
    /// </summary>
    public override void OnCreateAEventEnd(QMEvent qmEvent)
    {
        if (qmEvent.GetStringByKeyFromPara("Feature") == "WildBall") mWildBallEvent = qmEvent;
    }

    public override void InitIndieGameServerData(Dict section)
    {
        // Must be in place before the level and round prizes are parsed, as their ABCoins are
        // worked out with this dictionary.
        mAbCoinsExtraDataDict["avgBet"] = DictionaryUtil.GetLongByKey(section, "AverageBet", 5_000_000);
        // A section without the key leaves the level as it is.
        LevelIndex = DictionaryUtil.GetIntByKey(section, "LevelIndex", LevelIndex);
        addition = DictionaryUtil.GetDoubleByKey(section, "coinsAddition");
        ReadHeld(section);
    }

    /// <summary>The card alone: by the time that the next one lies there, more balls may have been bought.</summary>
    public override void RefreshIndieGameServerData(Dict section)
    {
        mSelectNumList = Numbers(section, "selectNumList");
        mBonusNumList = Numbers(section, "bonusNumList");
        // Numbers outside 1 to 75 are left out, just as a call leaves them out, so that the length
        // stays comparable with the server's collectedCount.
        mCollectedNumList = Numbers(section, "collectNumList").FindAll(IsBall);
        mNowCardIndex = DictionaryUtil.GetIntByKey(section, "NowCardIndex", mNowCardIndex);
    }

    public override void ParseLevelAward(Dict section)
    {
        // A section without levels keeps the list already known.
        mLevelAwardObjsList = DictionaryUtil.GetListValue(section, LevelAward_Key) ?? mLevelAwardObjsList;
        foreach (var level in mLevelAwardObjsList)
            AwardNodeManager.DealRewardList_ABCoins(level as List<object?>, mAbCoinsExtraDataDict);
    }

    /// <summary>
    /// The assignment happens inside the argument, so the list that is stored is the same one that
    /// gets its ABCoins worked out.
    /// </summary>
    public override void ParsemFinalAward(Dict section) =>
        AwardNodeManager.DealRewardList_ABCoins(mFinalAwardList = DictionaryUtil.GetListValue(section, "RoundRewards"),
            mAbCoinsExtraDataDict);

    /// <summary>
    /// A reply from which no score section can be read sends nothing.
    /// </summary>
    public override void OnSpinResponse(Dict? reply)
    {
        if (RefreshScore(reply) != null) Bus.Send(BingoMsg.Spin);
    }

    public override void OnDealResponse(Dict? reply)
    {
        // Unlike a spin, a deal also brings wild balls and super calls. They are read before Deal
        // goes out, because that message can wake the play button.
        if (RefreshScore(reply) is not { } section) return;
        ReadHeld(section);
        Bus.Send(BingoMsg.Deal);
    }

    /// <summary>
    /// The status also mends a card that has fallen out of step with the server's, so open screens lay it out anew.
    /// </summary>
    public override void IndieGameUpdateStatusResponseMsg()
    {
        // Cleared before NextCard is sent: with mSwitchLevel still set, the main dialog would take
        // this for the end of a level and not announce the card.
        mSwitchCard = mSwitchLevel = false;
        // The new cells aren't armed, so nothing else may wait for a wild ball.
        Bus.Send(BingoMsg.WildUsed, 0);
        // These come after WildUsed because the play button ignores changes of state while it
        // waits for a wild ball's number.
        foreach (var message in new[] { BingoMsg.Status, BingoMsg.Balls, BingoMsg.Addition, BingoMsg.NextCard })
            Bus.Send(message);
    }

    void ReadHeld(Dict section)
    {
        // A section that lacks either key keeps the present count, so a partial reply doesn't
        // empty what the player holds.
        mSuperBallCall = DictionaryUtil.GetIntByKey(section, "superBallCall", mSuperBallCall);
        // Sent before the wild balls are read, so a listener must not count on their new number
        // yet.
        Bus.Send(BingoMsg.SuperCalls);
        SetWildBalls(DictionaryUtil.GetIntByKey(section, "WildBall", mWildBall));
    }

    /// <summary>
    /// The count is stored first, since listeners fetch it through GetWildBall. The message goes
    /// out even if the count is unchanged.
    /// </summary>
    void SetWildBalls(int count)
    {
        mWildBall = count;
        Bus.Send(BingoMsg.WildBalls);
    }

    static bool IsBall(int number) => number is >= Lowest and <= Highest;
    static List<int> Numbers(Dict section, string key) =>
        Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(section, key));
}
