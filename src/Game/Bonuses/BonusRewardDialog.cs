using Game.Actions.Awards;
using Game.Features.Kit;

namespace Game.Bonuses;

/// <summary>
/// A reward that the server pays for a balance update without coins. After a failure the player may try again.
/// </summary>
public class BonusRewardDialog : EventRewardDialog
{
    AddCoinType _reason;

    protected void Offer(List<object?>? reward, AddCoinType reason, Dict fields)
    {
        (_reason, paras) = (reason, fields);
        AwardNodeManager.Instance.CheckReplaceIndieGameWildCard(reward);
        Show(AwardNodeManager.RewardObjectListToAwardNode(reward));
    }

    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        PrizeDraw.Paid(_reason.ToString());
        UserProfile.Instance.IncreaseBalance(0, _reason, paras, true, BonusViews.Answer(success =>
        {
            if (success) paid(null);
            else failed();
        }));
        return true;
    }
}
