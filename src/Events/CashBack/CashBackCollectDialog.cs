/*
 * Lets the base dialog show the awards, then writes the total of the coin awards alone, or 0
 * without one.
 */
namespace Events.CashBack;

public sealed class CashBackCollectDialog : EventRewardDialog
{
    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        base.Show(awards);
        MonoFun.FindTextAndSetText(Node, "ContentPanel/CoinsText",
            Utilities.ThousandSeparatorNumber(awards.Where(Rewards.IsCoins)
                .Sum(static award => award.GetCountInLongType())));
    }
}
