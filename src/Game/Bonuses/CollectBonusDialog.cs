/*
 * Multiplies a prize by its multiplier, the VIP share and, for a lottery, the booster, and lists
 * these parts beside the total. Collect must be called after the dialog opens, since it fills the
 * panel and binds the button. The press sends the balance update and starts the coin flight at
 * once; the caller's callback waits for the server's success.
 */
using Game.Audio;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses;

/// <summary>Shows how the prize of a lottery or scratch card is made up, and collects it.</summary>
public sealed class CollectBonusDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        AudioEntity.Instance.PlayEffect("lottery_jiesuan");
    }

    /// <param name="callback">Runs when the server has booked the total.</param>
    public void Collect(AddCoinType addCoinType, long baseCoins, float multiplier, Dict? para, Action? callback)
    {
        var lottery = addCoinType == AddCoinType.LotteryBonus;
        // One name selects the VIP perk, fills the VIP strip, and marks both the payout and the
        // enter point.
        var name = lottery ? "LotteryBonus" : "ScratchBonus";
        // Scratch cards get a booster of 1, which leaves the total alone and hides the WinnerClub
        // row.
        var (vip, booster) = (Perks.Vip(name), lottery ? Perks.Factor(Perks.DailyRewardBooster) : 1);
        var total = baseCoins.Times(multiplier, vip + 1, booster);
        var panel = Node.Find("ContentPanel")!;
        FindTextAndSetText(panel, "Title", lottery ? "LOTTERY WIN" : "SCRATCH WIN");
        if (!lottery) FindTextAndSetText(panel, "Sum/BaseName", "Your card");
        FindTextAndSetText(panel, "Sum/BaseBonus", BonusViews.Coins(baseCoins));
        FindTextAndSetText(panel, "Sum/Multiplier", BonusViews.Times(multiplier));
        FindSceneObjectAndSetActive(panel, "Sum/WinnerClub", booster != 1);
        FindTextAndSetText(panel, "Sum/WinnerClub/Text", BonusViews.Times(booster));
        FindTextAndSetText(panel, "Sum/VIPBonusText", $"{Perks.VipName().ToUpperInvariant()} BONUS");
        // Only the VIP part: 1,000 coins at multiplier 2, VIP 0.5 and booster 1 make a total of
        // 3,000, of which this row shows +1,000.
        FindTextAndSetText(panel, "Sum/VIPBonus",
            "+" + BonusViews.Coins(baseCoins.Times(multiplier, vip, booster)));
        BonusViews.Roll(panel, "RewardText", total, 1);
        panel.Get<VipStrip>("VipPanel")!.Show(name);
        FindButtonAndSetOnClick(panel, "BtnCollect", () =>
        {
            PrizeDraw.Paid(name);
            UserProfile.Instance.IncreaseBalance(total, addCoinType, para, true, BonusViews.Answer(success =>
            {
                if (success) callback?.Invoke();
            }, name));
            BonusViews.FlyCoins(panel.Find("BtnCollect")!, 20);
            // Closing does not wait for the answer, so the callback may run when this dialog is
            // already gone.
            this.After(1.4, ForceClose);
        }, repeat: false);
    }
}
