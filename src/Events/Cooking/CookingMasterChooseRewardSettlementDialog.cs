namespace Events.Cooking;

/// <summary>The prizes that were chosen. The settlement's coins and gems fly from here.</summary>
public sealed class CookingMasterChooseRewardSettlementDialog : EventRewardDialog
{
    public void RefreshUI(List<object?> reward) => Show(AwardNodeManager.RewardObjectListToAwardNode(reward));

    protected override void OnPaid(Dict? reply)
    {
        UserProfile.Instance.JustSendMessageGems();
        if (!Awards.Any(Rewards.IsCoins)) Payout.Fly(BtnAccept.Node);
    }
}
