namespace Events.DefendFarm;

/// <summary>Claims what the saved cows bring; an offer may follow.</summary>
public sealed class DefendFarmSettlementDialog : EventRewardDialog
{
    public DefendFarmSettlementDialog() => (sound, flyingCoins) = ("reward", 50);

    protected override void OnCollected() => EventManager.Instance.DoEvent("OnDefendFarmRecharge");
}
