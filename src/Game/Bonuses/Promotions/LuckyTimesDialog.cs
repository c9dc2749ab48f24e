/*
 * Adds the rule to the announced activity; the kinds of purchase named here mirror the filter in
 * LuckyTimesData.OpenLuckyTimes.
 */
using static Game.UI.MonoFun;

namespace Game.Bonuses.Promotions;

public sealed class LuckyTimesDialog : PromotionDialog
{
    public override void InitUI()
    {
        base.InitUI();
        FindTextAndSetText(Node, "ContentPanel/Text",
            $"Every {LuckyTimesData.Ordinal} purchase pays its coins twice! The shop's packs of coins, one-time offers "
            + "and piggy banks count.");
    }
}
