/*
 * Greets a returning player and pays for the days away when the button is tapped. InitUI works out
 * the sum once, and the same value is shown, promised for later and credited. The back button is
 * off, so the player leaves through the accept button.
 */
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Welcome;

/// <summary>Half an hourly bonus for each day away, ten at most.</summary>
public sealed class WelcomeBackDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        var days = GroupConfig.welcomebackDay;
        var paid = Math.Min(days, 10);
        // With 14 days away and an hourly bonus of 1,000, ten days count: 5,000 now, and the text
        // promises 10,000 over the next 10 days.
        var coins = paid * UserProfile.Instance.timelyBonus / 2;
        FindTextAndSetText(Node, "ContentPanel/Text", $"We've missed you for {days} days.");
        FindTextAndSetText(Node, "ContentPanel/CoinsText", "$" + BonusViews.Coins(coins));
        FindTextAndSetText(Node, "ContentPanel/Content",
            $"And another <size=28>{BonusViews.Coins(2 * coins)}</size> in next <color=#6BB4EA>{paid}</color> days.");
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () =>
        {
            UserProfile.Instance.IncreaseBalance(coins, AddCoinType.welcomeback, null, true);
            BonusViews.FlyCoins(Node.Find("ContentPanel/BtnAccept")!);
            // The coins are credited at once; the delay leaves their flight time to be seen.
            this.After(1.2, ForceClose);
        }, repeat: false);
    }
}
