namespace Events.LuckyVault;

/// <summary>What a vault held, and the coins for the keys that weren't needed. The server has paid both.</summary>
public sealed class LuckyVaultGameSettlementDialog : EventRewardDialog
{
    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        var total = awards.Sum(static award => award.GetCountInLongType());
        base.Show(AwardNodeManager.RewardObjectListToAwardNode([new Dict { ["Type"] = "Coins", ["Count"] = total }]));
        if (awards.FirstOrDefault(static award => award.Type != "Coins") is not { } bonus) return;
        var vault = LuckyVaultGameManager.Instance;
        var spare = (bonus.Type == "GoldKeyToCoins" ? vault.GoldKeyCountBeforePick : vault.SilverKeyCountBeforePick) - 1;
        var coins = Utilities.ThousandSeparatorNumber(bonus.GetCountInLongType());
        Node.Write("ContentPanel/Text", $"X{spare} Bonus for spare keys: {coins} coins");
    }

    protected override void OnPaid(Dict? reply) => Stage.Root.GetBelow<LuckyVaultGameVaultPanelDialog>()?.Close();
}
