using Game.Actions.Awards;
using Game.Features.Kit;

namespace Game.Piggy;

/// <summary>A reward of the challenge that is coins alone, for an event that names this dialog.</summary>
public sealed class PiggyChallengeAward3Dialog : EventRewardDialog
{
    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        base.Show(awards);
        SetCoins(awards.Where(Rewards.IsCoins).Sum(static award => award.GetCountInLongType()));
    }

    protected override void OnPaid(Dict? reply) => MonoFun.FindSceneObjectAndSetActive(Node, "CoinsEffect", true);

    public void SetCoins(long coins) =>
        MonoFun.FindTextAndSetText(Node, "ContentPanel/CoinsText", "$ " + Utilities.ThousandSeparatorNumber(coins));
}
