using Game.Dialogs;
using Game.Shop;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Promotions;

/// <summary>Pays the coins of a lucky purchase a second time.</summary>
public sealed class LuckyTimesWinDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        var finalCoins = Deal.LastCoins;
        FindTextAndSetText(Node, "ContentPanel/Content",
            $"Your {LuckyTimesData.Ordinal} purchase is lucky: here are its coins once more.");
        BonusViews.Roll(Node, "ContentPanel/CoinsText", finalCoins);
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () =>
        {
            UserProfile.Instance.IncreaseBalance(finalCoins, AddCoinType.luckytimes, null, true);
            BonusViews.FlyCoins(Node.Find("ContentPanel/BtnAccept")!);
            ForceClose();
        }, repeat: false);
    }
}
