/*
 * Receives the purchase's coins through Show and adds them to the balance when the button is
 * tapped.
 */
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Promotions;

/// <summary>Pays the coins of a lucky purchase a second time.</summary>
public sealed class LuckyTimesWinDialog : UIDialog
{
    /// <summary>
    /// Stays 0 until Show sets it, so Show has to run before the player can tap.
    /// </summary>
    long finalCoins;

    public override void InitUI()
    {
        base.InitUI();
        // The coins are added only by the button, so the back button mustn't close the dialog
        // first.
        bResponseBackButton = false;
        FindTextAndSetText(Node, "ContentPanel/Content",
            $"Your {LuckyTimesData.Ordinal} purchase is lucky: here are its coins once more.");
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () =>
        {
            UserProfile.Instance.IncreaseBalance(finalCoins, AddCoinType.luckytimes, null, true);
            BonusViews.FlyCoins(Node.Find("ContentPanel/BtnAccept")!);
            ForceClose();
        }, repeat: false);
    }

    /// <param name="bought">What the purchase has paid.</param>
    internal void Show(long bought)
    {
        finalCoins = bought;
        BonusViews.Roll(Node, "ContentPanel/CoinsText", bought);
    }
}
