using Game.Actions.Awards;

namespace Game.Bonuses.Wheels;

/// <summary>The prize of the wealth wheel. Coins in the measure of the shop are credited at once; the server pays all others.</summary>
public sealed class WealthWheelGameAwardDialog : BonusRewardDialog
{
    bool _credited;

    public void RefreshUI(List<object?> rewardList, Dict fields)
    {
        bResponseBackButton = false;
        Offer(rewardList, AddCoinType.WealthWheelGame, new(fields) { ["reward"] = rewardList });
        if (AwardNodeManager.GetAwardNodeFromRewardListByType(rewardList, "ShopCoins") is not { } coins) return;
        _credited = true;
        UserProfile.Instance.IncreaseBalance(coins.GetCountInLongType(), AddCoinType.WealthWheelGame, fields);
    }

    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        if (!_credited) return base.Collect(paid, failed);
        BonusViews.FlyCoins(BtnAccept.Node);
        paid(null);
        return true;
    }
}
