/*
 * Holds the road event's state as the server last reported it and answers the screens' questions
 * about sites, rewards, levels and boosters. A full status section is applied in one go by
 * RefreshIndieGameServerData. A roll's reply is applied in two parts: ReadRoad takes the position
 * and rewards at once, while RefreshLevelProgress waits in CircleRoadGameMoveEnd until the token
 * has stopped. Changes are announced as RoadMsg messages on the stage's bus, and the listening
 * panels then read the properties and getters again.
 */
using Engine.Animation;

namespace Events.CircleRoad;

/// <summary>
/// The circle road: two dice drive a toy car round a town, and the hammers that it stops on raise the town's buildings.
/// The server throws and pays; this holds what it has told, and the screens only read from here.
/// </summary>
public sealed partial class CircleRoadGameManager : IndieGame_2021
{
    /// <summary>
    /// Dice, Hammer and the Addition below also serve as award types in the case labels of
    /// OnPlayerMoveEnd, so they must stay constants.
    /// </summary>
    public const string Key = "CircleRoadGame", Dice = "CircleRoadGameDice", Hammer = "CircleRoadGameHammer";
    public const string Addition = "CircleRoadGameCoinsAddition";
    public const string CoinBooster = "CircleRoadGameCoinBooster", LuckyBooster = "CircleRoadGameLuckyBooster";

    const string EnableShowReadyRoll = "CircleRoadGame_EnableShowReadyRoll";

    /// <summary>
    /// Raw rewards by site order, replaced as a whole when a section brings a new map. During a
    /// roll that ends in a new circle they may already be that circle's, so panels check before
    /// they redraw.
    /// </summary>
    readonly Dictionary<int, List<object?>> mPosRewardObjectDict = [];
    List<object?> _coinBoosterAward = [], mRollRewardList = [], mNodeAwardObjList = [];
    float mAwardToHCoinsRate;

    CircleRoadGameManager() { }

    public static CircleRoadGameManager Instance => Singleton<CircleRoadGameManager>.getInstance();

    /// <summary>
    /// Set only through RefreshLevelProgress, so a roll that completes a town raises it when the
    /// token stops, not when the reply arrives. While it or mShowFinalAward is true,
    /// DoMapRollRequest refuses to roll.
    /// </summary>
    public bool mShowLevelAward { get; private set; }
    public bool mShowFinalAward { get; private set; }
    public int mNowCircle { get; private set; }

    /// <summary>From 1; 0 is before the road. After a roll it is ahead of the token.</summary>
    public int mNowSite { get; private set; }

    /// <summary>The building under construction, from 1, and how far it has come.</summary>
    public int mNowNode { get; private set; }
    public float mLevelProgress { get; private set; }

    /// <summary>The level whose town shows: the last one stays while the final award waits.</summary>
    public int ShownLevel => Math.Clamp(mNowLevel, 1, Math.Max(1, GetLevelCount()));

    public static bool IsLucky => BuffDataManager.Instance.CheckBuffExistByKey(LuckyBooster);
    static MessageBus Bus => Stage.Current.Bus;

    public override string GetIndieGame_Key() => Key;
    public override string GetIndieGameNormalCard_Key() => Dice;

    /// <summary>While the coin booster runs, empty sites hold its award.</summary>
    public List<object?>? GetRewardByMapNodeOrder(int order) => mPosRewardObjectDict.GetValueOrDefault(order)
        ?? (BuffDataManager.Instance.CheckBuffExistByKey(CoinBooster) ? _coinBoosterAward : null);

    public AwardNode? GetAwardNodeByMapNodeOrder(int order) => First(GetRewardByMapNodeOrder(order));
    public AwardNode? GetCurrentSiteAward() => First(mRollRewardList);
    public List<AwardNode> GetCurrentNodeAward() => AwardNodeManager.RewardObjectListToAwardNode(mNodeAwardObjList);
    /// <summary>
    /// With mNowLevel at 3, levels 1 and 2 give "done", 3 gives "doing" and 4 gives "lock".
    /// </summary>
    public string GetGameLevelAniTriggerByOrder(int order) =>
        order > mNowLevel ? "lock" : order < mNowLevel ? "done" : "doing";
    /// <summary>
    /// With mNowNode 3 and mLevelProgress 0.4, buildings 1 and 2 give 1, building 3 gives 0.4 and
    /// building 4 gives 0.
    /// </summary>
    public float GetProgressByOrder(int order) => order < mNowNode ? 1 : order > mNowNode ? 0 : mLevelProgress;

    /// <summary>The coins of a reward that is passed over.</summary>
    public string GetAwardToHCoinsText(float mBreakCoinsMultiplier) => StringFormat_Add_Value(
        UserProfile.Instance.timelyBonus.Times(mAwardToHCoinsRate, Math.Max(mBreakCoinsMultiplier, 1)));

    /// <summary>
    /// Only the first award of a list is used; a list that yields no award gives null, which the
    /// site panels take as an empty site.
    /// </summary>
    static AwardNode? First(List<object?>? reward) =>
        AwardNodeManager.RewardObjectListToAwardNode(reward).FirstOrDefault();

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenDialog(nameof(CircleRoadGameMainPanelDialog), callback);
    public override void OpenIndieGameStartDialog(Action? callback = null) =>
        OpenStartNotice("CircleRoadGameStartDialog", callback);

    public override void CheckOpenIndieGameKeyOverSpinCountDialog(Action? callback = null) =>
        OpenOverSpinCountNotice("CircleRoadGameDiceOverSpinCountDialog", callback);

    public void OpenIndieGameBuffDialog() => OpenDialog("CircleRoadGameBuffDialog", part: "Buff");
    public void OpenIndieGameLevelAwardDialog() =>
        OpenDialog(nameof(CircleRoadGameLevelAwardDialog), part: "LevelAward");
    public void OpenIndieGameFinalAwardDialog() =>
        OpenDialog(nameof(CircleRoadGameFinalAwardDialog), part: "FinalAward");

    /// <summary>
    /// CheckRefreshDashProgress waits for callBack, and a roll that passes the flag waits with it,
    /// so the token stands still until callBack has run.
    /// </summary>
    public void OpenCircleRoadGameDashAwardDialog(Action callBack) =>
        OpenDialog("CircleRoadGameDashAwardDialog", callBack, part: "DashAward");

    public void PlaySound(string name, bool loop = false) =>
        AudioManager.Instance.PlayEffectAudio(GetkGameMainBundleName(), "Audio/", name, loop);

    public override void SendIndieGameKeyCountChangeMsg(Action? callback = null) => Bus.Send(RoadMsg.Dice);
    public override void IndieGameUpdateStatusResponseMsg() => Bus.Send(RoadMsg.Status);

    protected override string StartPreference => EnableShowReadyRoll;

    public override void ParseIndieGameTemplateData(Dict template)
    {
        base.ParseIndieGameTemplateData(template);
        mAwardToHCoinsRate = DictionaryUtil.GetFloatByKey(template, "AwardToHCoinsRate", 0.001f);
        _coinBoosterAward = DictionaryUtil.GetListValue(template, "CircleRoadGameCoinBoosterAward") ?? [];
        // The invitation shows the prize also below the event's level.
        ParsemFinalAward(template);
    }

    public override void RefreshIndieGameServerData(Dict section)
    {
        // Drops a roll still being shown, so that a later CircleRoadGameMoveEnd returns early
        // instead of writing that roll's older progress over this section.
        rollResponseDict = null;
        mNowLevel = DictionaryUtil.GetIntByKey(section, "nowLevel", mNowLevel);
        mShowFinalAward = DictionaryUtil.GetBoolByKey(section, "showFinalAward", mShowFinalAward);
        ReadRoad(section);
        RefreshLevelProgress(section);
    }

    /// <summary>
    /// Each value falls back on the present one, so a section may carry only what has changed.
    /// </summary>
    void ReadRoad(Dict section)
    {
        mNowCircle = DictionaryUtil.GetIntByKey(section, "nowCircle", mNowCircle);
        mNowSite = DictionaryUtil.GetIntByKey(section, "nowSite", mNowSite);
        addition = DictionaryUtil.GetDoubleByKey(section, "coinsAddition", addition);
        // The pattern matches only a list with at least one element; a missing or empty one leaves
        // the earlier award in place. The same holds for rollReward.
        if (DictionaryUtil.GetListValue(section, "nodeAwardList") is [_, ..] building) mNodeAwardObjList = building;
        if (DictionaryUtil.GetListValue(section, "rollReward") is [_, ..] site) mRollRewardList = site;
        // Without a map the earlier rewards stay, and anything added below this line would be
        // skipped too. An empty map, by contrast, clears them all.
        if (DictionaryUtil.GetDictionaryValue(section, "MapNodeRewardDict") is not { } map) return;
        mPosRewardObjectDict.Clear();
        foreach (var (order, value) in map)
            if (value is List<object?> reward) mPosRewardObjectDict[Utilities.CastValueInt(order)] = reward;
    }

    /// <summary>
    /// Kept apart from ReadRoad because CircleRoadGameMoveEnd calls it late; reading these keys
    /// there would raise buildings before the token arrives.
    /// </summary>
    void RefreshLevelProgress(Dict section)
    {
        mNowNode = DictionaryUtil.GetIntByKey(section, "nowNode", mNowNode);
        mLevelProgress = DictionaryUtil.GetFloatByKey(section, "nowProgress", mLevelProgress);
        mShowLevelAward = DictionaryUtil.GetBoolByKey(section, "showLevelAward", mShowLevelAward);
    }

    public override void OnSpinResponse(Dict? reply)
    {
        if (RefreshScore(reply) != null) Bus.Send(RoadMsg.Spin);
    }

    public override void OnDealResponse(Dict? reply)
    {
        if (RefreshScoreAndSendMag(reply) != null) Bus.Send(RoadMsg.Deal);
    }

    /// <summary>The sites learn of a booster when the dialogs of its purchase have gone.</summary>
    public void CheckBuyCircleRoadGameCoinBoosterBuff(Purchased purchased)
    {
        bool Holds(string booster) =>
            AwardNodeManager.GetAwardNodeFromRewardListByType(purchased.Sku.reward, booster) != null;
        // A purchase that holds both boosters sends only the coin booster's message. That is
        // enough for the sites, which answer either message with the same redraw.
        var message = Holds(CoinBooster) ? RoadMsg.CoinBooster : Holds(LuckyBooster) ? RoadMsg.LuckyBooster : null;
        if (!IsUnlock || message == null) return;
        purchased.Add(-1, step =>
        {
            Bus.Send(message);
            // The step counts as ended only when onEnd is called, so every path through it must
            // reach that call.
            Later.After(1, () => step.onEnd());
        });
    }
}
