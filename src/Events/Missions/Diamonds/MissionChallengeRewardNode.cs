namespace Events.Missions.Diamonds;

/// <summary>A reward on the diamond track.</summary>
/// <param name="mDiamondCount">The season's diamonds that open it.</param>
/// <param name="IsBig">It ends its level.</param>
public sealed record MissionChallengeRewardNode(int mLv, int myId, int mDiamondCount, List<object?> mRewardsList,
    bool IsBig)
{
    /// <summary>The nodes of one level of the configuration.</summary>
    public static IEnumerable<MissionChallengeRewardNode> Read(Dict level)
    {
        var (lv, big) = (DictionaryUtil.GetIntByKey(level, "lv"), DictionaryUtil.GetDictionaryValue(level, "bigAward"));
        return lv <= 0 ? [] : MissionViews.Rows(level, "nodeList").Append(big).OfType<Dict>().Select(node =>
            new MissionChallengeRewardNode(lv, DictionaryUtil.GetIntByKey(node, "index"),
                DictionaryUtil.GetIntByKey(node, "nCount"), DictionaryUtil.GetListValue(node, "reward") ?? [],
                    node == big));
    }

    public List<AwardNode> Awards()
    {
        AwardNodeManager.DealRewardList_ABCoins(mRewardsList,
            new() { ["avgBet"] = MissionDiamondChallengeManager.Instance.mAverageBet });
        return AwardNodeManager.RewardObjectListToAwardNode(mRewardsList, sort: false);
    }
}
