/*
 * Holds the state of the trip and answers the questions the dialogs and panels ask of it.
 * ParseConfigData takes the tables that describe the levels, RefreshIndieGameServerData takes the
 * player's progress, and RefreshBoxNumber takes the chests. The screens hear of changes by
 * messages on the stage's bus and then read the state back from here. Levels and nodes count from
 * 1, while the tables count from 0, so most lookups subtract one.
 */
namespace Events.Travel;

/// <summary>
/// The travel board of the winner club's members: chests hold bricks, five stages raise a landmark, and after the last
/// landmark bricks are points to exchange. It moves by the server's replies alone.
/// </summary>
public sealed partial class FantacyTravelGameManager : IndieGame_2021
{
    public const string FantacyTravelGame_Key = "FantacyTravelGame", Club = "WinnerClub";
    public const string Common = "Common", Rare = "Rare", Epic = "Epic", Legendary = "Legendary", AllBox = "AllBox";

    /// <summary>Of each level.</summary>
    public const int Nodes = 5;

    public static readonly string[] BoxTypes = [Common, Rare, Epic, Legendary];

    /// <summary>
    /// Raw lists as the server sends them. They are read through At, which gives null for whatever
    /// is missing.
    /// </summary>
    List<object?>? nodePointList, exchangePointList, mNodeAwardObjsList, buffAwardList, buffTypeList, exchangeRewards;
    Dict? levelBuffAwardDict;
    Dict BoxNumberDict = [];
    /// <summary>
    /// The node before the latest refresh, kept so that RefreshNodeProgressUI can tell whether it
    /// moved.
    /// </summary>
    int mNowNode_Tmp;
    /// <summary>
    /// Waits here from the purchase until TellBoughtBox shows it.
    /// </summary>
    string? boughtBox;

    /// <summary>The level whose page shows.</summary>
    public int currentLevel = 1;
    public int totalLevel, season;
    public float finalScore, mNodeTarget;

    /// <summary>From 1; beyond <see cref="Nodes"/> while the level's award waits.</summary>
    public int mNowNode;

    /// <summary>The stage that shows: the finished nodes, and one more while a full node is celebrated.</summary>
    public int mBuildNode;
    /// <summary>
    /// Bricks in the current node, and points to exchange once the last landmark stands.
    /// </summary>
    public int mNodeMaterial, mNodeAddMaterial;
    public bool mShowMaterialAward, mShowNodeAward, mShowLevelAward, mShowFinalAward;
    public List<AwardNode> materialAwards = [];
    public DateTime freeBoxDateTime, SeverEndDateTime;
    public string newBox = " ";

    /// <summary>The best of the chests from spins that haven't been told yet.</summary>
    public string? bestBox;

    /// <summary>High bets bring one a minute, and nobody wants to hear of each.</summary>
    public double quietUntil;

    public static FantacyTravelGameManager Instance => Singleton<FantacyTravelGameManager>.getInstance();

    public static bool IsMember => BuffDataManager.Instance.CheckBuffExistByKey(Club);

    /// <summary>The pages: one for each building, and the exchange.</summary>
    public int TotalLevel => totalLevel + 1;
    /// <summary>
    /// The page to show for the current level. It is never below 1, even while mNowLevel is still
    /// 0, and never past the exchange.
    /// </summary>
    public int mMaxLevel => Math.Clamp(mNowLevel, 1, TotalLevel);
    /// <summary>
    /// With 10 landmarks TotalLevel is 11, and this turns true when mNowLevel reaches 11.
    /// </summary>
    public bool IsMax => mNowLevel >= TotalLevel;

    static MessageBus Bus => Stage.Current.Bus;

    public override string GetIndieGame_Key() => FantacyTravelGame_Key;

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        var section = base.ParseIndieGameData(reply);
        // A reply without the event's section leaves the tables alone.
        if (section != null) ParseConfigData(section);
        return section;
    }

    void ParseConfigData(Dict section)
    {
        totalLevel = DictionaryUtil.GetIntByKey(section, "TotalLevel");
        season = DictionaryUtil.GetIntByKey(section, "Season");
        finalScore = DictionaryUtil.GetFloatByKey(section, "FinalScore");
        nodePointList = DictionaryUtil.GetListValue(section, "LevelPoint");
        exchangePointList = DictionaryUtil.GetListValue(section, "ExchangePoint");
        mNodeAwardObjsList = DictionaryUtil.GetListValue(section, NodeAward_Key);
        buffTypeList = DictionaryUtil.GetListValue(section, "BuffType");
        buffAwardList = DictionaryUtil.GetListValue(section, "Buff");
        // This table alone keeps its former value when the section has none; the others are
        // replaced by what the section gives.
        exchangeRewards = DictionaryUtil.GetListValue(section, "ExchangeReward") ?? exchangeRewards;
    }

    public override void RefreshIndieGameServerData(Dict section)
    {
        // A reply may leave out what hasn't changed. A missing flag keeps its value, and so does a
        // time that is missing, zero or negative.
        bool Flag(string key, bool now) => section.GetValueOrDefault(key) as bool? ?? now;
        DateTime Time(string key, DateTime now) => DictionaryUtil.GetLongByKey(section, key) is > 0 and var stamp
            ? TimeUtils.ToDateTimeFromMillTimeStamp(stamp) : now;

        mNowLevel = DictionaryUtil.GetIntByKey(section, "mNowLevel", mNowLevel);
        RefreshNodeProgress(section);
        mShowNodeAward = Flag("mShowNodeAward", mShowNodeAward);
        mShowLevelAward = Flag("mShowLevelAward", mShowLevelAward);
        mShowFinalAward = Flag("mShowFinalAward", mShowFinalAward);
        freeBoxDateTime = Time("freeBoxEndTime", freeBoxDateTime);
        SeverEndDateTime = Time("EndTime", SeverEndDateTime);
        // Taken as the reply has it, without falling back on the former records.
        levelBuffAwardDict = DictionaryUtil.GetDictionaryValue(section, "LevelBuffDict");
        var spare = DictionaryUtil.GetListValue(section, "materialToReward");
        // The flag speaks of this reply only: one without spare bricks takes it down, though the
        // former awards stay in the list.
        mShowMaterialAward = spare != null;
        if (spare != null) materialAwards = AwardNodeManager.RewardObjectListToAwardNode(spare);
    }

    void RefreshNodeProgress(Dict section)
    {
        // Must be saved before the next line overwrites the node.
        mNowNode_Tmp = mNowNode;
        mNowNode = DictionaryUtil.GetIntByKey(section, "mNowNode", mNowNode);
        // Brings the shown stage back to the finished nodes. After stage 2 was raised and paid,
        // mNowNode is 3 and this gives 2 again, so the picture doesn't jump.
        SetBuildNode();
        mNodeAddMaterial = DictionaryUtil.GetIntByKey(section, "mNodeAddMaterial", mNodeMaterial);
        mNodeTarget = DictionaryUtil.GetFloatByKey(section, "nowTarget", mNodeTarget);
        mNodeMaterial = DictionaryUtil.GetIntByKey(section, "nowMaterial", mNodeMaterial);
    }

    /// <summary>It has chests in place of a score.</summary>
    public override Dict? RefreshScore(Dict? reply) => RefreshBoxNumber(reply);

    public Dict? RefreshBoxNumber(Dict? reply)
    {
        var section = GetIndieGameDict(reply);
        // Without a count in the reply the former chests stand.
        BoxNumberDict = DictionaryUtil.GetDictionaryValue(section, "boxDict") ?? BoxNumberDict;
        return section;
    }

    public override void OnSpinResponse(Dict? reply)
    {
        if (RefreshBoxNumber(reply) is not { } section) return;
        // Spins only note the chest and send a message; they don't touch the nodes or the tables.
        newBox = DictionaryUtil.GetDictStringByKey(section, "NewBox");
        Bus.Send(TravelMsg.BoxSpun);
    }

    public override void OnDealResponse(Dict? reply)
    {
        if (RefreshBoxNumber(reply) is not { } section) return;
        // Only a reply with the booked amounts names a bought chest. The section came out of the
        // reply, so the reply can't be null here.
        if (reply!.ContainsKey(PackageAmounts.Booked)) boughtBox = section.GetValueOrDefault("NewBox") as string;
        SendIndieGameKeyCountChangeMsg();
        Bus.Send(TravelMsg.Deal);
    }

    public override void SendIndieGameKeyCountChangeMsg(Action? callback = null) => Bus.Send(TravelMsg.BoxCount);

    public override void IndieGameUpdateStatusResponseMsg()
    {
        SendIndieGameKeyCountChangeMsg();
        Bus.Send(TravelMsg.Status);
    }

    /// <summary>
    /// Going from node 2 to 3 sends SwitchNode. The same node, or a lower one after a change of
    /// level, sends MaterialAdded.
    /// </summary>
    public void RefreshNodeProgressUI() =>
        Bus.Send(mNowNode_Tmp < mNowNode ? TravelMsg.SwitchNode : TravelMsg.MaterialAdded);

    public int GetBoxNumberByType(string boxType) => DictionaryUtil.GetIntByKey(BoxNumberDict, boxType);
    public int GetsNumberOfAllBoxes() => BoxNumberDict.Keys.Sum(GetBoxNumberByType);
    public bool GetAllBoxCount() => GetsNumberOfAllBoxes() > 0;

    /// <summary>The board is fresh, and its first chest still shut.</summary>
    public bool GetCanGuide() => GetBoxNumberByType(Epic) > 0 && (mNodeMaterial, mNowLevel, mNowNode) == (0, 1, 1);

    /// <summary>
    /// The node in hand isn't finished, so with mNowNode at 3 two stages stand.
    /// </summary>
    public void SetBuildNode() => mBuildNode = mNowNode - 1;
    public bool IsCanLevelUp() => mNodeTarget <= mNodeMaterial;
    public float GetBuildingProgress() => Share(mNodeMaterial, mNodeTarget);
    public int GetNowBuildingOrder() => mNowNode;
    /// <summary>
    /// With mNowNode at 3, nodes 1 and 2 give 1, node 4 gives 0, and node 3 gives its share of
    /// bricks.
    /// </summary>
    public float GetProgressByOrder(int order) => order < mNowNode ? 1 : order > mNowNode ? 0 : GetBuildingProgress();
    /// <summary>
    /// Measures against the whole exchange goal instead of one node's target.
    /// </summary>
    public float GetFinalScoreProgress() => Share(mNodeMaterial, finalScore);
    /// <summary>
    /// The target is a float, and the invariant form keeps its decimal point the same in every
    /// language.
    /// </summary>
    public string GetBuildingProgressText() => FormattableString.Invariant($"{mNodeMaterial}/{mNodeTarget}");

    /// <summary>The stage of a level's building, 0 to 5.</summary>
    public int StageOf(int level) => level < mNowLevel ? Nodes : level > mNowLevel ? 0 : Math.Min(mBuildNode, Nodes);

    /// <summary>What the bar of a level shows, also of one that is built or not yet reached.</summary>
    public (int Node, float Part, string Text) ProgressOf(int level) =>
        level > mNowLevel ? (1, 0, $"0/{GetNodePointByLevelAndNode(1, level)}")
        : level < mNowLevel || mNowNode > Nodes ? (Nodes, 1, "MAX")
        : (mNowNode, GetBuildingProgress(), GetBuildingProgressText());

    /// <summary>
    /// Level 2, node 3 reads row 1, column 2. A fraction is cut off, not rounded.
    /// </summary>
    public int GetNodePointByLevelAndNode(int mNode, int mLevel) =>
        (int)Utilities.CastValueDouble(At(At(nodePointList, mLevel - 1), mNode - 1));

    /// <param name="mNode">From 0.</param>
    public List<AwardNode>? GetNodeAwardListByIndex(int mNode, int mLevel) =>
        GetNowLevelAwardList(mLevel)?.ElementAtOrDefault(mNode);

    /// <summary>The awards of each of a level's nodes.</summary>
    public List<List<AwardNode>>? GetNowLevelAwardList(int mLevel) =>
        (At(mNodeAwardObjsList, mLevel - 1) as List<object?>)?
            .ConvertAll(static node => Awards(node, sort: false) ?? []);

    /// <summary>
    /// Past the last node the index falls outside the level's list, and the result is null.
    /// </summary>
    public List<AwardNode>? GetNowNodeAwardList() => GetNodeAwardListByIndex(mNowNode - 1, mNowLevel);
    public List<AwardNode>? GetLevelFinalAwardList() => Awards(At(mLevelAwardObjsList, mNowLevel - 1));
    public string? GetBuffTypeByLevel(int mLevel) => At(buffTypeList, mLevel - 1) as string;

    /// <param name="mNode">From 0.</param>
    public Dict? GetBuffAwardByLevelAndNode(int mNode, int mLevel) => At(At(buffAwardList, mLevel - 1), mNode) as Dict;

    /// <summary>
    /// The records are keyed by the level written as text, so no one is subtracted.
    /// </summary>
    public Dict? GetNowLevelBuffAward(int level) => DictionaryUtil.GetDictionaryValue(levelBuffAwardDict, $"{level}");
    /// <summary>
    /// Exchange types count from 0, unlike levels.
    /// </summary>
    public int GetExchangePoint(int type) => (int)Utilities.CastValueDouble(At(exchangePointList, type));

    /// <summary>
    /// Both numbers count from 0: the type picks the exchange, and p picks one of its random
    /// rewards.
    /// </summary>
    public List<AwardNode>? GetExchangeAwardByType(int exchangeType, int p) =>
        Awards(At(DictionaryUtil.GetListValue(At(exchangeRewards, exchangeType) as Dict, "RandomRewards"), p));

    /// <summary>
    /// A target of zero, as before the first reply, gives 0 instead of a division by zero. 120
    /// bricks of 100 give 1, so a bar can't overrun.
    /// </summary>
    static float Share(float part, float whole) => whole > 0 ? Math.Min(1, part / whole) : 0;
    /// <summary>
    /// A value that isn't a list, a negative index and one past the end all give null, so calls can
    /// be nested without checks between them.
    /// </summary>
    static object? At(object? list, int index) => (list as List<object?>)?.ElementAtOrDefault(index);

    /// <summary>
    /// Null means that there was no list at all, which callers can tell from an empty one.
    /// </summary>
    static List<AwardNode>? Awards(object? rewards, bool sort = true) =>
        rewards is List<object?> list ? AwardNodeManager.RewardObjectListToAwardNode(list, sort) : null;
}
