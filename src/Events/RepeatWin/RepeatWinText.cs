namespace Events.RepeatWin;

/// <summary>The share that the shop's largest package repeats.</summary>
public sealed class RepeatWinText : RateText
{
    protected override float GetPromotion() =>
        DictionaryUtil.GetFloatValue(ShopManager.Instance.GetShopMaxSku()?.GetRewardItemByType("RepeatWin"), 0,
            "ExtraData", "Ratio");
}
