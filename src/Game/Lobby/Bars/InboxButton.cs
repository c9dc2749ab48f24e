/*
 * Opens the personal dialog on its gifts page and keeps the badge and coupon mark in step with the
 * inbox.
 */
using Game.Actions;

namespace Game.Lobby;

/// <summary>Opens the player's inbox, on its page of gifts.</summary>
public sealed class InboxButton : DialogButton
{
    public InboxButton() => dialog = "PersonalDetailDialog";

    protected override void Created()
    {
        base.Created();
        Listen(EventManager.UpdateInboxMsg, UpdateInbox);
        UpdateInbox();
    }

    void UpdateInbox()
    {
        Node.Get<RedPointUI>("Badge")?.RefreshUI(EventManager.Instance.GetInboxQmEventCount());
        Node.Switch("Coupon", Shop.CouponManager.Instance.HasInboxCounponQmEvent());
    }

    /// <summary>
    /// Sent from the opening hook, so that the dialog is there when it is told which page to show.
    /// </summary>
    protected override void OnOpened(Component opened) =>
        Stage.Bus.Send("OnPersonalDetailBtnPressMsg", CommonBtnMessageType.PersonalGifts);
}
