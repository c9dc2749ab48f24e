
/*
 * Turns the prizes of dishes, levels and rounds into award nodes, and answers what a leaderboard
 * place wins. The raw rewards come from CookingAwards, which is built on the event template, or
 * from the level list that ParseLevelAward keeps, and Nodes converts them. For the leaderboard, a
 * place is first matched to a band of the reward list, and the band's index then leads to the
 * picture and the share of the pool.
 */
namespace Events.Cooking;

public sealed partial class CookingMasterManager
{
    /// <summary>Places on the leaderboard that win something.</summary>
    public int mRankTopCount => DictionaryUtil.GetIntValue(_config, 0, "CookingMasterRankReward", "TopCount");

    List<object?> mRankAward => DictionaryUtil.GetListValue(_config, "CookingMasterRankReward", "RewardList") ?? [];

    public List<AwardNode> GetDishAwardList() => Nodes(Awards.Dish(NowRound, mNowLevel));

    public override List<AwardNode> GetLevelAwardNodeListByIndex(int levelIndex, bool sort = true) =>
        mLevelAwardObjsList.ElementAtOrDefault(levelIndex) is List<object?> own
            ? Nodes(Awards.Level(NowRound, levelIndex, own), sort) : [];

    public List<AwardNode> GetLevelAwardListNode() => GetLevelAwardNodeListByIndex(mNowLevel, sort: false);
    public List<AwardNode> GetRoundAwardList(int roundIndex) =>
        roundIndex < 0 ? [] : Nodes(Awards.Round(NowRound, roundIndex));
    public List<AwardNode> GetNowRoundAwardList() => GetRoundAwardList(NowRound);

    /// <summary>Those of one dish, as "x{0}".</summary>
    public string GetDishPointsText() =>
        $"x{GetDishAwardList().Find(static award => award.Type == PointKind)?.GetCountInLongType() ?? 0}";

    public Dict? GetRankAwardByIndex(int index) => mRankAward.ElementAtOrDefault(index) as Dict;

    /// <summary>The band that holds a place; -1 when none does.</summary>
    public int GetImageIndexByRank(int rank) =>
        mRankAward.FindIndex(band => CookingAwards.Places(band) is var (first, last) && first <= rank && rank <= last);

    /// <summary>
    /// A place outside the bands gives index -1, for which ElementAtOrDefault yields null, so no
    /// band is read.
    /// </summary>
    public float GetPrizeRateByRank(int rank) =>
        DictionaryUtil.GetFloatByKey(GetRankAwardByIndex(GetImageIndexByRank(rank)), "PrizeRate");

    static List<AwardNode> Nodes(List<object?>? reward, bool sort = true) =>
        AwardNodeManager.RewardObjectListToAwardNode(reward, sort);
}
