namespace Game.Bonuses.Wheels;

/// <summary>A prize of the wealth wheel that the server pays.</summary>
public sealed class WealthWheelGameAwardDialog : BonusRewardDialog
{
    public void RefreshUI(List<object?> rewardList, Dict fields)
    {
        bResponseBackButton = false;
        Offer(rewardList, AddCoinType.WealthWheelGame, new(fields) { ["reward"] = rewardList });
    }
}
