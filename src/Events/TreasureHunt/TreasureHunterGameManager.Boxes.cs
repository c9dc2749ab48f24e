using Game.Shop.Offers;

namespace Events.TreasureHunt;

public sealed partial class TreasureHunterGameManager
{
    /// <summary>The magic works on boxes this far ahead.</summary>
    const int MagicReach = 36;

    readonly Dictionary<int, TreasureBoxCollected> mIndexTreasureBoxCollectedDict = [];
    Dictionary<int, string> mPosTreasureBoxTypeDict = [], mServerPosTreasureBoxTypeDict = [];
    List<int> mLevelUpBoxList = [];
    Dict mTreasureBoxTimeDict = [];

    /// <summary>Gems for each minute of a box's timer.</summary>
    public int TimeToGems { get; private set; }

    /// <summary>The slot that the last move has filled, or -1.</summary>
    public int mNewAddSlotIndex { get; private set; } = -1;

    public string? GetTreasureBoxTypeByPosNode(int posNode) =>
        mPosTreasureBoxTypeDict.GetValueOrDefault(posNode) ?? mServerPosTreasureBoxTypeDict.GetValueOrDefault(posNode);

    public bool CheckUpgradeTreasureBoxByPosNode(int posNode) => mLevelUpBoxList.Contains(posNode);
    public int GetTreasureBoxTimeByType(string treasureBoxType) =>
        DictionaryUtil.GetIntByKey(mTreasureBoxTimeDict, treasureBoxType);
    public TreasureBoxCollected? GetTreasureBoxCollectedBySotIndex(int slotIndex) =>
        mIndexTreasureBoxCollectedDict.GetValueOrDefault(slotIndex);

    /// <summary>Whether a box counts down; only one may at a time.</summary>
    public bool CheckmHasEndDateTime() => mIndexTreasureBoxCollectedDict.Values.Any(static box => box.mIsTimeDown);

    /// <summary>The boxes in slots whose time is up.</summary>
    public int ReadyBoxes =>
        mIndexTreasureBoxCollectedDict.Values.Count(static box => box is { mIsUnlock: true, mIsTimeDown: false });

    IEnumerable<int> Ahead =>
        Enumerable.Range(mNowNode + 1, Math.Clamp(NodeCount - 1 - mNowNode, 0, MagicReach));

    /// <summary>There is room for new boxes.</summary>
    public bool CanPlaceBoxes => Ahead.Any(node => !mPosRewardObjectDict.ContainsKey(node)
        && !mPosClownDict.ContainsKey(node) && GetTreasureBoxTypeByPosNode(node) == null);

    /// <summary>There are boxes that can rise by a rank.</summary>
    public bool CanRaiseBoxes => Ahead.Any(node => !HasGotAward(node) && !CheckUpgradeTreasureBoxByPosNode(node)
        && GetTreasureBoxTypeByPosNode(node) is "TreasureHunterGameBoxA" or "TreasureHunterGameBoxB");

    public void UnlockTreasureBox(int slotIndex, Action callBack) =>
        UseGems(new() { ["slotIndex"] = slotIndex, ["feature"] = "UnlockTreasureBox" }, (_, section) =>
        {
            AddmIndexTreasureBoxCollectedDict(section);
            callBack();
        });

    /// <summary>Opens at once the box in "slotIndex", or that on "nowNode".</summary>
    public void UseGemsForTreasureBox(Dict paraDict, Action<Dict> callBack)
    {
        paraDict["feature"] = "TreasureBox";
        UseGems(paraDict, (reply, _) =>
        {
            mIndexTreasureBoxCollectedDict.Remove(DictionaryUtil.GetIntByKey(paraDict, "slotIndex", -1));
            if (DictionaryUtil.GetIntByKey(paraDict, "nowNode") is > 0 and var node) mCollectedNodeList.Add(node);
            callBack(reply);
        });
    }

    public void TestTreasureBoxCollect(int slotIndex, Action<Dict> callBack) =>
        Claim(new() { ["slotIndex"] = slotIndex }, reply =>
        {
            mIndexTreasureBoxCollectedDict.Remove(slotIndex);
            callBack(reply);
        });

    /// <summary>
    /// The magic's choices "NewTreasure" and "TreasureUpgrade". The board is told of each box that is new.
    /// </summary>
    public bool Conjure(string item, Action done) => Claim(new() { ["SelectItem"] = item }, reply =>
    {
        done();
        var section = GetIndieGameDict(reply)!;
        foreach (var (node, type) in TypesByNode(section, "serverBoxDict"))
            if (mServerPosTreasureBoxTypeDict.TryAdd(node, type)) Bus.Send(HuntMsg.NewBox, node, type);
        var known = mLevelUpBoxList;
        mLevelUpBoxList = Numbers(section, "LevelUpBoxList");
        foreach (var node in mLevelUpBoxList.Except(known)) Bus.Send(HuntMsg.Upgraded, node);
        RefreshMagicBuff(section);
    });

    /// <summary>
    /// A balance update that costs "useGems". They go now, and come back when it fails; gems that a box holds are shown
    /// when they are collected.
    /// </summary>
    /// <param name="callBack">Takes the reply and its section.</param>
    void UseGems(Dict paraDict, Action<Dict, Dict> callBack)
    {
        var (gems, player) = (DictionaryUtil.GetLongByKey(paraDict, "useGems"), UserProfile.Instance);
        if (gems > player.gems)
        {
            GemsNotEnoughDialog.Show();
            return;
        }
        if (IsRequesting) return;
        IsRequesting = true;
        var giveBack = player.SpendGems(gems, paraDict);
        var answer = new WebRequestQMEvent().SetRequestCallBackWithOnEnd((reply, success) =>
        {
            if (!success) giveBack();
            IsRequesting = false;
            if (success && GetIndieGameDict(reply) is { } section) callBack(reply!, section);
        });
        AccountManager.Instance.updataAsset<SlotUpdataAsset>(AddCoinType.TreasureHunterGame, 0, 0, paraDict, false,
            answer);
    }

    void ParseBoxes(Dict section)
    {
        mLevelUpBoxList = Numbers(section, "LevelUpBoxList");
        mServerPosTreasureBoxTypeDict = TypesByNode(section, "serverBoxDict");
        mIndexTreasureBoxCollectedDict.Clear();
        AddmIndexTreasureBoxCollectedDict(section);
    }

    void AddmIndexTreasureBoxCollectedDict(Dict section)
    {
        mNewAddSlotIndex = -1;
        foreach (var (slot, value) in DictionaryUtil.GetDictionaryValue(section, "treasureBoxDict") ?? [])
            if (value is Dict box)
                mIndexTreasureBoxCollectedDict[mNewAddSlotIndex = Utilities.CastValueInt(slot)] = new(box);
    }
}
