using Game.Actions.Awards;
using Game.Audio;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Wheels;

/// <summary>The wealth wheel has won the coins of a package of the shop. They are credited at once.</summary>
public sealed class WealthWheelGameShopCoinsDialog : UIDialog
{
    public void RefreshUI(AwardNode coins, Dict fields)
    {
        bResponseBackButton = false;
        AudioEntity.Instance.PlayEffect("BigWin");
        BonusViews.Roll(Node, "ContentPanel/CoinsText", coins.GetCountInLongType(), 1);
        PrizeDraw.Paid(nameof(AddCoinType.WealthWheelGame));
        UserProfile.Instance.IncreaseBalance(coins.GetCountInLongType(), AddCoinType.WealthWheelGame, fields);
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () =>
        {
            BonusViews.FlyCoins(Node.Find("ContentPanel/BtnAccept")!);
            this.After(1, ForceClose);
        }, repeat: false);
    }
}
