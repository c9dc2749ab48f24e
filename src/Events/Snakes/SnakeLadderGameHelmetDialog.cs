/*
 * Offers a new helmet for gems after a roll. CheckShowRollEndDialog waits for this dialog to close
 * before it shows the next, so every way out must end in a close.
 */
using Game.Shop.Offers;
using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>A snake has broken the last helmet: gems mend it.</summary>
public sealed class SnakeLadderGameHelmetDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (qmAction != null) EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
        var price = Temple.mRepairShieldGems;
        Node.Write("ContentPanel/BtnAccept/Price/Text", price);
        BtnClose?.Clicked.Add(static () => UserProfile.Instance.JustSendMessage());
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            // The price is the one read at opening; a tap does nothing without a price or once a
            // helmet is there.
            if (price <= 0 || Temple.HasShield) return;
            if (UserProfile.Instance.gems < price) GemsNotEnoughDialog.Show();
            else Temple.UseGemsForHelmet(price, () =>
            {
                Sound("helmet_on");
                this.Living()?.Close();
            });
        });
    }
}
