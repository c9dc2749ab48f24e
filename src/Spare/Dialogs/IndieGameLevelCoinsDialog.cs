/*
 * Shows the won awards through the base dialog, then writes the coins among them on a label.
 */
using Game.Actions.Awards;
using Game.Features.Kit;

namespace Spare.Dialogs;

/// <summary>A level's coins were won.</summary>
public class IndieGameLevelCoinsDialog : EventRewardDialog
{
    protected long addCoins;

    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        base.Show(awards);
        // Only the first "Coins" award counts; without one the earlier amount stays, 0 at first.
        addCoins = awards.FirstOrDefault(static award => award.Type == "Coins")?.GetCountInLongType() ?? addCoins;
        MonoFun.FindTextAndSetText(Node, "ContentPanel/CoinsText",
            $"{Utilities.ThousandSeparatorNumber(addCoins)} COINS");
    }
}
