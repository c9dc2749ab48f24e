/*
 * Fills one stage's line from the manager's tables, and marks it done by comparing with the
 * level's stage.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The line of one stage: its coins, and the souvenir from then on.</summary>
public sealed class FantacyTravelGameLevelInfoAwardItem : Component
{
    const long CoinsThreshold = 10_000_000;

    /// <param name="mNode">From 0.</param>
    public void RefreshAward(int mNode, int mLevel)
    {
        // A stage without coins leaves the text as it is. 9,999,999 is written in full, and
        // 10,000,000 is the first amount to be shortened.
        if (Trip.GetNodeAwardListByIndex(mNode, mLevel)?.Find(Rewards.IsCoins)?.GetCountInLongType() is { } coins)
            Node.Write("CoinsText", coins < CoinsThreshold
                ? Utilities.ThousandSeparatorNumber(coins) : Utilities.AbbreviateNumberWithOneF(coins));
        var buff = Trip.GetBuffAwardByLevelAndNode(mNode, mLevel);
        var award = AwardNodeManager.CreateAwardNodeByDict(
            new() { ["Type"] = Trip.GetBuffTypeByLevel(mLevel),
                ["Count"] = DictionaryUtil.GetDoubleByKey(buff, "Count") });
        Node.Get<AwardItemUI>("AwardPanel/AwardNodeUI")!.AwardItemUIInit(award);
        Node.Write("AwardPanel/Text", $"/{DictionaryUtil.GetIntByKey(buff, "CoolTime")}H");
        // Nodes count from 0 here and stages from 1, so node 0 is done as soon as the stage is 1.
        Node.Switch("Done", mNode < Trip.StageOf(mLevel));
    }
}
