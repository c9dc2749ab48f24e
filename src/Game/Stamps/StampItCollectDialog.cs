using Game.Dialogs;
using Game.Features.Kit;

namespace Game.Stamps;

/// <summary>What the stamp wheel has won. The server pays the wedge from its own card, and begins the next.</summary>
public sealed class StampItCollectDialog : UIDialog
{
    /// <param name="m">The card's multiplier.</param>
    public void OnCollect(long collectCoins, int m, Dict result)
    {
        var coins = collectCoins * m;
        var old = MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/OldCoinsPanel", m > 1);
        MonoFun.FindTextAndSetText(old, "MoreBG/Text", Utilities.ToPercentNumber(m));
        MonoFun.FindTextAndSetText(old, "Text", "WAS " + Utilities.ThousandSeparatorNumber(collectCoins));
        MonoFun.FindTextAndSetText(Node, "ContentPanel/CoinsText", Utilities.ThousandSeparatorNumber(coins));
        MonoFun.FindButtonAndDoAction(Node, "ContentPanel/BtnAccept", button =>
            Payout.Book(coins, AddCoinType.NewStampItCollect, result, success =>
            {
                if (Destroyed) return;
                if (success) Payout.Fly(button.Node, 50);
                this.After(success ? 1.7 : 0, () => Close());
            }), repeat: false);
    }
}
