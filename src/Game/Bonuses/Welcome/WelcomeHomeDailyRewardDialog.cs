/*
 * Offers the gift of the current day, found by its index from 0, and sends the same list as the
 * reward to collect.
 */
using Game.Actions;

namespace Game.Bonuses.Welcome;

public sealed class WelcomeHomeDailyRewardDialog : BonusRewardDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var home = WelcomeHomeManager.Instance;
        var reward = home.GetDailyRewardListByIndex(home.GetWelcomeHomeDay());
        Offer(reward, AddCoinType.WelcomeHome, new() { ["reward"] = reward });
    }

    protected override void OnCollected() => SlotEventPoint.OnCheckNewCardPackage();
}
