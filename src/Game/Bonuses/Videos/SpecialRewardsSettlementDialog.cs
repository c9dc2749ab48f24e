namespace Game.Bonuses.Videos;

/// <summary>The prize of a spin, with the gifts that today's videos have reached.</summary>
public sealed class SpecialRewardsSettlementDialog : BonusRewardDialog
{
    public void OnSettlement(Dict para)
    {
        bResponseBackButton = false;
        Offer([.. DictionaryUtil.GetListValue(para, "spinReward") ?? [],
            .. DictionaryUtil.GetListValue(para, "dailyAdReward") ?? []],
            AddCoinType.AdSpecialRewards, para);
    }
}
