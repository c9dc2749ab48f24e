/*
 * Runs the inbox dialog with its two tabs, one for letters and one for sending gifts to friends.
 * InitUI attaches the listeners and taps and then refreshes the badge and the login panel once by
 * hand, as the messages only report later changes. The letters themselves are listed by InboxList.
 */
using Game.Actions;
using Game.Dialogs;
using Game.Features.Pieces;
using Game.Resources;
using Game.Social;
using Game.Social.Gifts;

namespace Game.Inbox;

/// <summary>Letters on one tab, and on the other the way to friends.</summary>
public sealed class InboxDialog : UIDialog
{
    const string Friends = "ContentPanel/SendGiftPanel";

    public static bool HasFriends => QMConfig.Instant.GetBoolValue(false, "FacebookTest", "IsOpen");

    public override void InitUI()
    {
        base.InitUI();
        Listen(EventManager.UpdateInboxMsg, UpdateRedPoint);
        Listen(FacebookSocial.ON_FACEBOOK_LOGIN_SUCCESS, RefreshLoginPanel);
        Listen(PropItemBase.PersonalDialogClose, Close);
        AddCloseOnClick(SlotEventPoint.OnInboxClose);
        Node.OnTap(Friends + "/SendPanel/BtnSend",
            () => DialogManager.OpenAtOnce<FacebookSendGiftDialog>(new QMAction().SetOwner(this)));
        Node.OnTap(Friends + "/LoginPanel/LoginBtn",
            () => FacebookSocial.Instance.Loggin(Node.Find(Friends + "/LoginPanel/LoginBtn")));
        Node.OnTap("ContentPanel/Tabs/SendBtn", () => ChangeBtn(send: true));
        Node.OnTap("ContentPanel/Tabs/CollectBtn", () => ChangeBtn(send: false));
        // Without the friends feature its tab is hidden, and with it the tap that leads to that
        // page.
        Node.Switch("ContentPanel/Tabs/SendBtn", HasFriends);
        UpdateRedPoint();
        RefreshLoginPanel();
    }

    protected override void Gone()
    {
        base.Gone();
        // InboxList runs the sprite actions only once its queue is empty, so a dialog closed
        // earlier must clear what the shared manager still holds.
        ResManager.Instance.ClearLoadSpriteAction();
    }

    public void ChangeBtn(bool send)
    {
        // The two tabs and their two panels get opposite values, so one page shows at a time.
        MonoFun.ShowOnOff(Node.Find("ContentPanel/Tabs/SendBtn"), send);
        MonoFun.ShowOnOff(Node.Find("ContentPanel/Tabs/CollectBtn"), !send);
        Node.Switch(Friends, send);
        Node.Switch("ContentPanel/CollectPanel", !send);
    }

    void UpdateRedPoint() => Node.Get<RedPointUI>("ContentPanel/Tabs/CollectBtn/RedPoint")
        ?.RefreshUI(EventManager.Instance.GetInboxQmEvent().Count);

    /// <summary>
    /// Just one of the two panels shows. A successful login sends the message that calls this again
    /// and swaps them.
    /// </summary>
    void RefreshLoginPanel()
    {
        Node.Switch(Friends + "/LoginPanel", !ISocialNetwork.Current.IsLoggedIn);
        Node.Switch(Friends + "/SendPanel", ISocialNetwork.Current.IsLoggedIn);
    }
}
