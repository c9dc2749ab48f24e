/*
 * Offers the smallest bet as a gift: InitUI reads the amount once, so the label and the later
 * credit agree, and accepting pays it while the other button opens the shop unpaid.
 */
using Engine.Controls;
using Engine.Graphics;
using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Actions.Gifts;

/// <summary>Who can't even pay the smallest bet gets one from the house.</summary>
public sealed class GiveMinBetCoinsDialog : ShowingUIDialog
{
    [Child("ContentPanel/CoinsText")] Label coins = null!;
    [Child("ContentPanel/BtnAccept")] Button accept = null!;
    [Child("ContentPanel/BtnBuyCoins")] Button buy = null!;

    public override void InitUI()
    {
        base.InitUI();
        // Happens on opening, whichever button is pressed later; without an action or an event ID
        // there is nothing to remove.
        if (qmAction is { eventID.Length: > 0 } action) EventManager.Instance.RemoveServerEventByID(action.eventID);
        var gift = BetConfig.GetInstance().GetMinBet();
        coins.Text = Utilities.ThousandSeparatorNumber(gift);
        MonoFun.SetButtonOnClick(accept, () =>
        {
            Stage.Bus.Send(AddAmount.CollectBonus, accept.Node, PathType.Position, 15);
            // Place is read at the click, not on opening.
            UserProfile.Instance.IncreaseBalance(gift, AddCoinType.GiveMinBetCoins, MinBetGift.Place(),
                showWaitingDailog: true);
            Close();
        });
        MonoFun.SetButtonOnClick(buy, () =>
        {
            MonoFun_Slot.OpenShopWithAction("NotMoney");
            Close();
        });
    }
}
