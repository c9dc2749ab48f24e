/*
 * Shows the inherited inbox list inside another dialog, ties the inbox's closing event to that
 * dialog, and lets BtnFriends open the inbox window on its sending side.
 */
using Game.Actions;
using Game.Dialogs;
using Game.Inbox;

namespace Game.Profile.Panels;

/// <summary>The inbox within the profile.</summary>
public sealed class PersonalDetailGiftsPanel : InboxList
{
    protected override void Created()
    {
        base.Created();
        Node.GetAbove<UIDialog>()?.AddCloseOnClick(SlotEventPoint.OnInboxClose);
        Node.Switch("BtnFriends", InboxDialog.HasFriends);
        Node.OnTap("BtnFriends",
            static () => DialogManager.OpenAtOnce<InboxDialog>(null, dialog => dialog.ChangeBtn(send: true)));
    }
}
