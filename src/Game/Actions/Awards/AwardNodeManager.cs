namespace Game.Actions.Awards;

/// <summary>
/// Turns reward entries into nodes, searches them, and rewrites entries before they are shown or sent on.
/// </summary>
public sealed class AwardNodeManager
{
    Dict mMissionPassLevelMapDict = [];
    string? mIndieGameWildCard;

    AwardNodeManager() { }

    public static AwardNodeManager Instance => Singleton<AwardNodeManager>.getInstance();

    /// <summary>The wild card of the event that runs now.</summary>
    public string? IndieGameWildCard => mIndieGameWildCard;

    /// <summary>Of events that run side by side the first by name counts, as at the server.</summary>
    public void SetIndieGameWildCard(string? strIndieGameWildCard)
    {
        if (string.IsNullOrEmpty(strIndieGameWildCard)) return;
        if (mIndieGameWildCard == null || string.CompareOrdinal(strIndieGameWildCard, mIndieGameWildCard) < 0)
            mIndieGameWildCard = strIndieGameWildCard;
    }

    public void ParseAwardIconInfo()
    {
        if (QMConfig.Instant.GetDictionaryValue("AwardIconInfo") is { Count: > 0 } info)
            mMissionPassLevelMapDict = info;
    }

    public Dict? GetAwardConfigInfoByType(string strType) =>
        DictionaryUtil.GetDictionaryValue(mMissionPassLevelMapDict, strType);

    /// <summary>An entry's own priority counts only for kinds that the configuration lists without one.</summary>
    public int GetAwardConfigPriority(string strType, int defaultValue) =>
        GetAwardConfigInfoByType(strType) is { } info ? DictionaryUtil.GetIntByKey(info, "Priority", defaultValue) : 0;

    public static AwardNode CreateAwardNode(string strClassName) => AwardTable.Make(strClassName);

    public static AwardNode? CreateAwardNodeByDict(Dict? rewardDict)
    {
        if (TypeOf(rewardDict) is not { } type) return null;
        var node = CreateAwardNode(type);
        node.RefreshData(rewardDict!);
        return node;
    }

    /// <summary>One place for each element, null where it makes no node: for fixed slots.</summary>
    public static List<AwardNode?> RewardObjectListToAwardNode_With_NULL(List<object?>? rewardObjList,
        bool sort = false) =>
        rewardObjList?.ConvertAll(static entry => CreateAwardNodeByDict(entry as Dict)) ?? [];

    /// <param name="sort">Highest priority first, equal ones as they stood.</param>
    public static List<AwardNode> RewardObjectListToAwardNode(List<object?>? rewardObjList, bool sort = true)
    {
        var nodes = RewardObjectListToAwardNode_With_NULL(rewardObjList).OfType<AwardNode>();
        return [.. sort ? nodes.OrderByDescending(static node => node.Priority) : nodes];
    }

    public static AwardNode? GetAwardNodeFromRewardListByType(List<AwardNode>? awardNodeList, string strType) =>
        awardNodeList?.Find(node => node.CheckTypeByKey(strType));

    public static AwardNode? GetAwardNodeFromRewardListByContainsType(List<AwardNode>? awardNodeList, string strType) =>
        awardNodeList?.Find(node => node.CheckTypeContainsKey(strType));

    public static AwardNode? GetAwardNodeFromRewardListByType(List<object?>? rewardObjList, string strType) =>
        GetAwardNodeFromRewardListByType(RewardObjectListToAwardNode(rewardObjList), strType);

    public static AwardNode? GetAwardNodeFromRewardListByContainsType(List<object?>? rewardObjList, string strType) =>
        GetAwardNodeFromRewardListByContainsType(RewardObjectListToAwardNode(rewardObjList), strType);

    public static bool CheckAwardNodeFromRewardListByType(List<AwardNode>? awardNodeList, string strType) =>
        GetAwardNodeFromRewardListByType(awardNodeList, strType) != null;

    public static bool CheckAwardNodeFromRewardListByContainsType(List<AwardNode>? awardNodeList, string strType) =>
        GetAwardNodeFromRewardListByContainsType(awardNodeList, strType) != null;

    public static void FindAwardNodeFromRewardObjectListAndDoAction(List<object?>? rewardObjList, string strType,
        Action<AwardNode> callBack)
    {
        foreach (var node in RewardObjectListToAwardNode(rewardObjList))
            if (node.CheckTypeByKey(strType)) callBack(node);
    }

    /// <summary>Calls back with each entry whose kind contains the name.</summary>
    public static void FindAwardDictFromRewardObjectListAndDoAction(List<object?>? rewardObjList, string strType,
        Action<Dict> callBack)
    {
        if (strType == "") return;
        foreach (var entry in rewardObjList ?? [])
            if (TypeOf(entry)?.Contains(strType, StringComparison.Ordinal) == true) callBack((Dict)entry!);
    }

    public static string GetAwardNodeDurationFromRewardListByType(List<object?>? rewardObjList, string strType,
        string durationFormat) =>
        GetAwardNodeFromRewardListByType(rewardObjList, strType)?.GetAwardDuration(durationFormat) ?? "";

    public static void DealRewardList_ABCoins(List<object?>? rewardObjList, Dict adCoinsExtraDataDict) =>
        FindAwardDictFromRewardObjectListAndDoAction(rewardObjList, "ABCoins", entry =>
        {
            if (TypeOf(entry) == "ABCoins") entry["ExtraData"] = adCoinsExtraDataDict.Copy();
        });

    /// <summary>Names the wild card of the event that runs now; without one it becomes an hourly bonus.</summary>
    public void CheckReplaceIndieGameWildCard(List<object?>? rewardObjList) =>
        FindAwardDictFromRewardObjectListAndDoAction(rewardObjList, "IndieGameWildCard", entry =>
        {
            entry["Type"] = mIndieGameWildCard ?? "HCoins";
            if (mIndieGameWildCard == null) entry["Count"] = 1L;
        });

    /// <summary>Amounts given as a share of a package become coins.</summary>
    public static void CheckReplacePidCoins(List<object?>? rewardObjList) =>
        FindAwardDictFromRewardObjectListAndDoAction(rewardObjList, "PidCoins",
            static entry => entry["Count"] = CreateAwardNodeByDict(entry)!.GetCount());

    /// <summary>
    /// The picture of a bundle of awards: their kinds in alphabetical order, currencies and boosters left out.
    /// </summary>
    public static string AwardNodeListToPngName(List<AwardNode>? buffNodeList)
    {
        if (buffNodeList is not { Count: > 0 }) return "";
        buffNodeList.Sort(static (a, b) => ByName.Compare(a.Type, b.Type));
        return PngName(buffNodeList.Where(static node => !node.IsReward()).Select(static node => node.Type));
    }

    /// <summary>The same of raw entries: every kind takes part.</summary>
    public static string RewardObjectListToPngName(List<object?>? rewardObjList) =>
        rewardObjList is not { Count: > 0 } ? "" : PngName(rewardObjList.Select(TypeOf).OfType<string>().Order(ByName));

    static readonly StringComparer ByName = StringComparer.OrdinalIgnoreCase;

    static string PngName(IEnumerable<string> types) => string.Join('_', types) + ".png";

    static string? TypeOf(object? entry) =>
        DictionaryUtil.GetDictStringByKey(entry as Dict, "Type") is { Length: > 0 } type ? type : null;
}
