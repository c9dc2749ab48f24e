using static Game.UI.MonoFun;

namespace Game.Bonuses.Promotions;

public sealed class LuckyTimesDialog : PromotionDialog
{
    public override void InitUI()
    {
        base.InitUI();
        FindTextAndSetText(Node, "ContentPanel/Text",
            $"Every {LuckyTimesData.Ordinal} pack of coins from the shop pays its coins twice!");
    }
}
