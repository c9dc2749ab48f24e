/*
 * Offers the reward of one box on the heart track and names the box by its index when it is
 * collected.
 */
using Game.Actions;
using Game.Actions.Awards;

namespace Game.Bonuses.Welcome;

public sealed class WelcomeHomeBoxRewardDialog : BonusRewardDialog
{
    public void OnCollectBoxReward(int scoreIndex)
    {
        var reward = DictionaryUtil.GetListValue(WelcomeHomeManager.Instance.GetBoxRewardListByIndex(scoreIndex)
            ?.Copy(), "Reward");
        // Must run before Offer, which shows and sends this same list; it works on a copy of the
        // box's entry.
        AwardNodeManager.CheckReplacePidCoins(reward);
        Offer(reward, AddCoinType.WelcomeHome, new() { ["reward"] = reward, ["scoreRewardIndex"] = (long)scoreIndex });
    }

    protected override void OnCollected() => SlotEventPoint.OnCheckNewCardPackage();
}
