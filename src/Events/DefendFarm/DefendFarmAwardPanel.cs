using Engine.Animation;

namespace Events.DefendFarm;

/// <summary>What the cows will bring.</summary>
public sealed class DefendFarmAwardPanel : Component
{
    /// <summary>From here on the coins are abbreviated.</summary>
    const long CoinsThreshold = 1_000_000_000;

    static DefendFarmManager Farm => DefendFarmManager.Instance;

    public void InitNowAwardList() => Show(Farm.mRewardList, Farm.mRewardCoins);
    public void InitOldAwardList() => Show(Farm.mRewardListRecord, Farm.mRewardCoinsRecord);

    /// <summary>The coins run from what the player has last seen to what is left.</summary>
    public void InitCowRewardList()
    {
        var (from, to) = (Farm.mRewardCoinsRecord, Farm.mRewardCoins);
        Show(Farm.mRewardList, from);
        Tween.Run(0f, 1f, 1, part => InitAwardCoins(from + (long)((to - from) * (double)part)), owner: Node);
    }

    void Show(List<object?> rewardList, long coins)
    {
        AwardRow.Fill(Node, "Goods", AwardNodeManager.RewardObjectListToAwardNode(rewardList));
        InitAwardCoins(coins);
    }

    void InitAwardCoins(long coins) => Node.Write("Coins/Text",
        coins >= CoinsThreshold ? Utilities.AbbreviateNumberWithOneF(coins) : Utilities.ThousandSeparatorNumber(coins));
}
