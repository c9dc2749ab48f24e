using static Game.UI.MonoFun;

namespace Game.Bonuses.Promotions;

public sealed class LuckyTimesDialog : PromotionDialog
{
    public override void InitUI()
    {
        base.InitUI();
        FindTextAndSetText(Node, "ContentPanel/Text",
            $"Every {LuckyTimesData.Ordinal} pack of coins that you buy pays its coins twice!");
    }
}
